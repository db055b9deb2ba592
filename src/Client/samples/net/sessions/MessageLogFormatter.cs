/*
 * Turns a message into JSON, parses that again and removes the members named in secretMembers
 * before writing it out. OpcodeHelper and Session use the result in log entries and error texts.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orv;

/// <summary>Converts messages to JSON for logs and errors, without passwords and keys.</summary>
public static class MessageLogFormatter
{
    private static readonly string[] secretMembers = ["Password", "Key"];

    private static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string ToLogText(object message)
    {
        var json = JsonHelper.ToJson(message);
        // JSON that isn't an object has no named members to remove.
        if (JsonNode.Parse(json) is not JsonObject members)
        {
            return json;
        }

        foreach (var secretMember in secretMembers)
        {
            members.Remove(secretMember);
        }

        return members.ToJsonString(options);
    }
}
