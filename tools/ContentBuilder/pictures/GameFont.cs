using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace FleetClient.ContentBuilder;

/// <summary>Provides the game's own font for SVG text, so that images look the same whatever fonts a machine has.</summary>
internal sealed class GameFont : ITypefaceProvider
{
    private const int FirstBoldWeight = 600;

    private readonly SKTypeface regular;
    private readonly SKTypeface bold;

    public GameFont(ContentFolders folders)
    {
        Files = folders.Find("fonts", ".ttf");
        regular = LoadTypeface("Regular");
        bold = LoadTypeface("Bold");
    }

    public IReadOnlyList<string> Files { get; }

    public SKTypeface? FromFamilyName(
        string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        (int)fontWeight >= FirstBoldWeight ? bold : regular;

    private SKTypeface LoadTypeface(string weight) =>
        Files.FirstOrDefault(file => file.Contains(weight)) is { } file
            ? SKTypeface.FromFile(file)
            : SKTypeface.Default;
}
