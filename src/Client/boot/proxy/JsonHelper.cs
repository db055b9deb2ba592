using System.Globalization;
using System.Reflection;
using System.Text;

namespace FleetClient;

/// <summary>
/// Writes small JSON texts. Records of the login proxy go through <see cref="Orv.JsonHelper"/>, which also reads.
/// </summary>
public static class JsonHelper
{
    /// <summary>
    /// The JSON text of a value. Of an object it takes the public properties that are not obsolete; lists are not
    /// supported.
    /// </summary>
    public static string ToJsonString(object? value) => value switch
    {
        null => "null",
        true => "true",
        false => "false",
        string text => $"\"{EscapeString(text)}\"",
        Enum name => $"\"{name}\"",
        ValueType number => Convert.ToString(number, CultureInfo.InvariantCulture) ?? "",
        _ => Describe(value),
    };

    /// <summary>The text as it stands between the quotes of a JSON text.</summary>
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

    private static string Describe(object thing)
    {
        var properties = thing.GetType().GetProperties()
            .Where(static property => property.GetCustomAttribute<ObsoleteAttribute>() is null)
            .Select(property => $" \"{property.Name}\": {ToJsonString(property.GetValue(thing))}");
        return $"{{{string.Join(',', properties)} }}";
    }

    private static bool NeedsEscape(string text, int at) => text[at] switch
    {
        < ' ' or '"' or '\\' or '\u2028' or '\u2029' => true,
        '/' => at > 0 && text[at - 1] == '<',
        var mark when char.IsLowSurrogate(mark) => at == 0 || !char.IsHighSurrogate(text[at - 1]),
        var mark when char.IsHighSurrogate(mark) => at + 1 == text.Length || !char.IsLowSurrogate(text[at + 1]),
        _ => false,
    };

    private static void Escape(StringBuilder result, char mark)
    {
        result.Append('\\');
        if ("\b\t\n\f\r\"/\\".IndexOf(mark) is >= 0 and var known)
        {
            result.Append("btnfr\"/\\"[known]);
        }
        else
        {
            result.Append(CultureInfo.InvariantCulture, $"u{(int)mark:x4}");
        }
    }
}
