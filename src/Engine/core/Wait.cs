namespace FleetEngine;

/// <summary>
/// Anything a routine can wait for by yielding it: load handles, web requests, message boxes. A wait that is already
/// over costs no frame. Yielding null waits for the next frame.
/// </summary>
public interface IWait
{
    /// <summary>Asked once a frame; true while there is more to wait for.</summary>
    bool Advance();
}

/// <summary>The engine's own waits.</summary>
public static class Wait
{
    /// <summary>The end of this frame, when its picture is finished.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>Scaled seconds: stands still while the time scale is 0.</summary>
    public static IWait Seconds(float seconds)
    {
        var due = Clock.Now + seconds;
        return new Condition(() => Clock.Now < due);
    }

    /// <summary>Real seconds, whatever the time scale.</summary>
    public static IWait RealSeconds(float seconds)
    {
        var due = Clock.RealNow + seconds;
        return new Condition(() => Clock.RealNow < due);
    }

    public static IWait Until(Func<bool> isOver) => new Condition(() => !isOver());

    /// <summary>"await Wait.NextFrame()" goes on among the next frame's routines.</summary>
    public static FrameAwaitable NextFrame() => default;

    private sealed class Condition(Func<bool> isPending) : IWait
    {
        public bool Advance() => isPending();
    }
}
