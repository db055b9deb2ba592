using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>The Lua module "rapidjson": converts between JSON text and Lua tables.</summary>
[Scripted]
public static class RapidJson
{
    private static readonly JsonSerializerOptions options = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Represents JSON null, because Lua tables can't contain nil.</summary>
    public static readonly object @null = new();

    public static string encode(JsonNode? value) => value?.ToJsonString(options) ?? "null";

    /// <summary>Converts JSON text to Lua tables and values.</summary>
    /// <exception cref="JsonException">The text isn't valid JSON.</exception>
    public static JsonNode? decode(string text) => JsonNode.Parse(text);
}
