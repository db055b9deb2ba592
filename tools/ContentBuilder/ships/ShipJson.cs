using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient.ContentBuilder;

/// <summary>Writes vectors to JSON, rounded to two decimals.</summary>
internal static class ShipJson
{
    /// <summary>As an array, for templates.</summary>
    public static JsonArray ToArray(Vector3 value) => [Round(value.X), Round(value.Y), Round(value.Z)];

    /// <summary>As an object with x, y and z, for role files.</summary>
    public static JsonObject ToObject(Vector3 value) =>
        new() { ["x"] = Round(value.X), ["y"] = Round(value.Y), ["z"] = Round(value.Z) };

    /// <summary>A section of a source file as written, so that omitted values keep the engine's defaults.</summary>
    public static JsonNode? CopySection(byte[] source, string name) => JsonNode.Parse(
        source, null, new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip })
        ?[name]?.DeepClone();

    private static double Round(float value) => Math.Round(value, 2);
}
