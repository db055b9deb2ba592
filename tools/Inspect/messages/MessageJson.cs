/*
 * Write and Read use the same serializer options, so the JSON that one prints has the form that
 * the other expects. Read reports malformed input as a UsageException with the parser's message.
 */
using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace FleetClient.Inspect.Messages;

/// <summary>Converts messages to readable JSON: enums by name, bytes as base64, default values omitted.</summary>
public static class MessageJson
{
    /// <summary>
    /// Disallow makes a misspelled member name an error instead of silently ignoring it. Because
    /// default values are omitted, a missing member in the output means null, zero, false or an
    /// empty list.
    /// </summary>
    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { OmitEmptyLists } },
    };

    public static string Write(object message) => JsonSerializer.Serialize(message, options);

    public static object Read(string json, Type message)
    {
        try
        {
            // Deserialize returns null for the JSON text "null", which is valid JSON but no
            // message.
            return JsonSerializer.Deserialize(json, message, options)
                ?? throw new UsageException("Expected a JSON object: {...}.");
        }
        catch (JsonException error)
        {
            throw new UsageException(error.Message);
        }
    }

    private static void OmitEmptyLists(JsonTypeInfo type)
    {
        foreach (var member in type.Properties.Where(member => member.PropertyType.IsGenericType))
        {
            // WhenWritingDefault omits a null list but would write an empty one as []. This check
            // omits both: a count of 0 is left out, a count of 1 is written.
            member.ShouldSerialize = (_, value) => value is ICollection { Count: > 0 };
        }
    }
}
