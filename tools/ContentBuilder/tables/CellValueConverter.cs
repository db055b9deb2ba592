/*
 * Converts a cell of a source table to the value that its column stores, and tells whether a cell
 * holds translations. Read dispatches on the column type; the list types run the converter for
 * single values on each element, so one bad element rejects the whole cell. Errors leave as
 * FormatException, which SourceTable catches and reports with the cell's line.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Converts a JSON value to the type of a table column. Throws a <see cref="FormatException"/> that explains what is wrong.
/// </summary>
internal static class CellValueConverter
{
    /// <summary>
    /// Used where ReadText stores an array as JSON text, so that non-Latin letters aren't escaped
    /// there.
    /// </summary>
    private static readonly JsonSerializerOptions jsonOptions = new()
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
    /// The language matters only for the two text types. The last branch takes whatever type is
    /// left as string[].
    /// </summary>
    public static object Read(JsonElement cell, Type type, string language) =>
        type == typeof(int) ? ReadInt(cell)
        : type == typeof(float) ? ReadFloat(cell)
        : type == typeof(bool) ? ReadBoolean(cell)
        : type == typeof(string) ? ReadText(cell, language)
        : type == typeof(int[]) ? ReadList(cell).Select(ReadInt).ToArray()
        : ReadList(cell).Select(element => ReadText(element, language)).ToArray();

    /// <summary>
    /// The kind is tested first because TryGetInt32 throws an InvalidOperationException for a cell
    /// that isn't a number, which callers that expect a FormatException would miss.
    /// </summary>
    private static int ReadInt(JsonElement cell) =>
        cell.ValueKind == JsonValueKind.Number && cell.TryGetInt32(out var number)
            ? number
            : throw CreateError(cell, "not an integer");

    /// <summary>
    /// Whole numbers are fine here: 3 becomes 3f.
    /// </summary>
    private static float ReadFloat(JsonElement cell) =>
        cell.ValueKind == JsonValueKind.Number ? cell.GetSingle() : throw CreateError(cell, "not a number");

    private static bool ReadBoolean(JsonElement cell) =>
        cell.ValueKind is JsonValueKind.True or JsonValueKind.False
            ? cell.GetBoolean()
            : throw CreateError(cell, "not true or false");

    /// <summary>
    /// An empty array gives an empty list, but null is an error.
    /// </summary>
    private static JsonElement.ArrayEnumerator ReadList(JsonElement cell) =>
        cell.ValueKind == JsonValueKind.Array ? cell.EnumerateArray() : throw CreateError(cell, "not a list");

    /// <summary>A string, the string of one language, or an array, which the client stores as JSON.</summary>
    private static string ReadText(JsonElement cell, string language) => cell.ValueKind switch
    {
        JsonValueKind.String => cell.GetString()!,
        JsonValueKind.Array => JsonSerializer.Serialize(cell, jsonOptions),
        JsonValueKind.Object when Languages.All.All(requiredLanguage => cell.TryGetProperty(requiredLanguage, out _)) =>
            ReadText(cell.GetProperty(language), language),
        JsonValueKind.Object => throw CreateError(cell, $"not a text in {string.Join(" and ", Languages.All)}"),
        _ => throw CreateError(cell, "not a text"),
    };

    private static FormatException CreateError(JsonElement cell, string problem) => new($"{cell.GetRawText()} is {problem}");
}
