namespace Orv;

public enum TimerClass
{
    None = 0,

    /// <summary>Runs its handler once, and stays until it is removed.</summary>
    OnceTimer = 1,

    /// <summary>Completes a waiting task once, and removes itself.</summary>
    OnceWaitTimer = 2,

    /// <summary>Runs its handler again and again until it is removed.</summary>
    RepeatedTimer = 3,
}
