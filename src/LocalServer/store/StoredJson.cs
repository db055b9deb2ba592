/*
 * Converts values to JSON and back with one shared set of options, and splits JSON objects into
 * their members. Write and Read use the options, with TextConverter for strings and OmitEmptyLists
 * for collections. ReadMembers works without them and returns raw text, which Store and
 * ServerContent keep until a caller asks for a typed value through Read.
 */
using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace FleetClient.LocalServer;

/// <summary>Serialises values as compact, readable JSON. Members that are 0, empty or null are left out.</summary>
internal static class StoredJson
{
    /// <summary>
    /// A member that was left out keeps its type's initial value when read, so only members that
    /// start as 0, null or empty survive the round trip in every case.
    /// </summary>
    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        Converters = { new TextConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { OmitEmptyLists } },
    };

    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), options);

    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, options);

    /// <summary>Returns the members of an object with their JSON.</summary>
    public static IEnumerable<(string Name, string Json)> ReadMembers(ReadOnlyMemory<byte> json)
    {
        using var document = JsonDocument.Parse(
            json, new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        var members = document.RootElement.EnumerateObject();
        // The list is filled before the document is disposed; a lazy query would read from it too
        // late. Duplicate names are all returned, in file order.
        return [.. members.Select(static member => (member.Name, member.Value.GetRawText()))];
    }

    /// <summary>Reads texts that are given in both languages, as in the tables: { "zh": "欢迎", "en": "Welcome" }.</summary>
    private sealed class TextConverter : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
            {
                return reader.GetString();
            }

            // Consumes the whole object up to its closing brace, as the serializer demands of a
            // converter. Both languages must be present, or GetProperty throws.
            using var translations = JsonDocument.ParseValue(ref reader);
            return PlayerLanguage.CombineLanguages(
                translations.RootElement.GetProperty("zh").GetString()!, translations.RootElement.GetProperty("en").GetString()!);
        }

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value);
    }

    private static void OmitEmptyLists(JsonTypeInfo type)
    {
        foreach (var member in type.Properties.Where(static member => member.PropertyType.IsGenericType))
        {
            // The ignore condition in the options doesn't cover empty collections, which aren't
            // null. Arrays aren't generic types, so an empty one is still written as [].
            member.ShouldSerialize = static (_, value) => value is not null and not ICollection { Count: 0 };
        }
    }
}
