/*
 * Serialises a message, parses the JSON into a node tree, drops the members listed in secrets and
 * writes the rest as text.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orv;

/// <summary>Converts messages to JSON for logs and errors, without passwords and keys.</summary>
public static class MessageText
{
    private static readonly string[] secrets = ["Password", "Key"];

    private static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Of(object message)
    {
        var text = JsonHelper.ToJson(message);
        if (JsonNode.Parse(text) is not JsonObject members)
        {
            return text;
        }

        foreach (var secret in secrets)
        {
            // Remove does nothing if the message has no such member, so messages of different
            // types can share this loop.
            members.Remove(secret);
        }

        return members.ToJsonString(options);
    }
}
