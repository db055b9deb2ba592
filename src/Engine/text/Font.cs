using System.Text;

namespace FleetEngine;

/// <summary>Glyph of a font, with its metrics for layout.</summary>
/// <param name="FaceId">
/// Id of the <see cref="FontFace"/>; 0 for the placeholder box that is drawn if no font could be loaded.
/// </param>
/// <param name="IsThickened">True if the bold face lacks the character, so the regular glyph is drawn thicker.</param>
internal readonly record struct FontGlyph(int FaceId, ushort Index, bool IsThickened, float Advance)
{
    /// <summary>False for an empty cache entry.</summary>
    public bool IsCached => FaceId != 0 || Advance > 0f;
}

/// <summary>
/// A font with a regular and an optional bold face. Missing characters are drawn as the font's empty box and logged once
/// each. Fonts are loaded once and never unloaded.
/// </summary>
public sealed class Font : Asset
{
    private const string FontFolder = "fonts";
    private const string DefaultName = "NotoSansSC";

    private static readonly Dictionary<string, Font> fontsByName = [];

    private readonly HashSet<int> reportedCharacters = [];
    private readonly GlyphTable regularGlyphs = new();
    private readonly GlyphTable boldGlyphs = new();
    private readonly FontFace? regularFace;
    private readonly FontFace? boldFace;

    private Font(string name, FontFace? regular, FontFace? bold)
        : base(name) => (this.regularFace, this.boldFace) = (regular, bold);

    /// <summary>Default font of texts, with Latin and Chinese characters.</summary>
    public static Font Default => Find(DefaultName);

    /// <summary>True if the font files couldn't be read. All characters are then drawn as boxes.</summary>
    public bool IsPlaceholder => regularFace is null;

    /// <summary>Line height in ems.</summary>
    public float LineHeight => Ascent + Descent;

    internal float Ascent => regularFace?.Ascent ?? 0.98f;

    internal float Descent => regularFace?.Descent ?? 0.22f;

    /// <summary>
    /// Loads "fonts/NAME-Regular.ttf" and "fonts/NAME-Bold.ttf" from the program's folder. If missing, logs a warning once
    /// and returns the default font.
    /// </summary>
    public static Font Find(string name)
    {
        if (!fontsByName.TryGetValue(name, out var font))
        {
            var folder = Path.Combine(AppContext.BaseDirectory, FontFolder);
            font = new Font(name, Read(folder, name, "Regular"), Read(folder, name, "Bold"));
            if (font.IsPlaceholder)
            {
                EngineLog.Warning($"Font '{name}' not found in {folder}.");
                font = name == DefaultName ? font : Default;
            }

            fontsByName[name] = font;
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
        if (!glyph.IsCached)
        {
            glyph = FindGlyph(character, isBold);
        }

        return ref glyph;
    }

    /// <summary>Face that contains this glyph; null for the placeholder box.</summary>
    internal FontFace? GetFace(in FontGlyph glyph) =>
        glyph.FaceId == 0 ? null : glyph.FaceId == regularFace?.Number ? regularFace : boldFace;

    private FontGlyph FindGlyph(Rune character, bool isBold)
    {
        if (regularFace is null)
        {
            return new FontGlyph(0, 0, false, FontMetrics.BoxAdvance);
        }

        if (isBold && boldFace is not null && boldFace.FindGlyph(character) is { IsMissing: false } boldGlyph)
        {
            return new FontGlyph(boldFace.Number, boldGlyph.Index, false, boldGlyph.Advance);
        }

        var glyph = regularFace.FindGlyph(character);
        if (glyph.IsMissing && reportedCharacters.Add(character.Value))
        {
            EngineLog.Warning($"The font {Name} has no glyph for U+{character.Value:X4}.");
        }

        return new FontGlyph(regularFace.Number, glyph.Index, isBold, glyph.Advance);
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
