using System.Text.Json;
using System.Text.Json.Serialization;
using Orv;

namespace vorpack;

/// <summary>What one content group holds: which asset is in which bundle, and what each bundle needs.</summary>
public sealed class Manifest
{
    public string bundleExtension = "";

    public int version;

    /// <summary>A file with all bundles of the group, if there is one.</summary>
    public BuildVersion? binaryVersion;

    public List<string> dirs = [];

    public List<ManifestAsset> assets = [];

    public List<ManifestBundle> bundles = [];

    private ManifestIndex index = ManifestIndex.Empty;

    /// <summary>Gives an asset a second name by its path; none by default.</summary>
    public static Func<string, string?>? customLoader { get; set; }

    /// <summary>The content group.</summary>
    [JsonIgnore]
    public string name { get; private set; } = "";

    /// <summary>The manifest's own file.</summary>
    [JsonIgnore]
    public string nameWithAppendHash { get; private set; } = "";

    /// <summary>Reads the manifest of a content group from its file.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, or names others outside its own folder.</exception>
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
            throw new InvalidDataException($"{version.file} is no manifest: {error.Message}", error);
        }
    }

    /// <summary>Whether it lists a bundle of this name or an asset of this path.</summary>
    public bool Contains(string path) => index.nameWithBundles.ContainsKey(path);

    /// <summary>A bundle by its own name or by the path of an asset in it.</summary>
    public ManifestBundle? GetBundle(string bundleOrPath) => index.nameWithBundles.GetValueOrDefault(bundleOrPath);

    public ManifestBundle[] GetDependencies(ManifestBundle bundle) => Array.ConvertAll(bundle.deps, i => bundles[i]);

    /// <summary>The paths of the assets in a folder.</summary>
    /// <param name="recursion">Whether those in the folders below it count.</param>
    public IEnumerable<string> GetAssetsWithDirectory(string dir, bool recursion) =>
        from folder in index.directoryWithAssets
        where folder.Key == dir || (recursion && folder.Key.StartsWith(dir + "/"))
        from asset in folder
        select asset.path;

    public bool GetActualPath(string alias, out string path) => index.aliasWithAssets.TryGetValue(alias, out path!);

    /// <summary>Takes over what a newer manifest says, for all who hold this one.</summary>
    internal void CopyFrom(Manifest newer)
    {
        (bundleExtension, version, binaryVersion) = (newer.bundleExtension, newer.version, newer.binaryVersion);
        (dirs, assets, bundles, index) = (newer.dirs, newer.assets, newer.bundles, newer.index);
        nameWithAppendHash = newer.nameWithAppendHash;
    }

    private void OnLoad()
    {
        if (binaryVersion is { size: 0 } or { file: "" })
        {
            binaryVersion = null;
        }

        index = ManifestIndex.Of(this);
    }
}
