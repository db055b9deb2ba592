namespace FleetEngine;

public enum FingerPhase
{
    /// <summary>The finger touched the screen in this frame.</summary>
    Began,
    Moved,
    Stationary,

    /// <summary>
    /// The finger was lifted in this frame. It is removed from <see cref="Fingers.All"/> in the next one.
    /// </summary>
    Ended,
}
