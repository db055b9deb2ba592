namespace FleetClient;

/// <summary>
/// How far a battle has come. Everybody hears of a change when the new state has been entered. Some states lead on to
/// the next within that, so that the innermost change is told first, and all listeners already see the last state.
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

    /// <summary>Does nothing for the state that it is in.</summary>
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
