namespace FleetEngine;

/// <summary>
/// Something that a routine can yield to wait for, such as a load request, a web request or a message box. If it is over
/// already, the routine continues in the same frame.
/// </summary>
public interface IWait
{
    /// <summary>Called once a frame. Returns true while the wait isn't over.</summary>
    bool KeepWaiting();
}

/// <summary>Standard waits for routines.</summary>
public static class Wait
{
    /// <summary>Waits until the image of the current frame is finished, for example to take a screenshot.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>Waits for a time in scaled seconds, which pauses while the time scale is 0.</summary>
    public static IWait Seconds(float seconds)
    {
        var endTime = Clock.Now + seconds;
        return new ConditionWait(() => Clock.Now < endTime);
    }

    /// <summary>Waits for a time in real seconds, independent of the time scale.</summary>
    public static IWait RealSeconds(float seconds)
    {
        var endTime = Clock.RealNow + seconds;
        return new ConditionWait(() => Clock.RealNow < endTime);
    }

    public static IWait Until(Func<bool> isOver) => new ConditionWait(() => !isOver());

    /// <summary>"await Wait.NextFrame()" continues in the next frame, just before the routines run.</summary>
    public static FrameAwaitable NextFrame() => default;

    private sealed class ConditionWait(Func<bool> isPending) : IWait
    {
        public bool KeepWaiting() => isPending();
    }
}
