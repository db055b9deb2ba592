namespace Orv;

/// <summary>Same as <see cref="TimerClass"/>, for <see cref="XTimerComponent"/>.</summary>
public enum XTimerClass
{
    None = 0,
    OnceTimer = 1,
    OnceWaitTimer = 2,
    RepeatedTimer = 3,
}
