namespace FleetClient;

/// <summary>State machine of a ship, from its arrival in the battle to its end.</summary>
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

    /// <summary>Changes the state. Does nothing if the ship is already in it.</summary>
    public override void ChangeState(SpaceshipStateIdEnum stateId, bool isRunLastStateExit)
    {
        if (!IsInState(stateId))
        {
            base.ChangeState(stateId, isRunLastStateExit);
        }
    }

    public bool IsInState(SpaceshipStateIdEnum state) => CurState?.StateId == state;

    /// <summary>Seconds until a retreating ship has left; 0 in all other states.</summary>
    public int GetRetreatRemainTimeInt() => (CurState as RetreatingSS)?.GetRetreatRemainTimeInt() ?? 0;
}
