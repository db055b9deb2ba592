using System.Text;

namespace FleetEngine;

/// <summary>A glyph as a text places it.</summary>
/// <param name="Face">
/// The number of a face of its font; 0 for the plain box that stands for a character without any font.
/// </param>
/// <param name="IsThickened">The bold face lacks the character; the regular one is drawn fatter.</param>
internal readonly record struct FontGlyph(int Face, ushort Index, bool IsThickened, float Advance)
{
    /// <summary>False for what has not been looked up.</summary>
    public bool IsKnown => Face != 0 || Advance > 0f;
}

/// <summary>
/// A font: a regular face and, where there is one, a bold face. Characters that neither has are shown as the font's
/// empty box, with one line in the log for each. Fonts are read once and stay for the life of the process.
/// </summary>
public sealed class Font : Asset
{
    private const string Folder = "fonts";
    private const string DefaultName = "NotoSansSC";

    private static readonly Dictionary<string, Font> Known = [];

    private readonly HashSet<int> reported = [];
    private readonly GlyphTable regularGlyphs = new();
    private readonly GlyphTable boldGlyphs = new();
    private readonly FontFace? regular;
    private readonly FontFace? bold;

    private Font(string name, FontFace? regular, FontFace? bold)
        : base(name) => (this.regular, this.bold) = (regular, bold);

    /// <summary>The font that texts use unless told otherwise; has Latin and Chinese.</summary>
    public static Font Default => Named(DefaultName);

    /// <summary>True for what stands in for a font that could not be read: its characters are plain boxes.</summary>
    public bool IsPlaceholder => regular is null;

    /// <summary>The height of a line in ems.</summary>
    public float LineHeight => Ascent + Descent;

    internal float Ascent => regular?.Ascent ?? 0.98f;

    internal float Descent => regular?.Descent ?? 0.22f;

    /// <summary>
    /// The font whose files "fonts/NAME-Regular.ttf" and "fonts/NAME-Bold.ttf" lie beside the program. A missing one is
    /// logged once and replaced by the default font.
    /// </summary>
    public static Font Named(string name)
    {
        if (!Known.TryGetValue(name, out var font))
        {
            var folder = Path.Combine(AppContext.BaseDirectory, Folder);
            font = new Font(name, Read(folder, name, "Regular"), Read(folder, name, "Bold"));
            if (font.IsPlaceholder)
            {
                EngineLog.Warning($"There is no font '{name}' in {folder}.");
                font = name == DefaultName ? font : Default;
            }

            Known[name] = font;
        }

        return font;
    }

    /// <summary>A font from the contents of TrueType files.</summary>
    /// <exception cref="FormatException">The regular face can't be read.</exception>
    public static Font Read(string name, byte[] regular, byte[]? bold = null) => new(
        name,
        FontFace.Read(regular) ?? throw new FormatException($"The font '{name}' can't be read."),
        bold is null ? null : FontFace.Read(bold));

    internal ref readonly FontGlyph Find(Rune character, bool isBold)
    {
        ref var glyph = ref (isBold ? boldGlyphs : regularGlyphs)[character.Value];
        if (!glyph.IsKnown)
        {
            glyph = Choose(character, isBold);
        }

        return ref glyph;
    }

    /// <summary>The face that a glyph of this font is from.</summary>
    internal FontFace? FaceOf(in FontGlyph glyph) =>
        glyph.Face == 0 ? null : glyph.Face == regular?.Number ? regular : bold;

    private FontGlyph Choose(Rune character, bool isBold)
    {
        if (regular is null)
        {
            return new FontGlyph(0, 0, false, FontMetrics.BoxAdvance);
        }

        if (isBold && bold is not null && bold.Find(character) is { IsMissing: false } fat)
        {
            return new FontGlyph(bold.Number, fat.Index, false, fat.Advance);
        }

        var glyph = regular.Find(character);
        if (glyph.IsMissing && reported.Add(character.Value))
        {
            EngineLog.Warning($"The font {Name} has no character U+{character.Value:X4}.");
        }

        return new FontGlyph(regular.Number, glyph.Index, isBold, glyph.Advance);
    }

    private static FontFace? Read(string folder, string name, string weight)
    {
        var path = Path.Combine(folder, $"{name}-{weight}.ttf");
        try
        {
            return File.Exists(path) ? FontFace.Open(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The font {path} can't be read: {error.Message}");
            return null;
        }
    }
}
