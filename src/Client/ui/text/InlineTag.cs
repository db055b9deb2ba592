using System.Globalization;

namespace CustomText;

/// <summary>
/// Mark in a text: <c>[N#TAG]</c> for an image, <c>[-N#NAMElink=VALUE]</c> for a link. Texts can come from other players,
/// so the search must take linear time, and invalid marks are treated as plain text.
/// </summary>
/// <param name="Start">Start index of the mark.</param>
/// <param name="End">Index after the end of the mark.</param>
/// <param name="SheetOrLinkId">Sprite sheet id, or a negative number for a link. Null if the number is invalid.</param>
/// <param name="Name">Sprite name, or the displayed text of the link.</param>
/// <param name="Link">Link value including "link="; empty for images.</param>
internal readonly record struct InlineTag(int Start, int End, int? SheetOrLinkId, Range Name, Range Link)
{
    private const string LinkMark = "link=";

    /// <summary>Finds the next mark from an index on.</summary>
    public static bool TryFind(string text, int from, out InlineTag tag)
    {
        tag = default;
        for (var start = text.IndexOf('[', from); start >= 0; start = text.IndexOf('[', start + 1))
        {
            var hashIndex = start + 1;
            hashIndex += hashIndex < text.Length && text[hashIndex] == '-' ? 1 : 0;
            while (hashIndex < text.Length && char.IsAsciiDigit(text[hashIndex]))
            {
                hashIndex++;
            }

            if (hashIndex + 2 >= text.Length || text[hashIndex] != '#')
            {
                continue;
            }

            var end = text.IndexOf(']', hashIndex + 2);
            if (end < 0)
            {
                return false;
            }

            var name = text.AsSpan(hashIndex + 1, end - hashIndex - 1);
            var link = name[1..].IndexOf(LinkMark) is >= 0 and var linkOffset ? hashIndex + 2 + linkOffset : end;
            tag = new InlineTag(start, end + 1, ParseId(text.AsSpan(start + 1, hashIndex - start - 1)),
                (hashIndex + 1)..link, link..end);
            return true;
        }

        return false;
    }

    private static int? ParseId(ReadOnlySpan<char> digits) =>
        digits is "" or "-" ? 0
        : int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number
        : null;
}
