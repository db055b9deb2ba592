namespace FleetEngine;

public enum MaskAction
{
    /// <summary>Draws where the mask stands at the wanted level.</summary>
    Draw,

    /// <summary>Draws nothing to see: where the mask stands at the wanted level, it goes up by one.</summary>
    Raise,

    /// <summary>Draws nothing to see: where the mask stands at the wanted level, it goes down by one.</summary>
    Lower,
}
