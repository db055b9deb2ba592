namespace FleetClient;

/// <summary>The battle is decided, and its end is shown.</summary>
public sealed class EndingSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Ending;

    public override void Enter()
    {
        CloseLoading(); // it may have ended before it began
        SPManager.Instance.SetAllSPAIEnable(false);
        SPSelectManager.Instance.UnSelectedAllSP();
        ProcessorManager.Instance.HandleBMEndingSS();
    }
}
