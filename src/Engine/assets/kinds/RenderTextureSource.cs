namespace FleetEngine;

/// <summary>JSON format of a render texture file.</summary>
internal sealed record RenderTextureSource
{
    public int Width { get; init; } = 512;

    public int Height { get; init; } = 512;

    public bool HasDepth { get; init; } = true;

    public TextureFormat Format { get; init; }
}
