namespace FleetClient;

/// <summary>
/// Is in one of its states at a time. A state may change to another while it is being entered: the inner change is over
/// before the outer one returns.
/// </summary>
/// <typeparam name="TOwner">Whose states they are.</typeparam>
/// <typeparam name="TId">What the states are called.</typeparam>
public class StateMachine<TOwner, TId>(TOwner owner) where TOwner : class where TId : struct, Enum
{
    private readonly Dictionary<TId, SMState<TOwner, TId>> smStateDic = [];
    private TOwner? owner = owner;

    /// <summary>None before the first change.</summary>
    public SMState<TOwner, TId>? CurState { get; private set; }

    /// <summary>Where <see cref="Rollback"/> leads.</summary>
    public SMState<TOwner, TId>? LastState { get; private set; }

    public void RegisterState(SMState<TOwner, TId> state)
    {
        state.Init(owner);
        smStateDic.Add(state.StateId, state);
    }

    public virtual void FixedUpdate() => CurState?.FixedUpdate();

    public virtual void Update()
    {
        if (CurState is { } state && state.Update())
        {
            state.Exit();
        }
    }

    public virtual void LateUpdate() => CurState?.LateUpdate();

    /// <summary>Does nothing for a state that is not registered. The current state is left and entered again.</summary>
    /// <param name="isRunLastStateExit">Whether the state that ends hears of it.</param>
    public virtual void ChangeState(TId stateId, bool isRunLastStateExit)
    {
        if (!smStateDic.TryGetValue(stateId, out var next))
        {
            return;
        }

        if (isRunLastStateExit)
        {
            CurState?.Exit();
        }

        if (CurState?.CanRecordLastState() == true)
        {
            LastState = CurState;
        }

        CurState = next;
        next.Enter();
    }

    /// <summary>Goes back to the last state; false when there is none.</summary>
    public virtual bool Rollback(bool isRunLastStateExit)
    {
        if (LastState is null)
        {
            return false;
        }

        ChangeState(LastState.StateId, isRunLastStateExit);
        return true;
    }

    public virtual bool LastStateIs(TId stateId) => LastState is { } last && IsSame(last.StateId, stateId);

    public void Destroy()
    {
        (owner, CurState, LastState) = (null, null, null);
        foreach (var state in smStateDic.Values)
        {
            state.Destroy();
        }

        smStateDic.Clear();
    }

    /// <summary>Compares without making objects of the two.</summary>
    protected static bool IsSame(TId one, TId other) => EqualityComparer<TId>.Default.Equals(one, other);
}
