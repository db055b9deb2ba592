namespace FleetEngine;

/// <summary>A render texture as it is stored.</summary>
internal sealed record RenderTextureSource
{
    public int Width { get; init; } = 512;

    public int Height { get; init; } = 512;

    public bool HasDepth { get; init; } = true;

    public TextureFormat Format { get; init; }
}
