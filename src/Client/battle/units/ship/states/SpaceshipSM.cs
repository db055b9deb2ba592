namespace FleetClient;

/// <summary>What a ship is going through, from its way into the battle to its end.</summary>
public sealed class SpaceshipSM : StateMachine<Spaceship, SpaceshipStateIdEnum>
{
    public SpaceshipSM(Spaceship owner)
        : base(owner)
    {
        RegisterState(new InactiveSS());
        RegisterState(new EntranceSS());
        RegisterState(new SPPrepareSS());
        RegisterState(new FightNormalSS());
        RegisterState(new FightMainArtillerySS());
        RegisterState(new RetreatingSS());
        RegisterState(new RetreatSuccessSS());
        RegisterState(new DyingSS());
        RegisterState(new DeadSS());
        ChangeState(SpaceshipStateIdEnum.Inactive, false);
    }

    /// <summary>Does nothing for the state that it is in.</summary>
    public override void ChangeState(SpaceshipStateIdEnum stateId, bool isRunLastStateExit)
    {
        if (!IsInState(stateId))
        {
            base.ChangeState(stateId, isRunLastStateExit);
        }
    }

    public bool IsInState(SpaceshipStateIdEnum state) => CurState?.StateId == state;

    /// <summary>0 when it doesn't retreat.</summary>
    public int GetRetreatRemainTimeInt() => (CurState as RetreatingSS)?.GetRetreatRemainTimeInt() ?? 0;
}
