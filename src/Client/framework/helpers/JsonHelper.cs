using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>Converts objects to and from JSON. Includes their public fields and properties.</summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        ReferenceHandler = ReferenceHandler.IgnoreCycles,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new VectorJson(), new PlaneVectorJson() },
    };

    public static string ToJson(object value) => JsonSerializer.Serialize(value, value.GetType(), options);

    public static object? FromJson(Type type, string json) => JsonSerializer.Deserialize(json, type, options);

    public static T? FromJson<T>(string json) => JsonSerializer.Deserialize<T>(json, options);

    /// <summary>Prepares the conversion of these types in advance, because their first use is slow. Thread-safe.</summary>
    public static void Prepare(params IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            FromJson(type, "null");
        }
    }
}
