namespace FleetClient;

/// <summary>State after the opening: the battlefield is visible and the player gets control.</summary>
public sealed class OpeningEndedSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.OpeningEnd;

    public override void Enter()
    {
        EnablePlayerControl();
        SPManager.Instance.ChangeAllSPState(SpaceshipStateIdEnum.Prepare).Coroutine();
        ProcessorManager.Instance.OpeningEnd();
    }
}
