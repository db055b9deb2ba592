namespace FleetClient;

/// <summary>This player is ready; others may not be.</summary>
public sealed class ReadiedSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Readied;

    public override void Enter() => ProcessorManager.Instance.ReadiedEnd();
}
