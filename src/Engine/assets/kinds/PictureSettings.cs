using System.Numerics;

namespace FleetEngine;

/// <summary>How a picture is used, from the file beside it. Every value may be missing.</summary>
internal sealed record PictureSettings
{
    /// <summary>Behind the path of the picture.</summary>
    public const string Ending = ".settings";

    private static readonly PictureSettings Default = new();

    public TextureFilter Filter { get; init; } = TextureFilter.Bilinear;

    public TextureWrap Wrap { get; init; }

    /// <summary>See <see cref="Sprite.Border"/>.</summary>
    public Vector4 Border { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public float PixelsPerUnit { get; init; } = 100f;

    public static PictureSettings Of(AssetFile picture) =>
        picture.ReadCompanion(Ending) is { } json ? DataReader.Read<PictureSettings>(json, picture) : Default;
}
