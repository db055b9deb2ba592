namespace FleetClient;

/// <summary>The battlefield is visible.</summary>
public sealed class OpeningEndedSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.OpeningEnd;

    public override void Enter()
    {
        LetPlayerAct();
        SPManager.Instance.ChangeAllSPState(SpaceshipStateIdEnum.Prepare).Coroutine();
        ProcessorManager.Instance.OpeningEnd();
    }
}
