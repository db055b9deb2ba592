using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace FleetClient.ContentBuilder;

/// <summary>
/// The game's own font, for all text in pictures: they look the same on every machine that builds them.
/// </summary>
internal sealed class GameFont : ITypefaceProvider
{
    private const int FirstBoldWeight = 600;

    private readonly SKTypeface regular;
    private readonly SKTypeface bold;

    public GameFont(ContentFolders folders)
    {
        Files = folders.Find("fonts", ".ttf");
        regular = Read("Regular");
        bold = Read("Bold");
    }

    public IReadOnlyList<string> Files { get; }

    public SKTypeface? FromFamilyName(
        string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        (int)fontWeight >= FirstBoldWeight ? bold : regular;

    private SKTypeface Read(string weight) =>
        Files.FirstOrDefault(file => file.Contains(weight)) is { } file
            ? SKTypeface.FromFile(file)
            : SKTypeface.Default;
}
