namespace FleetEngine;

/// <summary>What moves a tween on.</summary>
public enum TweenClock
{
    /// <summary>The engine's scaled time.</summary>
    Scaled,

    /// <summary>Real time, whatever the time scale: for what must go on in a paused game.</summary>
    Real,

    /// <summary>Only <see cref="Tweens.AdvanceManual"/>, by its scaled time.</summary>
    Manual,

    /// <summary>Only <see cref="Tweens.AdvanceManual"/>, by its real time.</summary>
    ManualReal,
}
