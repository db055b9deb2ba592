namespace FleetEngine;

public enum CanvasMode
{
    /// <summary>The canvas covers the window, in front of all cameras.</summary>
    Screen,

    /// <summary>The canvas fills the view of its camera, at a fixed distance.</summary>
    Camera,

    /// <summary>The canvas has its own size and position in the 3D world.</summary>
    World,
}

/// <summary>Additional texture coordinates to pass to shaders. Channels that aren't enabled are 0.</summary>
[Flags]
public enum CanvasChannels
{
    None = 0,
    Uv1 = 1,
    Uv2 = 2,
    Uv3 = 4,
    All = Uv1 | Uv2 | Uv3,
}
