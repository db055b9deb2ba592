/*
 * Converts the group, track and action lists of a timeline to and from an object with "$rlength"
 * and "$rcontent". The factory picks a ListConverter by element type, and that converter passes
 * each element back to the serializer as XPlayDirectableData. Nested lists therefore come through
 * this factory again, down to the actions.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>JSON converter for lists in timelines, which are stored as an object with their length and elements.</summary>
internal sealed class TimelineListJson : JsonConverterFactory
{
    public override bool CanConvert(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>
    /// Other list types end up with the action converter, so a new element type needs its own
    /// branch.
    /// </summary>
    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        type == typeof(List<XPlayGroupData>) ? new ListConverter<XPlayGroupData>()
        : type == typeof(List<XPlayTrackData>) ? new ListConverter<XPlayTrackData>()
        : new ListConverter<XPlayActionData>();

    private sealed class ListConverter<T> : JsonConverter<List<T>>
        where T : XPlayDirectableData
    {
        /// <summary>
        /// Makes the serializer pass a JSON null to Read, which rejects it, instead of setting the
        /// list to null.
        /// </summary>
        public override bool HandleNull => true;

        public override List<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
            {
                throw new JsonException($"Expected a list of {typeof(T).Name}.");
            }

            var list = new List<T>();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var isContent = reader.ValueTextEquals("$rcontent");
                reader.Read();
                if (!isContent)
                {
                    // Passes over the value of other properties, nested ones included. The stored
                    // length is among them, so the elements alone determine the count.
                    reader.Skip();
                    continue;
                }

                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                {
                    // A null element or one of another class fails the cast and throws.
                    list.Add(JsonSerializer.Deserialize<XPlayDirectableData>(ref reader, options) as T
                        ?? throw new JsonException($"The list may contain only {typeof(T).Name}."));
                }
            }

            return list;
        }

        public override void Write(Utf8JsonWriter writer, List<T> value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            writer.WriteNumber("$rlength", value.Count);
            writer.WriteStartArray("$rcontent");
            foreach (var timeline in value)
            {
                // The base class carries the type attributes, so serializing as T would omit the
                // class name that Read needs.
                JsonSerializer.Serialize<XPlayDirectableData>(writer, timeline, options);
            }

            writer.WriteEndArray();
            writer.WriteEndObject();
        }
    }
}
