namespace FleetClient;

/// <summary>State after this player has reported ready. Waits for the other players.</summary>
public sealed class ReadiedSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Readied;

    public override void Enter() => ProcessorManager.Instance.ReadiedEnd();
}
