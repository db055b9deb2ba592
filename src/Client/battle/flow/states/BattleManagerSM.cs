namespace FleetClient;

/// <summary>
/// State machine of a battle. Raises <see cref="BattleEvents.StateChanged"/> after entering a state. Some states change to
/// the next one while being entered: then the event is raised once for each change, but listeners already see the last
/// state.
/// </summary>
public sealed class BattleManagerSM : StateMachine<BattleManager, BattleManagerStateIdEnum>
{
    public BattleManagerSM(BattleManager owner)
        : base(owner)
    {
        RegisterState(new LoadingSS());
        RegisterState(new LoadCompleteSS());
        RegisterState(new OpeningSS());
        RegisterState(new OpeningEndedSS());
        RegisterState(new PrepareSS());
        RegisterState(new ReadiedSS());
        RegisterState(new FightingSS());
        RegisterState(new EndingSS());
        RegisterState(new EndSS());
    }

    /// <summary>Changes the state. Does nothing if the battle is already in it.</summary>
    public override void ChangeState(BattleManagerStateIdEnum stateId, bool isRunLastStateExit)
    {
        if (!IsInState(stateId))
        {
            base.ChangeState(stateId, isRunLastStateExit);
            BattleEvents.StateChanged.Raise();
        }
    }

    public bool IsInState(BattleManagerStateIdEnum stateId) => CurState?.StateId == stateId;
}
