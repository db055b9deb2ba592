using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace FleetEngine;

/// <summary>
/// A character in its place; x from the left and the baseline from the top of the rectangle, upwards positive.
/// </summary>
internal record struct PlacedCharacter(TextItem Item, FontGlyph Glyph, float Advance, float X, float Baseline)
{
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
    public void Arrange(string text, in TextFormat format, Vector2 room)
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
        foreach (var item in items)
        {
            if (item.IsQuad)
            {
                characters.Add(new PlacedCharacter(item, default, item.QuadWidth, 0f, 0f));
                continue;
            }

            var size = item.Style.Size;
            if (item.Character.Value is '\n' or 0x200B)
            {
                characters.Add(new PlacedCharacter(item, default, 0f, 0f, 0f));
                continue;
            }

            var isTab = item.Character.Value == '\t';
            var glyph = format.Font.Find(isTab ? new Rune(' ') : item.Character, item.Style.IsBold);
            if (characters.Count > 0 && characters[^1] is { Glyph.Face: { } face, Item: var before }
                && face == glyph.Face && before.Style.Size == size)
            {
                var kerning = face.Kerning(before.Character, item.Character) * size;
                characters[^1] = characters[^1] with { Advance = characters[^1].Advance + kerning };
            }

            var width = isTab ? glyph.Advance * FontMetrics.TabSpaces : glyph.Advance;
            characters.Add(new PlacedCharacter(item, glyph, width * size, 0f, 0f));
        }
    }

    private void Break(in TextFormat format, float width)
    {
        var start = 0;
        var breakAt = 0;
        var x = 0f;
        for (var i = 0; i < characters.Count; i++)
        {
            var character = characters[i].Item.Character;
            if (character.Value == '\n')
            {
                Close(format, start, i + 1);
                (start, breakAt, x) = (i + 1, i + 1, 0f);
                continue;
            }

            if (i > start && LineBreaks.IsAllowed(characters[i - 1].Item.Character, character))
            {
                breakAt = i;
            }

            if (i > start && x + characters[i].Advance > width + Tolerance && !LineBreaks.IsSpace(character))
            {
                var end = breakAt > start ? breakAt : i;
                Close(format, start, end);
                x = 0f;
                for (var moved = end; moved < i; moved++)
                {
                    x += characters[moved].Advance;
                }

                (start, breakAt) = (end, end);
            }

            x += characters[i].Advance;
        }

        Close(format, start, characters.Count);
    }

    private void Close(in TextFormat format, int start, int end)
    {
        var size = 0f;
        var (x, width) = (0f, 0f);
        for (var i = start; i < end; i++)
        {
            size = MathF.Max(size, characters[i].Item.Style.Size);
            x += characters[i].Advance;
            if (!LineBreaks.IsSpace(characters[i].Item.Character))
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
        for (var line = 0; line < lines.Count; line++)
        {
            var place = lines[line];
            (place.Top, place.Bottom, place.Baseline) = (place.Top + down, place.Bottom + down, place.Baseline + down);
            lines[line] = place;
            var x = (int)anchor % 3 * 0.5f * (room.X - place.Width);
            for (var i = place.Start; i < place.End; i++)
            {
                characters[i] = characters[i] with { X = x, Baseline = place.Baseline };
                x += characters[i].Advance;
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
