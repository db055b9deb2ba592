using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace FleetEngine;

/// <summary>A character after layout. X is relative to the left edge of the text's rectangle.</summary>
internal struct PlacedCharacter
{
    public TextItem Item;
    public FontGlyph Glyph;
    public float Advance;
    public float X;

    /// <summary>True if the character has a quad in the mesh: all except spaces, tabs and line breaks.</summary>
    public readonly bool IsVisible => Item.IsQuad || !LineBreakRules.IsInvisible(Item.Character);
}

/// <summary>
/// A line of laid out text: characters from Start to End (exclusive), and vertical positions relative to the top of the
/// rectangle, y up.
/// </summary>
internal record struct TextLine(int Start, int End, float Width, float Top, float Bottom, float Baseline);

/// <summary>
/// Breaks text into lines and positions its characters, in units. Independent of the screen resolution, so text has the
/// same size everywhere. One layout can be reused for many texts. Main thread only.
/// </summary>
internal sealed partial class TextLayout
{
    private const float Tolerance = 0.01f;

    private readonly RichTextParser reader = new();
    private readonly List<TextItem> items = [];
    private readonly List<PlacedCharacter> characters = [];
    private readonly List<TextLine> lines = [];

    private Font font = null!;
    private TextAnchor anchor;
    private float availableWidth;
    private int textLength;

    /// <summary>Shared instance. Its result is valid until the next text is laid out.</summary>
    public static TextLayout Shared { get; } = new();

    /// <summary>All characters, including spaces and line breaks, except those of hidden lines.</summary>
    public ReadOnlySpan<PlacedCharacter> Characters => CollectionsMarshal.AsSpan(characters);

    /// <summary>Lines of the text. Contains at least one, even for an empty text.</summary>
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    public IReadOnlyList<string> Links => reader.Links;

    /// <summary>Styles of the characters. Most texts have only one.</summary>
    public ReadOnlySpan<TextStyle> Styles => CollectionsMarshal.AsSpan(reader.Styles);

    public bool HasUnderlines => reader.HasUnderlines;

    public Font Font => font;

    /// <summary>Size of the laid out text.</summary>
    public Vector2 Size { get; private set; }

    /// <param name="size">Size of the rectangle. The width is used for wrapping, the height for hiding lines.</param>
    public void Arrange(ReadOnlySpan<char> text, in TextFormat format, Vector2 size)
    {
        Measure(text, format, size);
        AlignLines(size);
    }

    /// <summary>Breaks the text into lines to find its size, without positioning the characters.</summary>
    public void Measure(ReadOnlySpan<char> text, in TextFormat format, Vector2 size)
    {
        (font, anchor, availableWidth, textLength) = (format.Font, format.Anchor, size.X, text.Length);
        reader.Parse(text, format, items);
        lines.Clear();
        FindGlyphs();
        ApplyKerning();
        var width = format.Wraps ? size.X : float.PositiveInfinity;
        var totalSize = LineSize.Measure(Characters, Styles);
        if (reader.HasLineBreaks || totalSize.End > width + Tolerance)
        {
            BreakIntoLines(format, width);
        }
        else
        {
            AddLine(format, 0, characters.Count, totalSize);
        }

        if (format.Cuts)
        {
            RemoveOverflow(size.Y);
        }

        Size = new Vector2(GetMaxLineWidth(), -lines[^1].Bottom);
    }

    private void FindGlyphs()
    {
        var textItems = CollectionsMarshal.AsSpan(items);
        CollectionsMarshal.SetCount(characters, textItems.Length);
        var allCharacters = CollectionsMarshal.AsSpan(characters);
        var styleIndex = -1;
        var currentStyle = default(TextStyle);
        for (var i = 0; i < allCharacters.Length; i++)
        {
            ref readonly var item = ref textItems[i];
            ref var character = ref allCharacters[i];
            character.Item = item;
            if (item.StyleIndex != styleIndex)
            {
                styleIndex = item.StyleIndex;
                currentStyle = Styles[styleIndex];
            }

            if (item.IsQuad || item.Character.Value is '\n' or 0x200B)
            {
                character.Glyph = default;
                character.Advance = MathF.Max(item.QuadWidth, 0f);
            }
            else if (item.Character.Value == '\t')
            {
                character.Glyph = font.Find(new Rune(' '), currentStyle.IsBold);
                character.Advance = character.Glyph.Advance * FontMetrics.TabSpaces * currentStyle.Size;
            }
            else
            {
                ref readonly var glyph = ref font.Find(item.Character, currentStyle.IsBold);
                character.Glyph = glyph;
                character.Advance = glyph.Advance * currentStyle.Size;
            }
        }
    }

    /// <summary>Applies kerning between neighbouring letters of the same face and size.</summary>
    private void ApplyKerning()
    {
        var allCharacters = CollectionsMarshal.AsSpan(characters);
        for (var i = 1; i < allCharacters.Length; i++)
        {
            ref var left = ref allCharacters[i - 1];
            ref readonly var right = ref allCharacters[i];
            if (FontFace.CanKern(left.Item.Character, right.Item.Character) && left.Glyph.FaceId == right.Glyph.FaceId
                && font.GetFace(right.Glyph) is { } face)
            {
                var size = Styles[right.Item.StyleIndex].Size;
                if (left.Item.StyleIndex == right.Item.StyleIndex || Styles[left.Item.StyleIndex].Size == size)
                {
                    left.Advance += face.GetKerning(left.Item.Character, right.Item.Character) * size;
                }
            }
        }
    }

    private void BreakIntoLines(in TextFormat format, float width)
    {
        var start = 0;
        var x = 0f;
        var allCharacters = Characters;
        for (var i = 0; i < allCharacters.Length; i++)
        {
            var character = allCharacters[i].Item.Character;
            if (character.Value == '\n')
            {
                AddLine(format, start, i + 1);
                (start, x) = (i + 1, 0f);
                continue;
            }

            if (i > start && x + allCharacters[i].Advance > width + Tolerance && !LineBreakRules.IsSpace(character))
            {
                var end = FindLastBreak(start, i);
                AddLine(format, start, end);
                (start, x) = (end, LineSize.Measure(allCharacters[end..i], Styles).End);
            }

            x += allCharacters[i].Advance;
        }

        AddLine(format, start, allCharacters.Length);
    }

    /// <summary>
    /// Finds the last allowed line break before a character. If there is none, breaks at a no-break space, or else within
    /// the word.
    /// </summary>
    private int FindLastBreak(int start, int end)
    {
        for (var i = end; i > start; i--)
        {
            if (LineBreakRules.IsBreakAllowed(characters[i - 1].Item.Character, characters[i].Item.Character))
            {
                return i;
            }
        }

        for (var i = end; i > start; i--)
        {
            if (characters[i - 1].Item.Character.Value == 0xA0)
            {
                return i;
            }
        }

        return end;
    }

    private void AddLine(in TextFormat format, int start, int end) =>
        AddLine(format, start, end, LineSize.Measure(Characters[start..end], Styles));

    private void AddLine(in TextFormat format, int start, int end, in LineSize line)
    {
        var size = line.LetterHeight == 0f ? format.Size : line.LetterHeight;
        var top = lines.Count == 0 ? 0f : lines[^1].Bottom;
        var height = size * font.LineHeight * format.LineSpacing;
        var baseline = top - size * font.Ascent - (height - size * font.LineHeight) / 2f;
        lines.Add(new TextLine(start, end, line.Width, top, top - height, baseline));
    }

    /// <summary>
    /// Removes lines whose letters don't fit into the height. The space around the letters may exceed it.
    /// </summary>
    private void RemoveOverflow(float height)
    {
        var lineCount = lines.Count;
        while (lineCount > 0 && GetLetterBottom(lines[lineCount - 1]) > height + Tolerance)
        {
            lineCount--;
        }

        if (lineCount < lines.Count)
        {
            var firstHidden = lines[Math.Min(lineCount, lines.Count - 1)];
            characters.RemoveRange(firstHidden.Start, characters.Count - firstHidden.Start);
            lines.RemoveRange(lineCount, lines.Count - lineCount);
            if (lines.Count == 0)
            {
                lines.Add(firstHidden with { End = firstHidden.Start, Width = 0f });
            }
        }
    }

    private static float GetLetterBottom(TextLine line) => -line.Bottom - (line.Top - line.Bottom) * FontMetrics.Air * 2f;

    private void AlignLines(Vector2 size)
    {
        var verticalOffset = (int)anchor / 3 * 0.5f * (Size.Y - size.Y);
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            (line.Top, line.Bottom, line.Baseline) =
                (line.Top + verticalOffset, line.Bottom + verticalOffset, line.Baseline + verticalOffset);
            var x = (int)anchor % 3 * 0.5f * (size.X - line.Width);
            foreach (ref var character in CollectionsMarshal.AsSpan(characters)[line.Start..line.End])
            {
                character.X = x;
                x += character.Advance;
            }
        }
    }

    private float GetMaxLineWidth()
    {
        var width = 0f;
        foreach (var line in lines)
        {
            width = MathF.Max(width, line.Width);
        }

        return width;
    }

    /// <summary>Measurements of a line.</summary>
    /// <param name="LetterHeight">Font size of the largest letter.</param>
    /// <param name="Width">Width without trailing spaces.</param>
    /// <param name="End">Position of the next character.</param>
    private readonly record struct LineSize(float LetterHeight, float Width, float End)
    {
        public static LineSize Measure(ReadOnlySpan<PlacedCharacter> characters, ReadOnlySpan<TextStyle> styles)
        {
            var lastVisible = characters.Length - 1;
            while (lastVisible >= 0 && LineBreakRules.IsSpace(characters[lastVisible].Item.Character))
            {
                lastVisible--;
            }

            var (letterHeight, width, x, styleIndex) = (0f, 0f, 0f, -1);
            for (var i = 0; i < characters.Length; i++)
            {
                ref readonly var character = ref characters[i];
                if (character.Item.StyleIndex != styleIndex)
                {
                    styleIndex = character.Item.StyleIndex;
                    letterHeight = MathF.Max(letterHeight, styles[styleIndex].Size);
                }

                x += character.Advance;
                width = i == lastVisible ? x : width;
            }

            return new LineSize(letterHeight, width, x);
        }
    }
}
