namespace FleetEngine;

public enum CanvasMode
{
    /// <summary>Covers the window, in front of all cameras.</summary>
    Screen,

    /// <summary>Fills what its camera sees, at a distance from it.</summary>
    Camera,

    /// <summary>Stands in the world with a size and place of its own.</summary>
    World,
}

/// <summary>Texture coordinates beyond the first. Shaders read zero for those that a canvas does not pass on.</summary>
[Flags]
public enum CanvasChannels
{
    None = 0,
    Uv1 = 1,
    Uv2 = 2,
    Uv3 = 4,
    All = Uv1 | Uv2 | Uv3,
}
