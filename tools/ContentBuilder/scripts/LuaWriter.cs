using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>Converts table values to Lua source, in the type that the client's record expects.</summary>
internal static class LuaWriter
{
    /// <summary>
    /// Value as Lua source. A missing value becomes 0, false or the zero vector; missing strings and lists return null.
    /// </summary>
    /// <exception cref="FormatException">The value can't be converted to this type.</exception>
    public static string? Write(object? value, Type type) =>
        type == typeof(string) ? value is null ? null : Quote($"{value}")
        : type == typeof(bool) ? value is true or int and not 0 ? "true" : "false"
        : type == typeof(Vector3) ? WriteVector(value as int[] ?? [])
        : type.IsPrimitive || type.IsEnum ? WriteNumber(value ?? 0)
        : value switch
        {
            null or "" => null,
            string json => WriteJson(json),
            IEnumerable list => $"{{ {string.Join(", ", list.Cast<object>().Select(WriteElement))} }}",
            _ => throw new FormatException($"{value} is not a list"),
        };

    /// <summary>Converts JSON to Lua source. Of translated texts only the given language is used.</summary>
    public static string WriteJson(JsonElement value, string language) => value.ValueKind switch
    {
        JsonValueKind.Array =>
            $"{{ {string.Join(", ", value.EnumerateArray().Select(element => WriteJson(element, language)))} }}",
        JsonValueKind.Object when value.TryGetProperty(language, out var text) => WriteJson(text, language),
        JsonValueKind.Object => $"{{ {string.Join(", ", value.EnumerateObject().Select(
            member => $"{member.Name} = {WriteJson(member.Value, language)}"))} }}",
        JsonValueKind.String => Quote(value.GetString()!),
        _ => value.GetRawText(),
    };

    private static string WriteVector(int[] axes) =>
        $"{{ x = {axes.ElementAtOrDefault(0)}, y = {axes.ElementAtOrDefault(1)}, z = {axes.ElementAtOrDefault(2)} }}";

    private static string WriteNumber(object value) => value is int or float
        ? string.Create(CultureInfo.InvariantCulture, $"{value}")
        : throw new FormatException($"{value} is not a number");

    private static string WriteElement(object element) => element is string text ? Quote(text) : WriteNumber(element);

    private static string WriteJson(string json)
    {
        using var document = JsonDocument.Parse(json);
        return WriteJson(document.RootElement, Languages.Default);
    }

    private static string Quote(string text) =>
        $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\r", "\\r").Replace("\n", "\\n")}\"";
}
