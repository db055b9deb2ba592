using PB;

namespace FleetClient;

/// <summary>What scripts ask of battles.</summary>
internal interface IBattleLibrary
{
    /// <summary>0 while no battle has its data.</summary>
    long MainViewId { get; }

    void ChangeState(int state);

    void ShowSkillPreview(int deviceId, int kind);

    void CloseSkillPreview();

    /// <summary>Loads a battle that the player was in before the line broke.</summary>
    void Resume(S2CFightEnter battle);
}
