namespace FleetEngine;

public enum FingerPhase
{
    /// <summary>Touched the screen in this frame.</summary>
    Began,
    Moved,
    Still,

    /// <summary>Released in this frame. Removed from <see cref="Fingers.All"/> in the next one.</summary>
    Ended,
}
