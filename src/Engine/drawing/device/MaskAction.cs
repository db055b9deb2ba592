namespace FleetEngine;

public enum MaskAction
{
    /// <summary>Draws where the mask has the given level.</summary>
    Draw,

    /// <summary>Draws nothing visible. Increases the mask by one where it has the given level.</summary>
    Raise,

    /// <summary>Draws nothing visible. Decreases the mask by one where it has the given level.</summary>
    Lower,

    /// <summary>
    /// Draws where the mask isn't above the given level, and sets it to that level. Objects with higher levels aren't covered
    /// by those with lower levels if they are drawn first.
    /// </summary>
    Cover,
}
