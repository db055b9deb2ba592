namespace Orv;

/// <summary>How a developer had the battle world's code loaded. The client leaves it unset.</summary>
public enum CodeMode
{
    None = 0,

    /// <summary>Its methods are looked up by name at every call.</summary>
    ByName = 1,
    Separate = 2,
    Whole = 3,
}
