using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// Return type of fire-and-forget async methods. Exceptions go to <see cref="OrvTask.ExceptionHandler"/>.
/// </summary>
[AsyncMethodBuilder(typeof(AsyncOrvVoidMethodBuilder))]
public readonly struct OrvVoid : ICriticalNotifyCompletion
{
    public bool IsCompleted => true;

    /// <summary>Does nothing. Shows at the call that the method isn't awaited.</summary>
    public void Coroutine()
    {
    }

    public void OnCompleted(Action continuation)
    {
    }

    public void UnsafeOnCompleted(Action continuation)
    {
    }
}
