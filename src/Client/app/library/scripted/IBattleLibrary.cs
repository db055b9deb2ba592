using PB;

namespace FleetClient;

/// <summary>Battle functions that scripts can call.</summary>
internal interface IBattleLibrary
{
    /// <summary>Role id of the player from whose view the battle is shown; 0 before the battle data is loaded.</summary>
    long MainViewRoleId { get; }

    void ChangeState(int state);

    void ShowSkillPreview(int deviceId, int previewType);

    void CloseSkillPreview();

    /// <summary>Loads the battle that the player was in when the connection was lost.</summary>
    void ResumeBattle(S2CFightEnter battle);
}
