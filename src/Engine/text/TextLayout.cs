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
    public readonly bool IsVisible => Item.IsQuad || !LineBreaks.IsInvisible(Item.Character);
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

    private readonly RichTextReader reader = new();
    private readonly List<TextItem> items = [];
    private readonly List<PlacedCharacter> characters = [];
    private readonly List<TextLine> lines = [];

    private Font font = null!;
    private TextAnchor anchor;
    private float roomWidth;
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

    /// <param name="room">Size of the rectangle. The width is used for wrapping, the height for hiding lines.</param>
    public void Arrange(ReadOnlySpan<char> text, in TextFormat format, Vector2 room)
    {
        Measure(text, format, room);
        Place(room);
    }

    /// <summary>Breaks the text into lines to find its size, without positioning the characters.</summary>
    public void Measure(ReadOnlySpan<char> text, in TextFormat format, Vector2 room)
    {
        (font, anchor, roomWidth, textLength) = (format.Font, format.Anchor, room.X, text.Length);
        reader.Read(text, format, items);
        lines.Clear();
        FindGlyphs();
        Kern();
        var width = format.Wraps ? room.X : float.PositiveInfinity;
        var whole = LineSize.Of(Characters, Styles);
        if (reader.HasLineBreaks || whole.End > width + Tolerance)
        {
            Break(format, width);
        }
        else
        {
            Close(format, 0, characters.Count, whole);
        }

        if (format.Cuts)
        {
            Cut(room.Y);
        }

        Size = new Vector2(WidestLine(), -lines[^1].Bottom);
    }

    private void FindGlyphs()
    {
        var read = CollectionsMarshal.AsSpan(items);
        CollectionsMarshal.SetCount(characters, read.Length);
        var all = CollectionsMarshal.AsSpan(characters);
        var style = -1;
        var look = default(TextStyle);
        for (var i = 0; i < all.Length; i++)
        {
            ref readonly var item = ref read[i];
            ref var placed = ref all[i];
            placed.Item = item;
            if (item.Style != style)
            {
                style = item.Style;
                look = Styles[style];
            }

            if (item.IsQuad || item.Character.Value is '\n' or 0x200B)
            {
                placed.Glyph = default;
                placed.Advance = MathF.Max(item.QuadWidth, 0f);
            }
            else if (item.Character.Value == '\t')
            {
                placed.Glyph = font.Find(new Rune(' '), look.IsBold);
                placed.Advance = placed.Glyph.Advance * FontMetrics.TabSpaces * look.Size;
            }
            else
            {
                ref readonly var glyph = ref font.Find(item.Character, look.IsBold);
                placed.Glyph = glyph;
                placed.Advance = glyph.Advance * look.Size;
            }
        }
    }

    /// <summary>Applies kerning between neighbouring letters of the same face and size.</summary>
    private void Kern()
    {
        var all = CollectionsMarshal.AsSpan(characters);
        for (var i = 1; i < all.Length; i++)
        {
            ref var left = ref all[i - 1];
            ref readonly var right = ref all[i];
            if (FontFace.MayKern(left.Item.Character, right.Item.Character) && left.Glyph.Face == right.Glyph.Face
                && font.FaceOf(right.Glyph) is { } face)
            {
                var size = Styles[right.Item.Style].Size;
                if (left.Item.Style == right.Item.Style || Styles[left.Item.Style].Size == size)
                {
                    left.Advance += face.Kerning(left.Item.Character, right.Item.Character) * size;
                }
            }
        }
    }

    private void Break(in TextFormat format, float width)
    {
        var start = 0;
        var x = 0f;
        var all = Characters;
        for (var i = 0; i < all.Length; i++)
        {
            var character = all[i].Item.Character;
            if (character.Value == '\n')
            {
                Close(format, start, i + 1);
                (start, x) = (i + 1, 0f);
                continue;
            }

            if (i > start && x + all[i].Advance > width + Tolerance && !LineBreaks.IsSpace(character))
            {
                var end = LastBreak(start, i);
                Close(format, start, end);
                (start, x) = (end, LineSize.Of(all[end..i], Styles).End);
            }

            x += all[i].Advance;
        }

        Close(format, start, all.Length);
    }

    /// <summary>
    /// Finds the last allowed line break before a character. If there is none, breaks at a no-break space, or else within
    /// the word.
    /// </summary>
    private int LastBreak(int start, int to)
    {
        for (var i = to; i > start; i--)
        {
            if (LineBreaks.IsAllowed(characters[i - 1].Item.Character, characters[i].Item.Character))
            {
                return i;
            }
        }

        for (var i = to; i > start; i--)
        {
            if (characters[i - 1].Item.Character.Value == 0xA0)
            {
                return i;
            }
        }

        return to;
    }

    private void Close(in TextFormat format, int start, int end) =>
        Close(format, start, end, LineSize.Of(Characters[start..end], Styles));

    private void Close(in TextFormat format, int start, int end, in LineSize line)
    {
        var size = line.Letters == 0f ? format.Size : line.Letters;
        var top = lines.Count == 0 ? 0f : lines[^1].Bottom;
        var height = size * font.LineHeight * format.LineSpacing;
        var baseline = top - size * font.Ascent - (height - size * font.LineHeight) / 2f;
        lines.Add(new TextLine(start, end, line.Width, top, top - height, baseline));
    }

    /// <summary>
    /// Removes lines whose letters don't fit into the height. The space around the letters may exceed it.
    /// </summary>
    private void Cut(float height)
    {
        var keep = lines.Count;
        while (keep > 0 && LowestLetter(lines[keep - 1]) > height + Tolerance)
        {
            keep--;
        }

        if (keep < lines.Count)
        {
            var first = lines[Math.Min(keep, lines.Count - 1)];
            characters.RemoveRange(first.Start, characters.Count - first.Start);
            lines.RemoveRange(keep, lines.Count - keep);
            if (lines.Count == 0)
            {
                lines.Add(first with { End = first.Start, Width = 0f });
            }
        }
    }

    private static float LowestLetter(TextLine line) => -line.Bottom - (line.Top - line.Bottom) * FontMetrics.Air * 2f;

    private void Place(Vector2 room)
    {
        var down = (int)anchor / 3 * 0.5f * (Size.Y - room.Y);
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            (line.Top, line.Bottom, line.Baseline) = (line.Top + down, line.Bottom + down, line.Baseline + down);
            var x = (int)anchor % 3 * 0.5f * (room.X - line.Width);
            foreach (ref var character in CollectionsMarshal.AsSpan(characters)[line.Start..line.End])
            {
                character.X = x;
                x += character.Advance;
            }
        }
    }

    private float WidestLine()
    {
        var width = 0f;
        foreach (var line in lines)
        {
            width = MathF.Max(width, line.Width);
        }

        return width;
    }

    /// <summary>Measurements of a line.</summary>
    /// <param name="Letters">Font size of the largest letter.</param>
    /// <param name="Width">Width without trailing spaces.</param>
    /// <param name="End">Position of the next character.</param>
    private readonly record struct LineSize(float Letters, float Width, float End)
    {
        public static LineSize Of(ReadOnlySpan<PlacedCharacter> characters, ReadOnlySpan<TextStyle> styles)
        {
            var last = characters.Length - 1;
            while (last >= 0 && LineBreaks.IsSpace(characters[last].Item.Character))
            {
                last--;
            }

            var (letters, width, x, style) = (0f, 0f, 0f, -1);
            for (var i = 0; i < characters.Length; i++)
            {
                ref readonly var character = ref characters[i];
                if (character.Item.Style != style)
                {
                    style = character.Item.Style;
                    letters = MathF.Max(letters, styles[style].Size);
                }

                x += character.Advance;
                width = i == last ? x : width;
            }

            return new LineSize(letters, width, x);
        }
    }
}
