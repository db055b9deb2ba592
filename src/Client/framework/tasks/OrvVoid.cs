using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// What a fire-and-forget asynchronous method returns. Its faults go to the handler of <see cref="OrvTask"/>.
/// </summary>
[AsyncMethodBuilder(typeof(AsyncOrvVoidMethodBuilder))]
public readonly struct OrvVoid : ICriticalNotifyCompletion
{
    public bool IsCompleted => true;

    /// <summary>Says at the call that nobody waits.</summary>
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
