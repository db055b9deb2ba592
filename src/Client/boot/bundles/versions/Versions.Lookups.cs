namespace vorpack;

/// <summary>What the manifests say about assets and bundles.</summary>
public static partial class Versions
{
    public static bool Contains(string path) => Manifests.Exists(manifest => manifest.Contains(path));

    /// <summary>A bundle by its name or by the path of an asset in it, from the first manifest that has it.</summary>
    public static ManifestBundle? GetBundle(string bundle) => Find(bundle)?.GetBundle(bundle);

    /// <summary>The bundle of an asset and all others that it needs; false when nobody lists the asset.</summary>
    public static bool GetDependencies(string path, out ManifestBundle? main, out ManifestBundle[] deps)
    {
        var manifest = Find(path);
        main = manifest?.GetBundle(path);
        deps = main is null ? [] : manifest!.GetDependencies(main);
        return main is not null;
    }

    /// <summary>Whether the path is that of a file which is stored as it is.</summary>
    public static bool IsRawAsset(string path) => GetBundle(path)?.isRaw == true;

    /// <summary>Whether a bundle ships with the application, by the name of its file.</summary>
    public static bool IsStreamingAsset(string name) => StreamingAssets.ContainsKey(name);

    public static AssetLocation? GetAssetLocation(string name) => StreamingAssets.GetValueOrDefault(name);

    /// <summary>The paths of all assets in a folder, each once.</summary>
    /// <param name="recursion">Whether those in the folders below it count.</param>
    public static string[] GetAssetsWithDirectory(string dir, bool recursion) =>
        [.. Manifests.SelectMany(manifest => manifest.GetAssetsWithDirectory(dir, recursion)).Distinct()];

    /// <summary>Where in its file a bundle begins.</summary>
    /// <param name="path">The file to be opened.</param>
    public static ulong GetOffset(ManifestBundle record, string path)
    {
        if (!EncryptionEnabled)
        {
            return 0;
        }

        if (GetAssetLocation(record.nameWithAppendHash) is { } location)
        {
            return location.offset;
        }

        if (record.offset == 0 && File.Exists(path))
        {
            using var file = File.OpenRead(path);
            record.offset = BundleHeader.Read(file) is null ? 0UL : BundleHeader.Length;
        }

        return record.offset;
    }

    private static Manifest? Find(string path) => Manifests.Find(manifest => manifest.Contains(path));
}
