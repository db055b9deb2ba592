namespace Orv;

/// <summary>What <see cref="TimerClass"/> says, for timers on drawn frames.</summary>
public enum XTimerClass
{
    None = 0,
    OnceTimer = 1,
    OnceWaitTimer = 2,
    RepeatedTimer = 3,
}
