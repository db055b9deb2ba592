namespace Orv;

internal static class DroneTimers
{
    /// <summary>Starts a timer and replaces the previous one.</summary>
    public static void Restart(ref long id, long milliseconds, int type, Entity self)
    {
        var timers = StateFrameTimerComponent.Instance!;
        timers.Remove(ref id);
        id = timers.NewOnceTimerByTime(milliseconds, type, self);
    }
}
