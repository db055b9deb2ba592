/*
 * Converts through the private Parts record, whose parameter names become the JSON keys, so
 * renaming them changes the format. Passing on the options keeps their number handling, for
 * example for NaN.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>Serialises 2D vectors as JSON objects with x and y.</summary>
internal sealed class PlaneVectorJson : JsonConverter<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var (x, y) = JsonSerializer.Deserialize<Parts>(ref reader, options);
        return new Vector2(x, y);
    }

    public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new Parts(value.X, value.Y), options);

    private readonly record struct Parts(float x, float y);
}
