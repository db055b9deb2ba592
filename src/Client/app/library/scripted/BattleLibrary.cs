/*
 * Forwards script calls to the battle singletons, casting integers to enums.
 */
using PB;

namespace FleetClient;

/// <summary>Gives scripts access to battles.</summary>
internal sealed class BattleLibrary : IBattleLibrary
{
    public long MainViewRoleId => BattleRDataManager.Instance.IsInit ? BattleRDataManager.Instance.m_mainViewRoleId : 0;

    public void ChangeState(int state) =>
        BattleManager.Instance.ChangeState((BattleManagerStateIdEnum)state, isRunLastStateExit: true);

    /// <summary>
    /// Looked up anew on each use; null if there is no such controller, and then both preview
    /// methods do nothing.
    /// </summary>
    private static SkillPreviewCtrl? PreviewCtrl =>
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.SkillPreview) as SkillPreviewCtrl;

    public void ShowSkillPreview(int deviceId, int previewType) => PreviewCtrl?.Open(deviceId, (SkillPreviewEnum)previewType);

    public void CloseSkillPreview() => PreviewCtrl?.Close();

    public void ResumeBattle(S2CFightEnter battle)
    {
        // The battle data is stored first, because LoadBattle gets only the room id.
        BattleLoadManager.Instance.SetS2CFightEnter(battle);
        BattleLoadManager.Instance.LoadBattle(battle.roomId);
    }
}
