using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// Stores the state machine of a suspended async method, and the delegate that resumes it. Pooled per method, so that
/// awaiting doesn't allocate.
/// </summary>
internal abstract class SuspendedMethod
{
    protected SuspendedMethod() => Resume = MoveNext;

    public Action Resume { get; }

    /// <summary>Returns the object to the pool. Call only after the method has ended.</summary>
    public abstract void Release();

    protected abstract void MoveNext();

    /// <summary>Suspends an async method at an "await". The awaiter resumes it when the awaited operation has ended.</summary>
    public static void Suspend<TAwaiter, TStateMachine>(
        ref SuspendedMethod? suspendedMethod, ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : INotifyCompletion
        where TStateMachine : IAsyncStateMachine
    {
        if (suspendedMethod == null)
        {
            SuspendedMethod<TStateMachine>.StoreStateMachine(out suspendedMethod, ref stateMachine);
        }

        awaiter.OnCompleted(suspendedMethod.Resume);
    }
}

/// <inheritdoc/>
internal sealed class SuspendedMethod<TStateMachine> : SuspendedMethod
    where TStateMachine : IAsyncStateMachine
{
    private const int MaxPooled = 1000;

    private static readonly Stack<SuspendedMethod<TStateMachine>> pool = new();

    private TStateMachine stateMachine = default!;

    /// <summary>
    /// Moves a state machine into a pooled object. The reference to that object is a field of the state machine's builder,
    /// so it must be set before the state machine is copied.
    /// </summary>
    public static void StoreStateMachine(out SuspendedMethod suspendedMethod, ref TStateMachine stateMachine)
    {
        var instance = pool.TryPop(out var pooled) ? pooled : new SuspendedMethod<TStateMachine>();
        suspendedMethod = instance;
        instance.stateMachine = stateMachine;
    }

    public override void Release()
    {
        stateMachine = default!;
        if (pool.Count < MaxPooled)
        {
            pool.Push(this);
        }
    }

    protected override void MoveNext() => stateMachine.MoveNext();
}
