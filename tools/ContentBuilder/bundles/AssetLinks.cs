/*
 * Lists which assets an asset refers to, by parsing it as JSON and walking all values recursively.
 * Find filters by file extension first, then keeps the distinct strings that begin with "Assets/";
 * whether the target exists isn't checked here.
 */
using System.Text.Json;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>A reference from one asset to another, as asset paths.</summary>
internal sealed record AssetLink(string From, string To);

/// <summary>Finds the references in an asset: every JSON string that is an asset path.</summary>
internal static class AssetLinks
{
    /// <summary>
    /// Without these options, a comment or trailing comma in an asset would make Parse throw.
    /// </summary>
    private static readonly JsonDocumentOptions options =
        new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private static readonly string[] extensions = 
        [AssetExtensions.Template, AssetExtensions.Scene, AssetExtensions.Material, AssetExtensions.Data, AssetExtensions.Video];

    public static IEnumerable<AssetLink> Find(string assetPath, byte[] content)
    {
        if (!extensions.Contains(Path.GetExtension(assetPath)))
        {
            return [];
        }

        using var document = JsonDocument.Parse(content, options);
        // The collection expression reads all strings before the document is disposed; a lazy
        // query would access it too late.
        return
        [
            .. from text in FindStrings(document.RootElement).Distinct()
               where text.StartsWith("Assets/")
               select new AssetLink(assetPath, text),
        ];
    }

    /// <summary>
    /// Property names are ignored, and numbers, booleans and null yield nothing.
    /// </summary>
    private static IEnumerable<string> FindStrings(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.String => [element.GetString()!],
        JsonValueKind.Array => element.EnumerateArray().SelectMany(FindStrings),
        JsonValueKind.Object => element.EnumerateObject().SelectMany(static property => FindStrings(property.Value)),
        _ => [],
    };
}
