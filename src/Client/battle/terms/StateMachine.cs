namespace FleetClient;

/// <summary>
/// State machine. A state may change to another while it is being entered; that change is complete before the outer one
/// returns.
/// </summary>
/// <typeparam name="TOwner">Type of the object that has the states.</typeparam>
/// <typeparam name="TId">Enum of the state ids.</typeparam>
public class StateMachine<TOwner, TId>(TOwner owner) where TOwner : class where TId : struct, Enum
{
    private readonly Dictionary<TId, SMState<TOwner, TId>> statesById = [];
    private TOwner? owner = owner;

    /// <summary>The active state. Null before the first change.</summary>
    public SMState<TOwner, TId>? CurState { get; private set; }

    /// <summary>State to which <see cref="Rollback"/> returns.</summary>
    public SMState<TOwner, TId>? LastState { get; private set; }

    public void RegisterState(SMState<TOwner, TId> state)
    {
        state.Init(owner);
        statesById.Add(state.StateId, state);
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

    /// <summary>
    /// Changes the state. Ignores unregistered states. Changing to the current state leaves and enters it again.
    /// </summary>
    /// <param name="isRunLastStateExit">True to call the exit method of the current state.</param>
    public virtual void ChangeState(TId stateId, bool isRunLastStateExit)
    {
        if (!statesById.TryGetValue(stateId, out var nextState))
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

        CurState = nextState;
        nextState.Enter();
    }

    /// <summary>Returns to the previous state. False if there is none.</summary>
    public virtual bool Rollback(bool isRunLastStateExit)
    {
        if (LastState is null)
        {
            return false;
        }

        ChangeState(LastState.StateId, isRunLastStateExit);
        return true;
    }

    public virtual bool LastStateIs(TId stateId) => LastState is { } lastState && IsSame(lastState.StateId, stateId);

    public void Destroy()
    {
        (owner, CurState, LastState) = (null, null, null);
        foreach (var state in statesById.Values)
        {
            state.Destroy();
        }

        statesById.Clear();
    }

    /// <summary>Compares two enum values without boxing.</summary>
    protected static bool IsSame(TId first, TId second) => EqualityComparer<TId>.Default.Equals(first, second);
}
