using System.Numerics;

namespace FleetEngine;

/// <summary>Import settings of an image, read from an optional JSON file next to it.</summary>
internal sealed record PictureSettings
{
    /// <summary>
    /// Extension of the settings file, which is appended to the full name of the image: "Logo.png.settings".
    /// </summary>
    public const string Extension = ".settings";

    private static readonly PictureSettings defaults = new();

    public TextureFilter Filter { get; init; } = TextureFilter.Bilinear;

    public TextureWrap Wrap { get; init; }

    public Vector4 Border { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public float PixelsPerUnit { get; init; } = 100f;

    public static PictureSettings ReadFor(AssetFile imageFile) =>
        imageFile.ReadCompanion(Extension) is { } json ? JsonDataReader.Read<PictureSettings>(json, imageFile) : defaults;
}
