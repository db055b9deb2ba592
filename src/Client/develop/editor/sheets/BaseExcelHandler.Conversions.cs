/*
 * Translates between the text of a cell and the values used in code, mostly by passing the text to
 * the JSON helper. The overloads for a cell first turn it into text and then call the overload for
 * strings. Absent input is treated in two ways: the array conversions return null for a null cell,
 * while the integer list conversion returns an empty list. The rest scales numbers between stored
 * integers and fractions.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Json = Orv.JsonHelper;

namespace FleetClient;

/// <summary>Conversions between cell texts and values. Lists are stored as JSON.</summary>
public partial class BaseExcelHandler
{
    public static bool NumConvertToBool(int value)
    {
        // An invalid number is only logged, and the conversion goes on: 2 causes a log entry and
        // then yields false.
        if (value is not (0 or 1))
        {
            Logger.LogErrorFormat("BaseExcelHandler.NumConvertToBool : value is Invalid : ({0}) ", value);
        }

        return value == 1;
    }

    public static short BoolConvertToNum(bool value) => value ? (short)1 : (short)0;

    public static int[]? StrConvertToIntArray(SheetCell? cell) => cell is null ? null : StrConvertToIntArray(cell.ToString());

    public static int[]? StrConvertToIntArray(string value) => Json.FromJson<int[]>(value);

    public static string IntArrayConvertToStr(int[]? value) => value is null ? "" : Json.ToJson(value);

    public static int[][]? StrConvertToIntArray2(SheetCell? cell) =>
        cell is null ? null : StrConvertToIntArray2(cell.ToString());

    public static int[][]? StrConvertToIntArray2(string value) => Json.FromJson<int[][]>(value);

    public static string IntArray2ConvertToStr(int[][]? value) => value is null ? "" : Json.ToJson(value);

    public static string IntArray2ConvertToStr(List<List<int>> value) => Json.ToJson(value);

    /// <summary>
    /// A null cell becomes an empty text, which contains no bracket and therefore yields an empty
    /// list, never null.
    /// </summary>
    public static List<int> StrConvertToIntList(SheetCell? cell) => StrConvertToIntList(ConvertToString(cell));

    /// <summary>Parses a JSON list of integers. Returns an empty list if the text isn't a list.</summary>
    public static List<int> StrConvertToIntList(string value) =>
        value.Contains('[', StringComparison.Ordinal) ? Json.FromJson<List<int>>(value) ?? [] : [];

    /// <summary>
    /// An empty list is written as an empty text instead of "[]"; StrConvertToIntList turns both
    /// back into an empty list.
    /// </summary>
    public static string IntListConvertToStr(List<int>? value) => value is { Count: > 0 } ? Json.ToJson(value) : "";

    public static List<List<int>>? StrConvertToIntList2(string value) => Json.FromJson<List<List<int>>>(value);

    public static string IntList2ConvertToStr(List<List<int>> value) => Json.ToJson(value);

    public static string ConvertToString(SheetCell? cell) => cell?.ToString() ?? "";

    public static string[]? StrConvertToStringArray(string value) => Json.FromJson<string[]>(value);

    public static List<string>? StrConvertToStringList(string value) => Json.FromJson<List<string>>(value);

    /// <summary>
    /// Removes empty strings from the given list, then serialises it. Unicode escapes are replaced by the characters,
    /// because designers read the cells.
    /// </summary>
    public static string StringArrayConvertToStr(List<string> value)
    {
        value.RemoveAll(string.IsNullOrEmpty);
        return EscapedCharacterRegex().Replace(Json.ToJson(value), static escape =>
        {
            var character = (char)int.Parse(escape.Groups[1].ValueSpan, NumberStyles.HexNumber);
            return character is < ' ' or '"' or '\\' ? escape.Value : character.ToString();
        });
    }

    /// <summary>Parses an array of three integers.</summary>
    public static Vector3 StrConvertToVector3(string value) =>
        Json.FromJson<int[]>(value) is [var x, var y, var z, ..]
            ? new Vector3(x, y, z)
            : throw new FormatException($"{value} is not a valid position.");

    /// <summary>
    /// The invariant culture guarantees a point as decimal separator. A decimal comma would look
    /// like a separator between elements.
    /// </summary>
    public static string Vector3ConvertToStr(Vector3 value) =>
        string.Format(CultureInfo.InvariantCulture, "[{0},{1},{2}]", value.X, value.Y, value.Z);

    public static float MillisecondConvertToSecond(int value) => value / 1000f;

    /// <summary>
    /// The cast cuts towards zero, so -0.0015 seconds gives -1.
    /// </summary>
    public static int SecondConvertToMillisecond(float value) => (int)(value * 1000);

    public static float DividedByTenThousand(int value) => value * 0.0001f;

    /// <summary>
    /// Rounds down, unlike the cast in SecondConvertToMillisecond: -0.00015 gives -2, not -1.
    /// </summary>
    public static int MultiplyByTenThousand(float value) => (int)MathF.Floor(value * 10000);

    /// <summary>Matches a Unicode escape whose backslash isn't escaped itself.</summary>
    [GeneratedRegex(@"(?<=(?<!\\)(?:\\\\)*)\\u([0-9a-f]{4})", RegexOptions.IgnoreCase)]
    private static partial Regex EscapedCharacterRegex();
}
