/*
 * Acts as its own awaiter, so code that awaits it continues at once.
 */
using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>A task without a result that is always complete.</summary>
[AsyncMethodBuilder(typeof(AsyncOrvTaskCompletedMethodBuilder))]
public readonly struct OrvTaskCompleted : ICriticalNotifyCompletion
{
    public bool IsCompleted => true;

    public OrvTaskCompleted GetAwaiter() => this;

    public void GetResult()
    {
    }

    /// <summary>
    /// Drops the continuation; await doesn't get here, because IsCompleted is true.
    /// </summary>
    public void OnCompleted(Action continuation)
    {
    }

    public void UnsafeOnCompleted(Action continuation)
    {
    }
}
