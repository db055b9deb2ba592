namespace Orv;

/// <summary>Same as <see cref="TimerClass"/>, for timers that count logic frames.</summary>
public enum StateFrameTimerClass
{
    None = 0,
    OnceTimer = 1,
    OnceWaitTimer = 2,
    RepeatedTimer = 3,
}
