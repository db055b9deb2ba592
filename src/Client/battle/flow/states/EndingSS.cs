namespace FleetClient;

/// <summary>State after the battle is decided, while its ending is shown.</summary>
public sealed class EndingSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Ending;

    public override void Enter()
    {
        CloseLoading(); // the battle may have ended during loading
        SPManager.Instance.SetAllSPAIEnable(false);
        SPSelectManager.Instance.UnSelectedAllSP();
        ProcessorManager.Instance.HandleBMEndingSS();
    }
}
