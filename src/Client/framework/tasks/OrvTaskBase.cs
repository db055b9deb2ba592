using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Orv;

/// <summary>
/// What tasks with and without a result share. A task completes once, and its one awaiter resumes inside the call
/// that completes it; there is no scheduler. Main thread only.
/// </summary>
public abstract class OrvTaskBase(bool fromPool) : ICriticalNotifyCompletion
{
    private AwaiterStatus state;

    /// <summary>
    /// The awaiter's continuation while the task is pending; once it has faulted, the captured fault.
    /// </summary>
    private object? callback;

    public bool IsCompleted => state != AwaiterStatus.Pending;

    private protected bool FromPool => fromPool;

    /// <summary>Registers the awaiter's continuation; a second one replaces the first.</summary>
    public void OnCompleted(Action continuation)
    {
        if (IsCompleted)
        {
            continuation();
            return;
        }

        callback = continuation;
    }

    public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);

    /// <summary>Ends the task with a fault, which is rethrown to the awaiter as it was raised.</summary>
    public void SetException(Exception exception) =>
        Complete(AwaiterStatus.Faulted, ExceptionDispatchInfo.Capture(exception));

    private protected void ThrowIfCompleted()
    {
        if (IsCompleted)
        {
            throw new InvalidOperationException("TaskT_TransitionToFinal_AlreadyCompleted");
        }
    }

    private protected void Complete(AwaiterStatus outcome, ExceptionDispatchInfo? fault = null)
    {
        ThrowIfCompleted();
        var continuation = (Action?)callback;
        state = outcome;
        callback = fault;
        continuation?.Invoke();
    }

    /// <summary>
    /// Ends the reading of the result: answers the fault, if any, and makes a pooled task ready for reuse.
    /// </summary>
    private protected ExceptionDispatchInfo? TakeOutcome()
    {
        var fault = callback as ExceptionDispatchInfo;
        callback = null;
        if (fromPool)
        {
            state = AwaiterStatus.Pending;
        }

        return fault;
    }
}
