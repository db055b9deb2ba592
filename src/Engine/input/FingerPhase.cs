namespace FleetEngine;

public enum FingerPhase
{
    /// <summary>Went down in this frame.</summary>
    Began,
    Moved,
    Still,

    /// <summary>Was lifted in this frame; gone from the list in the next one.</summary>
    Ended,
}
