using System.Buffers;
using System.Globalization;
using System.Text;

namespace FleetEngine;

/// <summary>Style of a run of characters.</summary>
internal record struct TextStyle(float Size, Color32 Color, bool IsBold, bool IsItalic, bool IsUnderlined, int Link);

/// <summary>A character of a rich text after parsing, or the space reserved by a "quad" tag.</summary>
/// <param name="SourceIndex">Index in the original text.</param>
/// <param name="StyleIndex">Index in <see cref="RichTextParser.Styles"/>.</param>
/// <param name="QuadWidth">Width of a "quad" tag in units; negative for characters.</param>
internal readonly record struct TextItem(Rune Character, int SourceIndex, int StyleIndex, float QuadWidth)
{
    public bool IsQuad => QuadWidth >= 0f;
}

/// <summary>
/// Parses rich text with the tags b, i, u, size=N (or N%), color=NAME or #RRGGBB[AA], link=ID and "quad size=N
/// width=FACTOR", which reserves space. Unknown and unclosed tags are shown as plain text. Takes linear time for any input.
/// One reader can be reused for many texts.
/// </summary>
internal sealed class RichTextParser
{
    private static readonly string[] tagNames = ["b", "i", "u", "size", "color", "link"];
    private static readonly string[] closingTags = [.. tagNames.Select(static tag => $"</{tag}>")];

    private readonly List<(int Tag, int Before)> openTags = [];

    /// <summary>Number of open tags, by tag.</summary>
    private readonly int[] openCounts = new int[tagNames.Length];

    /// <summary>Position of the last closing tag, by tag. Searched on first use.</summary>
    private readonly int?[] lastClosingTags = new int?[tagNames.Length];

    /// <summary>Ids of the links in the last text. <see cref="TextStyle.Link"/> is an index in this list, or -1.</summary>
    public List<string> Links { get; } = [];

    /// <summary>Styles used by the last text, starting with its base style. Most texts have only one.</summary>
    public List<TextStyle> Styles { get; } = [];

    public bool HasUnderlines { get; private set; }

    public bool HasLineBreaks { get; private set; }

    public void Parse(ReadOnlySpan<char> text, in TextFormat format, List<TextItem> items)
    {
        items.Clear();
        Links.Clear();
        Styles.Clear();
        (HasUnderlines, HasLineBreaks) = (false, false);
        openTags.Clear();
        Array.Clear(openCounts);
        Array.Clear(lastClosingTags);
        var style = AddStyle(new TextStyle(format.Size, format.Color, format.IsBold, format.IsItalic, false, -1));
        for (var i = 0; i < text.Length;)
        {
            if (format.IsRich && text[i] == '<' && ReadTag(text, i, ref style, items) is > 0 and var length)
            {
                i += length;
                continue;
            }

            var charCount = 1;
            if (!Rune.TryCreate(text[i], out var character)
                && Rune.DecodeFromUtf16(text[i..], out character, out charCount) != OperationStatus.Done)
            {
                character = Rune.ReplacementChar;
            }

            if (character.Value != '\r')
            {
                HasLineBreaks |= character.Value == '\n';
                items.Add(new TextItem(character.Value == Label.PlainLess ? new Rune('<') : character, i, style, -1f));
            }

            i += charCount;
        }
    }

    /// <returns>Length of the tag; 0 if it isn't a valid tag.</returns>
    private int ReadTag(ReadOnlySpan<char> text, int start, ref int style, List<TextItem> items)
    {
        var end = text[(start + 1)..].IndexOfAny('<', '>') + start + 1;
        if (end == start || text[end] == '<')
        {
            return 0;
        }

        var tagText = text[(start + 1)..end];
        if (tagText.StartsWith("/"))
        {
            return CloseTag(tagText[1..], ref style) ? end - start + 1 : 0;
        }

        if (tagText.StartsWith("quad", StringComparison.OrdinalIgnoreCase))
        {
            var size = ReadAttribute(tagText, "size", Styles[style].Size);
            var width = MathF.Max(size * ReadAttribute(tagText, "width", 1f), 0f);
            items.Add(new TextItem(new Rune('\uFFFC'), start, AddStyle(Styles[style] with { Size = size }), width));
            return end - start + 1;
        }

        var equals = tagText.IndexOf('=');
        var value = equals < 0 ? default : tagText[(equals + 1)..].Trim("\" ");
        var tag = FindTag(equals < 0 ? tagText : tagText[..equals]);
        if (tag < 0 || !IsClosed(text, end, tag) || ApplyTag(tagNames[tag], value, Styles[style]) is not { } newStyle)
        {
            return 0;
        }

        openCounts[tag]++;
        openTags.Add((tag, style));
        style = AddStyle(newStyle);
        return end - start + 1;
    }

    private int AddStyle(in TextStyle style)
    {
        HasUnderlines |= style.IsUnderlined;
        Styles.Add(style);
        return Styles.Count - 1;
    }

    private TextStyle? ApplyTag(string tag, ReadOnlySpan<char> value, TextStyle style)
    {
        switch (tag)
        {
            case "b":
                return style with { IsBold = true };
            case "i":
                return style with { IsItalic = true };
            case "u":
                return style with { IsUnderlined = true };
            case "size":
                var isPercentage = value.EndsWith("%");
                return TryParseNumber(isPercentage ? value[..^1] : value, out var size)
                    ? style with { Size = Math.Clamp(isPercentage ? style.Size * size / 100f : size, 1f, 1000f) }
                    : null;
            case "link":
                Links.Add(value.ToString());
                return style with { Link = Links.Count - 1 };
            default:
                // Multiply by the alpha of the text, so that coloured parts fade with the rest.
                return ColorNames.TryParse(value, out var color)
                    ? style with { Color = color with { A = (byte)(color.A * style.Color.A / 255) } }
                    : null;
        }
    }

    /// <summary>Closes a tag and all tags that were opened inside it.</summary>
    private bool CloseTag(ReadOnlySpan<char> name, ref int style)
    {
        var tag = FindTag(name);
        if (tag < 0 || openCounts[tag] == 0)
        {
            return false;
        }

        for (var isFound = false; !isFound; openTags.RemoveAt(openTags.Count - 1))
        {
            (var openTag, style) = openTags[^1];
            openCounts[openTag]--;
            isFound = openTag == tag;
        }

        return true;
    }

    private static int FindTag(ReadOnlySpan<char> name)
    {
        for (var i = 0; i < tagNames.Length; i++)
        {
            if (name.Equals(tagNames[i], StringComparison.OrdinalIgnoreCase))
            {
                return i;
            }
        }

        return -1;
    }

    private bool IsClosed(ReadOnlySpan<char> text, int startIndex, int tag) =>
        (lastClosingTags[tag] ??= text.LastIndexOf(closingTags[tag], StringComparison.OrdinalIgnoreCase)) > startIndex;

    /// <summary>Returns the number after "name=" in a tag with several values.</summary>
    private static float ReadAttribute(ReadOnlySpan<char> tagText, string name, float fallback)
    {
        var index = tagText.IndexOf(name, StringComparison.OrdinalIgnoreCase);
        if (index < 0)
        {
            return fallback;
        }

        var value = tagText[(index + name.Length)..].TrimStart("= \"");
        var end = value.IndexOfAny(" \"/");
        return TryParseNumber(end < 0 ? value : value[..end], out var number) ? number : fallback;
    }

    private static bool TryParseNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
