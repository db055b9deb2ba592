namespace FleetEngine;

public enum TextureFilter
{
    Point,
    Bilinear,

    /// <summary>Bilinear with smaller copies for the distance.</summary>
    Trilinear,
}

public enum TextureWrap
{
    Clamp,
    Repeat,
    Mirror,
}

/// <summary>How the pixels of a texture are stored on the graphics device.</summary>
public enum TextureFormat
{
    Rgba32,

    /// <summary>Floating point without alpha, for light beyond white.</summary>
    R11G11B10Float,

    /// <summary>White with a byte of alpha.</summary>
    Coverage,
}
