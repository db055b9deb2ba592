using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>The scripts' module "rapidjson".</summary>
[Scripted]
public static class RapidJson
{
    private static readonly JsonSerializerOptions plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Stands for null, as a table can't hold nil.</summary>
    public static readonly object @null = new();

    public static string encode(JsonNode? value) => value?.ToJsonString(plain) ?? "null";

    /// <exception cref="JsonException">It is no JSON.</exception>
    public static JsonNode? decode(string text) => JsonNode.Parse(text);
}
