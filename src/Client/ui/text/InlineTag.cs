using System.Globalization;

namespace CustomText;

/// <summary>
/// Mark in a text: <c>[N#TAG]</c> for an image, <c>[-N#NAMElink=VALUE]</c> for a link. Texts can come from other players,
/// so the search must take linear time, and invalid marks are treated as plain text.
/// </summary>
/// <param name="Start">Start index of the mark.</param>
/// <param name="End">Index after the end of the mark.</param>
/// <param name="Number">Sprite sheet id, or a negative number for a link. Null if the number is invalid.</param>
/// <param name="Name">Sprite name, or the displayed text of the link.</param>
/// <param name="Link">Link value including "link="; empty for images.</param>
internal readonly record struct InlineTag(int Start, int End, int? Number, Range Name, Range Link)
{
    private const string LinkMark = "link=";

    /// <summary>Finds the next mark from an index on.</summary>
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
