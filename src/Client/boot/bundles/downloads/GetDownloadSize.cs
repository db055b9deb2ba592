namespace vorpack;

/// <summary>Finds out which files of the content are missing, and how much there is to fetch.</summary>
public sealed class GetDownloadSize : Operation
{
    private readonly Queue<ManifestBundle> bundles;
    private readonly HashSet<string> savedBundles = [];

    public GetDownloadSize(IEnumerable<ManifestBundle> bundles) => this.bundles = new Queue<ManifestBundle>(bundles);

    /// <summary>The missing files.</summary>
    public List<DownloadInfo> changes { get; } = [];

    /// <summary>Bytes to fetch; what is there of unfinished files is not counted.</summary>
    public long downloadSize { get; private set; }

    /// <summary>Bytes of all files that were looked at.</summary>
    public long totalSize { get; private set; }

    public override void Start()
    {
        base.Start();
        if (Versions.OfflineMode || bundles.Count == 0)
        {
            Finish();
        }
    }

    /// <summary>Fetches the missing files.</summary>
    public DownloadFiles DownloadAsync() => Versions.DownloadAsync(changes);

    protected override void Update()
    {
        while (bundles.TryDequeue(out var record))
        {
            Examine(record);
            if (Updater.busy)
            {
                return;
            }
        }

        Finish();
    }

    private void Examine(ManifestBundle record)
    {
        totalSize += record.size;
        if (!Versions.IsDownloaded(record, checkStreamingAssets: true) && savedBundles.Add(record.nameWithAppendHash))
        {
            var info = Versions.GetDownloadInfo(record);
            changes.Add(info);

            // A file of full length that is missing all the same is a wrong one.
            downloadSize += info.downloadSize is > 0 and var left ? left : record.size;
        }
    }
}
