/*
 * Makes the client load one given object from a chosen path. The constructor writes a manifest
 * listing that single path, loads it as the current version and then swaps the static asset
 * factory for one that wraps the object. Dispose puts the factory back and clears the versions.
 */
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Bench;

/// <summary>Makes the client load a given object as the asset of a path. Dispose to remove it.</summary>
public sealed class MadeAsset : IDisposable
{
    /// <summary>
    /// Read before the constructor body replaces the factory, so it holds the one to restore.
    /// </summary>
    private readonly Func<string, Type, Asset> creator = Asset.Creator;

    public MadeAsset(string path, SceneObject content, string folder)
    {
        var file = Path.Combine(folder, "made");
        File.WriteAllText(file, $$"""
            {
              "dirs": ["{{Path.GetDirectoryName(path)}}"], "bundles": [{ "name": "made" }],
              "assets": [{ "dir": 0, "name": "{{Path.GetFileName(path)}}" }]
            }
            """);
        Versions.LoadVersion(Manifest.Read(file, new BuildVersion { name = "made", file = "made" }));
        // The handle ignores which path was asked for: each asset created meanwhile yields the
        // same content.
        Asset.Creator = (asked, type) => new Handle(content) { pathOrURL = asked, type = type };
    }

    public void Dispose()
    {
        Asset.Creator = creator;
        Versions.Clear();
    }

    private sealed class Handle(SceneObject content) : Asset
    {
        protected override void OnLoad() => OnLoaded(content);

        protected internal override void LoadImmediate()
        {
        }
    }
}
