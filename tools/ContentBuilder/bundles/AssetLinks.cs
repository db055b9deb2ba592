using System.Text.Json;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>A reference from one asset to another, as asset paths.</summary>
internal sealed record AssetLink(string From, string To);

/// <summary>Finds the references in an asset: every JSON string that is an asset path.</summary>
internal static class AssetLinks
{
    private static readonly JsonDocumentOptions options =
        new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private static readonly string[] endings = 
        [AssetExtensions.Template, AssetExtensions.Scene, AssetExtensions.Material, AssetExtensions.Data, AssetExtensions.Video];

    public static IEnumerable<AssetLink> Find(string assetPath, byte[] content)
    {
        if (!endings.Contains(Path.GetExtension(assetPath)))
        {
            return [];
        }

        using var document = JsonDocument.Parse(content, options);
        return
        [
            .. from text in Texts(document.RootElement).Distinct()
               where text.StartsWith("Assets/")
               select new AssetLink(assetPath, text),
        ];
    }

    private static IEnumerable<string> Texts(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.String => [element.GetString()!],
        JsonValueKind.Array => element.EnumerateArray().SelectMany(Texts),
        JsonValueKind.Object => element.EnumerateObject().SelectMany(static property => Texts(property.Value)),
        _ => [],
    };
}
