namespace vorpack;

/// <summary>The file "versions.json": one version of the whole content.</summary>
public sealed class BuildVersions
{
    /// <summary>When it was built; the larger one is newer.</summary>
    public long timestamp;

    /// <summary>Bundle files begin with a <see cref="BundleHeader"/>.</summary>
    public bool encryptionEnabled;

    /// <summary>The bundles of the application are packed into one file.</summary>
    public bool binaryEnabled;

    public bool offlineMode;

    public bool autoUpdate = true;

    /// <summary>The bundles that ship with the application.</summary>
    public List<AssetLocation> streamingAssets = [];

    public List<BuildVersion> data = [];
}
