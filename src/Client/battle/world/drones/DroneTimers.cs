namespace Orv;

internal static class DroneTimers
{
    /// <summary>Starts a timer in the place of the one before.</summary>
    public static void Restart(ref long id, long milliseconds, int type, Entity self)
    {
        var timers = StateFrameTimerComponent.Instance!;
        timers.Remove(ref id);
        id = timers.NewOnceTimerByTime(milliseconds, type, self);
    }
}
