namespace FleetEngine;

public enum TextureFilter
{
    Point,
    Bilinear,

    /// <summary>Bilinear with mipmaps.</summary>
    Trilinear,
}

public enum TextureWrap
{
    Clamp,
    Repeat,
    Mirror,
}

/// <summary>Pixel format on the graphics device.</summary>
public enum TextureFormat
{
    Rgba32,

    /// <summary>Floating point without alpha, for colours brighter than white (HDR).</summary>
    R11G11B10Float,

    /// <summary>White with 8 bits of alpha.</summary>
    Coverage,
}
