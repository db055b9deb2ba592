using System.Globalization;
using System.Text.RegularExpressions;

namespace FleetClient;

/// <summary>Conversions of cell references and escaped characters in workbooks.</summary>
internal static partial class SheetText
{
    /// <summary>Returns the column index of a cell reference such as "AB12", starting at 1.</summary>
    public static int ColumnOf(string place)
    {
        var column = 0;
        foreach (var letter in place.TakeWhile(char.IsAsciiLetterUpper).Take(3))
        {
            column = (column * 26) + letter - 'A' + 1;
        }

        return column;
    }

    public static string PlaceOf(int row, int column)
    {
        var letters = "";
        for (; column > 0; column = (column - 1) / 26)
        {
            letters = (char)('A' + ((column - 1) % 26)) + letters;
        }

        return $"{letters}{row}";
    }

    /// <summary>Replaces escapes such as "_x0001_", which represent characters that XML doesn't allow.</summary>
    public static string Unescape(string text) => Escaped().Replace(
        text, static sign => ((char)int.Parse(sign.ValueSpan[2..6], NumberStyles.HexNumber)).ToString());

    public static string Escape(string text) => Forbidden().Replace(
        text, static sign => $"_x{(int)sign.Value[0]:X4}_{sign.Value[1..]}");

    [GeneratedRegex("_x[0-9A-Fa-f]{4}_")]
    private static partial Regex Escaped();

    [GeneratedRegex(@"[\x00-\x08\x0B\x0C\x0D\x0E-\x1F\uFFFE\uFFFF]|_(?=x[0-9A-Fa-f]{4}_)")]
    private static partial Regex Forbidden();
}
