using System.Globalization;
using System.Text.RegularExpressions;

namespace FleetClient;

/// <summary>Conversions of cell references and escaped characters in workbooks.</summary>
internal static partial class SheetText
{
    /// <summary>Returns the column index of a cell reference such as "AB12", starting at 1.</summary>
    public static int ParseColumn(string reference)
    {
        var column = 0;
        foreach (var letter in reference.TakeWhile(char.IsAsciiLetterUpper).Take(3))
        {
            column = (column * 26) + letter - 'A' + 1;
        }

        return column;
    }

    public static string FormatReference(int row, int column)
    {
        var letters = "";
        for (; column > 0; column = (column - 1) / 26)
        {
            letters = (char)('A' + ((column - 1) % 26)) + letters;
        }

        return $"{letters}{row}";
    }

    /// <summary>Replaces escapes such as "_x0001_", which represent characters that XML doesn't allow.</summary>
    public static string Unescape(string text) => EscapeRegex().Replace(
        text, static match => ((char)int.Parse(match.ValueSpan[2..6], NumberStyles.HexNumber)).ToString());

    public static string Escape(string text) => ForbiddenRegex().Replace(
        text, static match => $"_x{(int)match.Value[0]:X4}_{match.Value[1..]}");

    [GeneratedRegex("_x[0-9A-Fa-f]{4}_")]
    private static partial Regex EscapeRegex();

    [GeneratedRegex(@"[\x00-\x08\x0B\x0C\x0D\x0E-\x1F\uFFFE\uFFFF]|_(?=x[0-9A-Fa-f]{4}_)")]
    private static partial Regex ForbiddenRegex();
}
