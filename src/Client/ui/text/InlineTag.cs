using System.Globalization;

namespace CustomText;

/// <summary>
/// A mark in a text: <c>[N#TAG]</c> for a picture, <c>[-N#NAMElink=VALUE]</c> for a link. Anything may come from other
/// players, so a search reads each letter once, and what is no proper mark is none.
/// </summary>
/// <param name="Start">Where the mark begins.</param>
/// <param name="End">Where the text behind it begins.</param>
/// <param name="Number">The sheet of the picture, or below zero for a link; none when it is no usable number.</param>
/// <param name="Name">The picture, or the link's words.</param>
/// <param name="Link">From "link=" on; empty without one.</param>
internal readonly record struct InlineTag(int Start, int End, int? Number, Range Name, Range Link)
{
    private const string LinkMark = "link=";

    /// <summary>The next mark from a place on.</summary>
    public static bool TryFind(string text, int from, out InlineTag tag)
    {
        tag = default;
        for (var start = text.IndexOf('[', from); start >= 0; start = text.IndexOf('[', start + 1))
        {
            var hash = start + 1;
            hash += hash < text.Length && text[hash] == '-' ? 1 : 0;
            while (hash < text.Length && char.IsAsciiDigit(text[hash]))
            {
                hash++;
            }

            if (hash + 2 >= text.Length || text[hash] != '#')
            {
                continue;
            }

            var end = text.IndexOf(']', hash + 2);
            if (end < 0)
            {
                return false;
            }

            var name = text.AsSpan(hash + 1, end - hash - 1);
            var link = name[1..].IndexOf(LinkMark) is >= 0 and var at ? hash + 2 + at : end;
            tag = new InlineTag(start, end + 1, ReadNumber(text.AsSpan(start + 1, hash - start - 1)),
                (hash + 1)..link, link..end);
            return true;
        }

        return false;
    }

    private static int? ReadNumber(ReadOnlySpan<char> digits) =>
        digits is "" or "-" ? 0
        : int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number
        : null;
}
