namespace vorpack;

/// <summary>Queries over all manifests.</summary>
public static partial class Versions
{
    public static bool Contains(string path) => Manifests.Exists(manifest => manifest.Contains(path));

    /// <summary>
    /// Finds a bundle by its name or by the path of an asset in it, in the first manifest that contains it.
    /// </summary>
    public static ManifestBundle? GetBundle(string bundleOrPath) => Find(bundleOrPath)?.GetBundle(bundleOrPath);

    /// <summary>
    /// Finds the bundle of an asset and its dependencies. Returns false if no manifest contains the asset.
    /// </summary>
    public static bool GetDependencies(string path, out ManifestBundle? mainBundle, out ManifestBundle[] dependencies)
    {
        var manifest = Find(path);
        mainBundle = manifest?.GetBundle(path);
        dependencies = mainBundle is null ? [] : manifest!.GetDependencies(mainBundle);
        return mainBundle is not null;
    }

    /// <summary>Returns true for a file that is stored without a bundle.</summary>
    public static bool IsRawAsset(string path) => GetBundle(path)?.isRaw == true;

    /// <summary>Returns true if the bundle file is shipped with the application.</summary>
    public static bool IsStreamingAsset(string name) => StreamingAssets.ContainsKey(name);

    public static AssetLocation? GetAssetLocation(string name) => StreamingAssets.GetValueOrDefault(name);

    /// <summary>Paths of all assets in a folder, without duplicates.</summary>
    /// <param name="isRecursive">True to include subfolders.</param>
    public static string[] GetAssetsWithDirectory(string folderPath, bool isRecursive) =>
        [.. Manifests.SelectMany(manifest => manifest.GetAssetsWithDirectory(folderPath, isRecursive)).Distinct()];

    /// <summary>Returns the position in bytes at which a bundle begins in its file.</summary>
    /// <param name="path">Path of the bundle file.</param>
    public static ulong GetOffset(ManifestBundle bundle, string path)
    {
        if (!EncryptionEnabled)
        {
            return 0;
        }

        if (GetAssetLocation(bundle.nameWithAppendHash) is { } location)
        {
            return location.offset;
        }

        if (bundle.offset == 0 && File.Exists(path))
        {
            using var file = File.OpenRead(path);
            bundle.offset = BundleHeader.Read(file) is null ? 0UL : BundleHeader.Length;
        }

        return bundle.offset;
    }

    private static Manifest? Find(string path) => Manifests.Find(manifest => manifest.Contains(path));
}
