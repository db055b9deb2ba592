namespace vorpack;

/// <summary>Queries over all manifests.</summary>
public static partial class Versions
{
    public static bool Contains(string path) => Manifests.Exists(manifest => manifest.Contains(path));

    /// <summary>
    /// Finds a bundle by its name or by the path of an asset in it, in the first manifest that contains it.
    /// </summary>
    public static ManifestBundle? GetBundle(string bundle) => Find(bundle)?.GetBundle(bundle);

    /// <summary>
    /// Finds the bundle of an asset and its dependencies. Returns false if no manifest contains the asset.
    /// </summary>
    public static bool GetDependencies(string path, out ManifestBundle? main, out ManifestBundle[] deps)
    {
        var manifest = Find(path);
        main = manifest?.GetBundle(path);
        deps = main is null ? [] : manifest!.GetDependencies(main);
        return main is not null;
    }

    /// <summary>Returns true for a file that is stored without a bundle.</summary>
    public static bool IsRawAsset(string path) => GetBundle(path)?.isRaw == true;

    /// <summary>Returns true if the bundle file is shipped with the application.</summary>
    public static bool IsStreamingAsset(string name) => StreamingAssets.ContainsKey(name);

    public static AssetLocation? GetAssetLocation(string name) => StreamingAssets.GetValueOrDefault(name);

    /// <summary>Paths of all assets in a folder, without duplicates.</summary>
    /// <param name="recursion">True to include subfolders.</param>
    public static string[] GetAssetsWithDirectory(string dir, bool recursion) =>
        [.. Manifests.SelectMany(manifest => manifest.GetAssetsWithDirectory(dir, recursion)).Distinct()];

    /// <summary>Returns the position in bytes at which a bundle begins in its file.</summary>
    /// <param name="path">Path of the bundle file.</param>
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
