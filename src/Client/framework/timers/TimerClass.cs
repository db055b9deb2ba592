namespace Orv;

public enum TimerClass
{
    None = 0,

    /// <summary>Calls its handler once. Must be removed by its owner.</summary>
    OnceTimer = 1,

    /// <summary>Completes a waiting task and removes itself.</summary>
    OnceWaitTimer = 2,

    /// <summary>Calls its handler repeatedly until it is removed.</summary>
    RepeatedTimer = 3,
}
