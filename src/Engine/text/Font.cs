using System.Text;

namespace FleetEngine;

/// <summary>Glyph of a font, with its metrics for layout.</summary>
/// <param name="Face">
/// Id of the <see cref="FontFace"/>; 0 for the placeholder box that is drawn if no font could be loaded.
/// </param>
/// <param name="IsThickened">True if the bold face lacks the character, so the regular glyph is drawn thicker.</param>
internal readonly record struct FontGlyph(int Face, ushort Index, bool IsThickened, float Advance)
{
    /// <summary>False for an empty cache entry.</summary>
    public bool IsKnown => Face != 0 || Advance > 0f;
}

/// <summary>
/// A font with a regular and an optional bold face. Missing characters are drawn as the font's empty box and logged once
/// each. Fonts are loaded once and never unloaded.
/// </summary>
public sealed class Font : Asset
{
    private const string Folder = "fonts";
    private const string DefaultName = "NotoSansSC";

    private static readonly Dictionary<string, Font> known = [];

    private readonly HashSet<int> reported = [];
    private readonly GlyphTable regularGlyphs = new();
    private readonly GlyphTable boldGlyphs = new();
    private readonly FontFace? regular;
    private readonly FontFace? bold;

    private Font(string name, FontFace? regular, FontFace? bold)
        : base(name) => (this.regular, this.bold) = (regular, bold);

    /// <summary>Default font of texts, with Latin and Chinese characters.</summary>
    public static Font Default => Named(DefaultName);

    /// <summary>True if the font files couldn't be read. All characters are then drawn as boxes.</summary>
    public bool IsPlaceholder => regular is null;

    /// <summary>Line height in ems.</summary>
    public float LineHeight => Ascent + Descent;

    internal float Ascent => regular?.Ascent ?? 0.98f;

    internal float Descent => regular?.Descent ?? 0.22f;

    /// <summary>
    /// Loads "fonts/NAME-Regular.ttf" and "fonts/NAME-Bold.ttf" from the program's folder. If missing, logs a warning once
    /// and returns the default font.
    /// </summary>
    public static Font Named(string name)
    {
        if (!known.TryGetValue(name, out var font))
        {
            var folder = Path.Combine(AppContext.BaseDirectory, Folder);
            font = new Font(name, Read(folder, name, "Regular"), Read(folder, name, "Bold"));
            if (font.IsPlaceholder)
            {
                EngineLog.Warning($"Font '{name}' not found in {folder}.");
                font = name == DefaultName ? font : Default;
            }

            known[name] = font;
        }

        return font;
    }

    /// <summary>Creates a font from the contents of TrueType files.</summary>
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

    /// <summary>Face that contains this glyph; null for the placeholder box.</summary>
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
            EngineLog.Warning($"The font {Name} has no glyph for U+{character.Value:X4}.");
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
