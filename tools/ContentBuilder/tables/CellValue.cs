/*
 * Turns one JSON cell into the value for a column of a given type. Read picks a converter by that
 * type, and each converter tests the JSON kind before it takes the value, so a mismatch ends in
 * the FormatException built by Unfit. A translated text is an object with a member for each
 * language, from which Text returns the requested one.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Converts a JSON value to the type of a table column. Throws a <see cref="FormatException"/> that explains what is wrong.
/// </summary>
internal static class CellValue
{
    private static readonly JsonSerializerOptions asWritten = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>True if the cell contains translated texts.</summary>
    public static bool IsTranslated(JsonElement cell) => cell.ValueKind switch
    {
        JsonValueKind.Object => true,
        JsonValueKind.Array => cell.EnumerateArray().Any(IsTranslated),
        _ => false,
    };

    /// <summary>
    /// A type that isn't tested here is read as string[], so a new column type needs its own branch
    /// before the last one.
    /// </summary>
    public static object Read(JsonElement cell, Type type, string language) =>
        type == typeof(int) ? Number(cell)
        : type == typeof(float) ? Fraction(cell)
        : type == typeof(bool) ? Truth(cell)
        : type == typeof(string) ? Text(cell, language)
        : type == typeof(int[]) ? List(cell).Select(Number).ToArray()
        : List(cell).Select(element => Text(element, language)).ToArray();

    /// <summary>
    /// Fractions and values beyond 32 bits fail too: 1.5 and 3000000000 are both "not an integer".
    /// </summary>
    private static int Number(JsonElement cell) =>
        cell.ValueKind == JsonValueKind.Number && cell.TryGetInt32(out var number)
            ? number
            : throw Unfit(cell, "not an integer");

    private static float Fraction(JsonElement cell) =>
        cell.ValueKind == JsonValueKind.Number ? cell.GetSingle() : throw Unfit(cell, "not a number");

    private static bool Truth(JsonElement cell) =>
        cell.ValueKind is JsonValueKind.True or JsonValueKind.False
            ? cell.GetBoolean()
            : throw Unfit(cell, "not true or false");

    private static JsonElement.ArrayEnumerator List(JsonElement cell) =>
        cell.ValueKind == JsonValueKind.Array ? cell.EnumerateArray() : throw Unfit(cell, "not a list");

    /// <summary>A string, the string of one language, or an array, which the client stores as JSON.</summary>
    private static string Text(JsonElement cell, string language) => cell.ValueKind switch
    {
        JsonValueKind.String => cell.GetString()!,
        JsonValueKind.Array => JsonSerializer.Serialize(cell, asWritten),
        JsonValueKind.Object when Languages.All.All(each => cell.TryGetProperty(each, out _)) =>
            Text(cell.GetProperty(language), language),
        JsonValueKind.Object => throw Unfit(cell, $"not a text in {string.Join(" and ", Languages.All)}"),
        _ => throw Unfit(cell, "not a text"),
    };

    /// <summary>
    /// Quotes the cell as it stands in the source, so a string keeps its quotation marks.
    /// </summary>
    private static FormatException Unfit(JsonElement cell, string what) => new($"{cell.GetRawText()} is {what}");
}
