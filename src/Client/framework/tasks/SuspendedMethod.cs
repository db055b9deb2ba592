using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// Keeps the state of an asynchronous method from its first real wait to its end, with the one action that resumes
/// it. Pooled per method, so that waiting allocates nothing once the client is warm.
/// </summary>
internal abstract class SuspendedMethod
{
    protected SuspendedMethod() => Resume = MoveNext;

    public Action Resume { get; }

    /// <summary>Makes the object free for another call. The method must have ended.</summary>
    public abstract void Release();

    protected abstract void MoveNext();

    /// <summary>Registers the method's resumption with what it waits for, whatever kind of awaiter that is.</summary>
    public static void Suspend<TAwaiter, TStateMachine>(
        ref SuspendedMethod? keeper, ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : INotifyCompletion
        where TStateMachine : IAsyncStateMachine
    {
        if (keeper == null)
        {
            SuspendedMethod<TStateMachine>.Keep(out keeper, ref stateMachine);
        }

        awaiter.OnCompleted(keeper.Resume);
    }
}

/// <inheritdoc/>
internal sealed class SuspendedMethod<TStateMachine> : SuspendedMethod
    where TStateMachine : IAsyncStateMachine
{
    private const int MostPooled = 1000;

    private static readonly Stack<SuspendedMethod<TStateMachine>> pool = new();

    private TStateMachine stateMachine = default!;

    /// <summary>
    /// Moves the state into a keeper. The keeper's place lies inside the state (in its builder), so it is filled
    /// before the state is copied.
    /// </summary>
    public static void Keep(out SuspendedMethod place, ref TStateMachine stateMachine)
    {
        var keeper = pool.TryPop(out var idle) ? idle : new SuspendedMethod<TStateMachine>();
        place = keeper;
        keeper.stateMachine = stateMachine;
    }

    public override void Release()
    {
        stateMachine = default!;
        if (pool.Count < MostPooled)
        {
            pool.Push(this);
        }
    }

    protected override void MoveNext() => stateMachine.MoveNext();
}
