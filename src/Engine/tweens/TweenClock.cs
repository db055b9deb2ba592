namespace FleetEngine;

/// <summary>Clock that advances a tween.</summary>
public enum TweenClock
{
    /// <summary>Engine time, affected by the time scale.</summary>
    Scaled,

    /// <summary>Real time. Continues while the game is paused.</summary>
    Real,

    /// <summary>Advanced only by <see cref="Tweens.AdvanceManual"/>, with its scaled time.</summary>
    Manual,

    /// <summary>Advanced only by <see cref="Tweens.AdvanceManual"/>, with its real time.</summary>
    ManualReal,
}
