namespace vorpack;

/// <summary>Finds missing content files and calculates their total size.</summary>
public sealed class GetDownloadSize : Operation
{
    private readonly Queue<ManifestBundle> bundles;
    private readonly HashSet<string> addedBundles = [];

    public GetDownloadSize(IEnumerable<ManifestBundle> bundles) => this.bundles = new Queue<ManifestBundle>(bundles);

    /// <summary>Missing or corrupt files, to be downloaded.</summary>
    public List<DownloadInfo> changes { get; } = [];

    /// <summary>Bytes to download, without the parts that already exist.</summary>
    public long downloadSize { get; private set; }

    /// <summary>Total size of all checked files in bytes, whether they exist or not.</summary>
    public long totalSize { get; private set; }

    public override void Start()
    {
        base.Start();
        if (Versions.OfflineMode || bundles.Count == 0)
        {
            Finish();
        }
    }

    /// <summary>Starts to download the missing files.</summary>
    public DownloadFiles DownloadAsync() => Versions.DownloadAsync(changes);

    protected override void Update()
    {
        while (bundles.TryDequeue(out var bundle))
        {
            CheckBundle(bundle);
            if (Updater.busy)
            {
                return;
            }
        }

        Finish();
    }

    private void CheckBundle(ManifestBundle bundle)
    {
        totalSize += bundle.size;
        if (!Versions.IsDownloaded(bundle, checkStreamingAssets: true) && addedBundles.Add(bundle.nameWithAppendHash))
        {
            var info = Versions.GetDownloadInfo(bundle);
            changes.Add(info);

            // A file of the right size that still counts as missing is corrupt, and must be downloaded completely.
            downloadSize += info.downloadSize is > 0 and var remaining ? remaining : bundle.size;
        }
    }
}
