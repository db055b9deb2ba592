using FleetEngine;

namespace vorpack;

/// <summary>Lookup tables of a manifest, built after it was read.</summary>
/// <param name="nameWithBundles">Bundles by name, and by the path of each asset in them.</param>
/// <param name="directoryWithAssets">Assets by folder, without subfolders.</param>
/// <param name="aliasWithAssets">Asset paths by alias.</param>
internal sealed record ManifestIndex(
    Dictionary<string, ManifestBundle> nameWithBundles,
    ILookup<string, ManifestAsset> directoryWithAssets,
    Dictionary<string, string> aliasWithAssets)
{
    public static ManifestIndex Empty { get; } = new([], Array.Empty<ManifestAsset>().ToLookup(static _ => ""), []);

    /// <summary>Creates the index. Also fills in the calculated members of the manifest's bundles and assets.</summary>
    /// <exception cref="ArgumentException">An index or file name is invalid.</exception>
    public static ManifestIndex Create(Manifest manifest)
    {
        var bundles = new Dictionary<string, ManifestBundle>(manifest.bundles.Count + manifest.assets.Count);
        foreach (var bundle in manifest.bundles)
        {
            bundle.nameWithAppendHash = bundle.GetFileName(manifest.bundleExtension);
            if (!ContentName.IsSafe(bundle.nameWithAppendHash)
                || bundle.deps.Any(i => i < 0 || i >= manifest.bundles.Count))
            {
                throw new ArgumentException($"the bundle '{bundle.name}' has an invalid file name or dependency");
            }

            bundles[bundle.name] = bundle;
        }

        var aliases = new Dictionary<string, string>();
        foreach (var asset in manifest.assets)
        {
            var bundle = manifest.bundles[asset.bundle];
            asset.path = $"{manifest.dirs[asset.dir]}/{asset.name}";
            bundle.assets.Add(asset.path);
            bundles[asset.path] = bundle;
            if (Manifest.customLoader?.Invoke(asset.path) is { } alias)
            {
                aliases[alias] = asset.path;
            }
        }

        return new ManifestIndex(bundles, manifest.assets.ToLookup(asset => manifest.dirs[asset.dir]), aliases);
    }
}
