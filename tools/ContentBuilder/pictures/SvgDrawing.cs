/*
 * Reads an SVG file and renders it to PNG bytes. Read loads the bytes once and parses them as XML,
 * so that the constructor can take the scale and the import settings from the root element. ToPng
 * later gives the same bytes to the SVG renderer, with the game's font as typeface provider.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace FleetClient.ContentBuilder;

/// <summary>
/// An SVG file. "data-" attributes of its root element are for the builder: "data-scale" enlarges the image, the others are
/// import settings ("data-border", "data-wrap", "data-filter", "data-pivot", "data-units").
/// </summary>
internal sealed class SvgDrawing
{
    private const string Prefix = "data-";

    private readonly byte[] source;
    private readonly float scale = 1f;

    private SvgDrawing(byte[] source, XElement root)
    {
        this.source = source;
        // Attributes without the prefix, such as the view box, are left to the renderer.
        foreach (var attribute in root.Attributes().Where(static item => item.Name.LocalName.StartsWith(Prefix)))
        {
            switch (attribute.Name.LocalName[Prefix.Length..])
            {
                case "scale":
                    // Only the first number counts, so "2 3" scales by 2.
                    scale = ParseNumbers(attribute)[0];
                    break;
                case "border":
                    Settings["Border"] = ParseNumbers(attribute);
                    break;
                case "pivot":
                    Settings["Pivot"] = ParseNumbers(attribute);
                    break;
                case "units":
                    Settings["PixelsPerUnit"] = ParseNumbers(attribute)[0];
                    break;
                case "wrap":
                    Settings["Wrap"] = attribute.Value;
                    break;
                case "filter":
                    Settings["Filter"] = attribute.Value;
                    break;
                default:
                    // A misspelt setting therefore stops the build of this image instead of being
                    // ignored.
                    throw new FormatException($"unknown attribute {attribute.Name}");
            }
        }
    }

    /// <summary>Import settings, by the engine's names.</summary>
    public SortedDictionary<string, object> Settings { get; } = [];

    /// <exception cref="System.Xml.XmlException">The file is not valid XML.</exception>
    /// <exception cref="FormatException">An attribute has an invalid value.</exception>
    public static SvgDrawing Read(string file)
    {
        var source = File.ReadAllBytes(file);
        return new SvgDrawing(source, XElement.Load(new MemoryStream(source)));
    }

    public byte[] ToPng(GameFont font)
    {
        using var svg = new SKSvg();
        svg.Settings.TypefaceProviders = [font];
        var picture = svg.Load(new MemoryStream(source)) ?? throw new FormatException("the SVG image is empty");
        var bounds = picture.CullRect;
        // Rounding up keeps a partly covered last pixel: a width of 10.2 at scale 2 gives 20.4, so
        // 21 pixels.
        var size = new SKImageInfo(
            (int)MathF.Ceiling(bounds.Width * scale), (int)MathF.Ceiling(bounds.Height * scale),
            SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(size);
        // The scale must come before the translation, so that the offset is in drawing units. With
        // a left edge of 10 and scale 2, x = 10 lands on 0; in the reverse order it would land on
        // 10.
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-bounds.Left, -bounds.Top);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>
    /// Numbers are separated by exactly one space: "4 4 8 8" gives four values, while a double
    /// space yields an empty part and throws. The invariant culture makes "0.5" parse alike on all
    /// machines.
    /// </summary>
    private static float[] ParseNumbers(XAttribute attribute) => [.. attribute.Value.Split(' ').Select(text =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{attribute.Name}: '{text}' is not a number"))];
}
