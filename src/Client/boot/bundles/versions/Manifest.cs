using System.Text.Json;
using System.Text.Json.Serialization;
using Orv;

namespace vorpack;

/// <summary>Contents of one content group: which asset is in which bundle, and the dependencies of each bundle.</summary>
public sealed class Manifest
{
    public string bundleExtension = "";

    public int version;

    /// <summary>Optional file that contains all bundles of the group.</summary>
    public BuildVersion? binaryVersion;

    public List<string> dirs = [];

    public List<ManifestAsset> assets = [];

    public List<ManifestBundle> bundles = [];

    private ManifestIndex index = ManifestIndex.Empty;

    /// <summary>Returns an alias for an asset path, or null for none. Null by default.</summary>
    public static Func<string, string?>? customLoader { get; set; }

    /// <summary>Name of the content group that the manifest describes.</summary>
    [JsonIgnore]
    public string name { get; private set; } = "";

    [JsonIgnore]
    public string nameWithAppendHash { get; private set; } = "";

    /// <summary>Reads the manifest file of a content group.</summary>
    /// <exception cref="InvalidDataException">The file is corrupt or refers to files outside its folder.</exception>
    public static Manifest Read(string path, BuildVersion version)
    {
        try
        {
            var manifest = JsonHelper.FromJson<Manifest>(File.ReadAllText(path))!;
            (manifest.name, manifest.nameWithAppendHash) = (version.name, version.file);
            manifest.OnLoad();
            return manifest;
        }
        catch (Exception error) when (error is JsonException or ArgumentException or NullReferenceException)
        {
            throw new InvalidDataException($"{version.file} is not a valid manifest: {error.Message}", error);
        }
    }

    /// <summary>Returns true if the manifest contains a bundle with this name or an asset with this path.</summary>
    public bool Contains(string path) => index.nameWithBundles.ContainsKey(path);

    /// <summary>Finds a bundle by its name or by the path of an asset in it. Null if the manifest contains neither.</summary>
    public ManifestBundle? GetBundle(string bundleOrPath) => index.nameWithBundles.GetValueOrDefault(bundleOrPath);

    public ManifestBundle[] GetDependencies(ManifestBundle bundle) => Array.ConvertAll(bundle.deps, i => bundles[i]);

    /// <summary>Paths of the assets in a folder.</summary>
    /// <param name="isRecursive">True to include subfolders.</param>
    public IEnumerable<string> GetAssetsWithDirectory(string folderPath, bool isRecursive) =>
        from folder in index.directoryWithAssets
        where folder.Key == folderPath || (isRecursive && folder.Key.StartsWith(folderPath + "/"))
        from asset in folder
        select asset.path;

    public bool GetActualPath(string alias, out string path) => index.aliasWithAssets.TryGetValue(alias, out path!);

    /// <summary>Replaces the content by that of a newer manifest, so that existing references stay valid.</summary>
    internal void CopyFrom(Manifest newManifest)
    {
        (bundleExtension, version, binaryVersion) = (newManifest.bundleExtension, newManifest.version, newManifest.binaryVersion);
        (dirs, assets, bundles, index) = (newManifest.dirs, newManifest.assets, newManifest.bundles, newManifest.index);
        nameWithAppendHash = newManifest.nameWithAppendHash;
    }

    private void OnLoad()
    {
        if (binaryVersion is { size: 0 } or { file: "" })
        {
            binaryVersion = null;
        }

        index = ManifestIndex.Create(this);
    }
}
