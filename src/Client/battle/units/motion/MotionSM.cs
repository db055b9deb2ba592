namespace FleetClient;

/// <summary>In which way a ship moves. Says so to all after every change, also after one that led nowhere.</summary>
public sealed class MotionSM(Engine owner) : StateMachine<Engine, MotionIdEnum>(owner)
{
    private readonly Engine engine = owner;

    public bool IsInState(MotionIdEnum motionId) => CurState is { } state && state.StateId == motionId;

    public override void ChangeState(MotionIdEnum stateId, bool isRunLastStateExit)
    {
        base.ChangeState(stateId, isRunLastStateExit);
        Tell();
    }

    public override bool Rollback(bool isRunLastStateExit)
    {
        var isDone = base.Rollback(isRunLastStateExit);
        if (!isDone)
        {
            Tell();
        }

        return isDone;
    }

    private void Tell() => BattleEvents.MotionChanged.Raise(engine.OwnerSP.EntityId);
}
