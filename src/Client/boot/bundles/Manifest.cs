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
}
