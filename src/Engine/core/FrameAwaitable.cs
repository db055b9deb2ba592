using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>Awaitable that continues in the next frame; see <see cref="Wait.NextFrame"/>.</summary>
public readonly struct FrameAwaitable : INotifyCompletion
{
    public bool IsCompleted => false;

    public FrameAwaitable GetAwaiter() => this;

    public void GetResult()
    {
    }

    public void OnCompleted(Action continuation) => EngineHost.Current.Routines.ContinueNextFrame(continuation);
}
