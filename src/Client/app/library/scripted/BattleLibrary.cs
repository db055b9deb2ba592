using PB;

namespace FleetClient;

/// <summary>Gives scripts access to battles.</summary>
internal sealed class BattleLibrary : IBattleLibrary
{
    public long MainViewId => BattleRDataManager.Instance.IsInit ? BattleRDataManager.Instance.m_mainViewRoleId : 0;

    public void ChangeState(int state) =>
        BattleManager.Instance.ChangeState((BattleManagerStateIdEnum)state, isRunLastStateExit: true);

    private static SkillPreviewCtrl? Preview =>
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.SkillPreview) as SkillPreviewCtrl;

    public void ShowSkillPreview(int deviceId, int kind) => Preview?.Open(deviceId, (SkillPreviewEnum)kind);

    public void CloseSkillPreview() => Preview?.Close();

    public void Resume(S2CFightEnter battle)
    {
        BattleLoadManager.Instance.SetS2CFightEnter(battle);
        BattleLoadManager.Instance.LoadBattle(battle.roomId);
    }
}
