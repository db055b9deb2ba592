using System.Globalization;
using System.Reflection;
using System.Text;

namespace FleetClient;

/// <summary>
/// Simple JSON writer. Messages of the login proxy use <see cref="Orv.JsonHelper"/> instead, which can also read.
/// </summary>
public static class JsonHelper
{
    /// <summary>
    /// Converts a value to JSON. For objects, writes the public properties that aren't obsolete. Lists aren't supported.
    /// </summary>
    public static string ToJsonString(object? value) => value switch
    {
        null => "null",
        true => "true",
        false => "false",
        string text => $"\"{EscapeString(text)}\"",
        Enum enumValue => $"\"{enumValue}\"",
        ValueType number => Convert.ToString(number, CultureInfo.InvariantCulture) ?? "",
        _ => Describe(value),
    };

    /// <summary>Escapes a text for use in a JSON string.</summary>
    public static string EscapeString(string text)
    {
        var result = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (NeedsEscape(text, i))
            {
                Escape(result, text[i]);
            }
            else
            {
                result.Append(text[i]);
            }
        }

        return result.ToString();
    }

    private static string Describe(object value)
    {
        var properties = value.GetType().GetProperties()
            .Where(static property => property.GetCustomAttribute<ObsoleteAttribute>() is null)
            .Select(property => $" \"{property.Name}\": {ToJsonString(property.GetValue(value))}");
        return $"{{{string.Join(',', properties)} }}";
    }

    private static bool NeedsEscape(string text, int index) => text[index] switch
    {
        < ' ' or '"' or '\\' or '\u2028' or '\u2029' => true,
        '/' => index > 0 && text[index - 1] == '<',
        var character when char.IsLowSurrogate(character) => index == 0 || !char.IsHighSurrogate(text[index - 1]),
        var character when char.IsHighSurrogate(character) => index + 1 == text.Length || !char.IsLowSurrogate(text[index + 1]),
        _ => false,
    };

    private static void Escape(StringBuilder result, char character)
    {
        result.Append('\\');
        if ("\b\t\n\f\r\"/\\".IndexOf(character) is >= 0 and var index)
        {
            result.Append("btnfr\"/\\"[index]);
        }
        else
        {
            result.Append(CultureInfo.InvariantCulture, $"u{(int)character:x4}");
        }
    }
}
