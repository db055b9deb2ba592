using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Orv;

/// <summary>
/// Base class of tasks with and without a result. There is no scheduler: the awaiting code continues synchronously inside
/// the call that completes the task. Main thread only.
/// </summary>
public abstract class OrvTaskBase(bool fromPool) : ICriticalNotifyCompletion
{
    private AwaiterStatus state;

    /// <summary>Continuation while the task is pending; the exception after it has failed.</summary>
    private object? callback;

    public bool IsCompleted => state != AwaiterStatus.Pending;

    private protected bool FromPool => fromPool;

    /// <summary>Sets the continuation. Replaces the previous one, because a task can only be awaited once.</summary>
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

    /// <summary>Completes the task with an exception, which is rethrown in the awaiting code.</summary>
    public void SetException(Exception exception) =>
        Complete(AwaiterStatus.Faulted, ExceptionDispatchInfo.Capture(exception));

    private protected void ThrowIfCompleted()
    {
        if (IsCompleted)
        {
            throw new InvalidOperationException("TaskT_TransitionToFinal_AlreadyCompleted");
        }
    }

    private protected void Complete(AwaiterStatus outcome, ExceptionDispatchInfo? exception = null)
    {
        ThrowIfCompleted();
        var continuation = (Action?)callback;
        state = outcome;
        callback = exception;
        continuation?.Invoke();
    }

    /// <summary>Returns the exception, if any, and resets a pooled task for reuse.</summary>
    private protected ExceptionDispatchInfo? TakeException()
    {
        var exception = callback as ExceptionDispatchInfo;
        callback = null;
        if (fromPool)
        {
            state = AwaiterStatus.Pending;
        }

        return exception;
    }
}
