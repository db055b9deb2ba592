/*
 * Writes a manifest naming a single path, loads it with Versions.LoadVersion and swaps the static
 * Asset.Creator for one that answers each request with the given object. Both changes reach beyond
 * this instance, so they last until Dispose restores the creator and clears the versions.
 */
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Bench;

/// <summary>Makes the client load a given object as the asset of a path. Dispose to remove it.</summary>
public sealed class TemporaryAsset : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the creator from before
    /// the swap.
    /// </summary>
    private readonly Func<string, Type, Asset> originalCreator = Asset.Creator;

    public TemporaryAsset(string path, SceneObject content, string folder)
    {
        var manifestPath = Path.Combine(folder, "made");
        File.WriteAllText(manifestPath, $$"""
            {
              "dirs": ["{{Path.GetDirectoryName(path)}}"], "bundles": [{ "name": "made" }],
              "assets": [{ "dir": 0, "name": "{{Path.GetFileName(path)}}" }]
            }
            """);
        Versions.LoadVersion(Manifest.Read(manifestPath, new BuildVersion { name = "made", file = "made" }));
        Asset.Creator = (requestedPath, type) => new Handle(content) { pathOrURL = requestedPath, type = type };
    }

    public void Dispose()
    {
        Asset.Creator = originalCreator;
        Versions.Clear();
    }

    private sealed class Handle(SceneObject content) : Asset
    {
        protected override void OnLoad() => OnLoaded(content);

        /// <summary>
        /// Empty because OnLoad already reports the content, which is in memory from the start.
        /// </summary>
        protected internal override void LoadImmediate()
        {
        }
    }
}
