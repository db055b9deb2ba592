namespace FleetEngine;

public enum TextureFilter
{
    Point,
    Bilinear,

    /// <summary>Like Bilinear, but with mipmaps, so that textures drawn much smaller don't flicker.</summary>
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

    /// <summary>Opacity only, with 8 bits per pixel. Shaders read the colour as white.</summary>
    Coverage,
}
