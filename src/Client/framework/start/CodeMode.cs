namespace Orv;

/// <summary>How a developer has loaded the battle code. Not used by the client.</summary>
public enum CodeMode
{
    None = 0,

    /// <summary>Methods are looked up by name at every call.</summary>
    ByName = 1,
    Separate = 2,
    Whole = 3,
}
