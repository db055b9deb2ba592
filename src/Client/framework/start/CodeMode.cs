namespace Orv;

/// <summary>How a developer has loaded the battle code. Not used by the client.</summary>
public enum CodeMode
{
    None = 0,

    /// <summary>Calls methods by looking up their names each time.</summary>
    ByName = 1,
    Separate = 2,
    Whole = 3,
}
