using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient.ContentBuilder;

/// <summary>Places and sizes as files hold them, to two digits.</summary>
internal static class ShipJson
{
    /// <summary>For templates.</summary>
    public static JsonArray Numbers(Vector3 value) => [Round(value.X), Round(value.Y), Round(value.Z)];

    /// <summary>For role files.</summary>
    public static JsonObject Named(Vector3 value) =>
        new() { ["x"] = Round(value.X), ["y"] = Round(value.Y), ["z"] = Round(value.Z) };

    /// <summary>A part of a recipe as somebody wrote it: what that leaves out stays with the engine.</summary>
    public static JsonNode? Part(byte[] source, string name) => JsonNode.Parse(
        source, null, new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip })
        ?[name]?.DeepClone();

    private static double Round(float value) => Math.Round(value, 2);
}
