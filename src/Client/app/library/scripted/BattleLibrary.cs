using PB;

namespace FleetClient;

/// <summary>Battles as scripts ask for them.</summary>
internal sealed class BattleLibrary : IBattleLibrary
{
    public long MainViewId => BattleRDataManager.Instance.IsInit ? BattleRDataManager.Instance.m_mainViewRoleId : 0;

    public void ChangeState(int state) =>
        BattleManager.Instance.ChangeState((BattleManagerStateIdEnum)state, isRunLastStateExit: true);

    public void ShowSkillPreview(int deviceId, int kind) =>
        UIManagerCS.Instance.Open(PanelIdEnum.SkillPreview, isAsync: true, (deviceId, kind));

    public void CloseSkillPreview() => UIManagerCS.Instance.Close(PanelIdEnum.SkillPreview);

    public void Resume(S2CFightEnter battle)
    {
        BattleLoadManager.Instance.SetS2CFightEnter(battle);
        BattleLoadManager.Instance.LoadBattle(battle.roomId);
    }
}
