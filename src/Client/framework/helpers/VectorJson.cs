/*
 * Maps a vector to the private Parts record and back, so the JSON contains just the three keys
 * named by its parameters.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>Serialises 3D vectors as JSON objects with x, y and z.</summary>
internal sealed class VectorJson : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        // A key that is missing from the JSON leaves its part at 0.
        var (x, y, z) = JsonSerializer.Deserialize<Parts>(ref reader, options);
        return new Vector3(x, y, z);
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new Parts(value.X, value.Y, value.Z), options);

    private readonly record struct Parts(float x, float y, float z);
}
