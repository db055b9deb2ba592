namespace FleetClient;

/// <summary>
/// State machine of a ship's movement. Raises <see cref="BattleEvents.MotionChanged"/> after every requested change, even if
/// it failed.
/// </summary>
public sealed class MotionSM(Engine owner) : StateMachine<Engine, MotionIdEnum>(owner)
{
    private readonly Engine engine = owner;

    public bool IsInState(MotionIdEnum motionId) => CurState is { } state && state.StateId == motionId;

    public override void ChangeState(MotionIdEnum stateId, bool isRunLastStateExit)
    {
        base.ChangeState(stateId, isRunLastStateExit);
        RaiseChanged();
    }

    public override bool Rollback(bool isRunLastStateExit)
    {
        var hasRolledBack = base.Rollback(isRunLastStateExit);
        if (!hasRolledBack)
        {
            RaiseChanged();
        }

        return hasRolledBack;
    }

    private void RaiseChanged() => BattleEvents.MotionChanged.Raise(engine.OwnerSP.EntityId);
}
