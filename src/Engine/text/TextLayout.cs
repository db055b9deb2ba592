using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace FleetEngine;

/// <summary>
/// A character in its place; x from the left and the baseline from the top of the rectangle, upwards positive.
/// </summary>
internal struct PlacedCharacter
{
    public TextItem Item;
    public FontGlyph Glyph;
    public float Advance;
    public float X;
    public float Baseline;

    /// <summary>Has a place in the mesh: everything but spaces, tabs and line breaks.</summary>
    public readonly bool IsVisible => Item.IsQuad || !LineBreaks.IsInvisible(Item.Character);
}

/// <summary>
/// A line: its characters from Start up to End, and its top and bottom, upwards positive from the rectangle's top.
/// </summary>
internal record struct TextLine(int Start, int End, float Width, float Top, float Bottom, float Baseline);

/// <summary>
/// Breaks a text into lines and places its characters, in units and without regard to any screen: a text takes the same
/// room everywhere. One layout serves many texts; main thread only.
/// </summary>
internal sealed partial class TextLayout
{
    private const float Tolerance = 0.01f;

    private readonly RichTextReader reader = new();
    private readonly List<TextItem> items = [];
    private readonly List<PlacedCharacter> characters = [];
    private readonly List<TextLine> lines = [];

    private TextAnchor anchor;
    private float roomWidth;
    private int textLength;

    /// <summary>For callers that need the result only until the next text is laid out.</summary>
    public static TextLayout Shared { get; } = new();

    /// <summary>
    /// All characters, spaces and line breaks included; those of lines that were cut off are left out.
    /// </summary>
    public ReadOnlySpan<PlacedCharacter> Characters => CollectionsMarshal.AsSpan(characters);

    /// <summary>At least one, also for an empty text.</summary>
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    public IReadOnlyList<string> Links => reader.Links;

    /// <summary>The room that the text takes.</summary>
    public Vector2 Size { get; private set; }

    /// <param name="room">The rectangle's size; its width counts for wrapping, its height for cutting.</param>
    public void Arrange(ReadOnlySpan<char> text, in TextFormat format, Vector2 room)
    {
        (anchor, roomWidth, textLength) = (format.Anchor, room.X, text.Length);
        reader.Read(text, format, items);
        characters.Clear();
        lines.Clear();
        Measure(format);
        Break(format, format.Wraps ? room.X : float.PositiveInfinity);
        if (format.Cuts)
        {
            Cut(room.Y);
        }

        Size = new Vector2(WidestLine(), -lines[^1].Bottom);
        Place(room);
    }

    private void Measure(in TextFormat format)
    {
        CollectionsMarshal.SetCount(characters, items.Count);
        var all = CollectionsMarshal.AsSpan(characters);
        var read = CollectionsMarshal.AsSpan(items);
        for (var i = 0; i < all.Length; i++)
        {
            ref readonly var item = ref read[i];
            ref var placed = ref all[i];
            placed.Item = item;
            if (item.IsQuad || item.Character.Value is '\n' or 0x200B)
            {
                placed.Glyph = default;
                placed.Advance = MathF.Max(item.QuadWidth, 0f);
                continue;
            }

            var size = item.Style.Size;
            var isTab = item.Character.Value == '\t';
            placed.Glyph = format.Font.Find(isTab ? new Rune(' ') : item.Character, item.Style.IsBold);
            placed.Advance = placed.Glyph.Advance * (isTab ? FontMetrics.TabSpaces : 1) * size;
            if (i > 0 && placed.Glyph.Face is { } face && face == all[i - 1].Glyph.Face
                && all[i - 1].Item.Style.Size == size)
            {
                all[i - 1].Advance += face.Kerning(all[i - 1].Item.Character, item.Character) * size;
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
                x = 0f;
                for (var moved = end; moved < i; moved++)
                {
                    x += all[moved].Advance;
                }

                start = end;
            }

            x += all[i].Advance;
        }

        Close(format, start, all.Length);
    }

    /// <summary>The last place up to a character at which its line may end; there if it may nowhere.</summary>
    private int LastBreak(int start, int to)
    {
        for (var i = to; i > start; i--)
        {
            if (LineBreaks.IsAllowed(characters[i - 1].Item.Character, characters[i].Item.Character))
            {
                return i;
            }
        }

        return to;
    }

    private void Close(in TextFormat format, int start, int end)
    {
        var size = 0f;
        var (x, width) = (0f, 0f);
        foreach (ref readonly var character in Characters[start..end])
        {
            size = MathF.Max(size, character.Item.Style.Size);
            x += character.Advance;
            if (!LineBreaks.IsSpace(character.Item.Character))
            {
                width = x;
            }
        }

        size = size == 0f ? format.Size : size;
        var top = lines.Count == 0 ? 0f : lines[^1].Bottom;
        var height = size * format.Font.LineHeight * format.LineSpacing;
        var baseline = top - size * format.Font.Ascent - (height - size * format.Font.LineHeight) / 2f;
        lines.Add(new TextLine(start, end, width, top, top - height, baseline));
    }

    /// <summary>Drops the lines whose letters, without the air around them, the height has no room for.</summary>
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
                (character.X, character.Baseline) = (x, line.Baseline);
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
}
