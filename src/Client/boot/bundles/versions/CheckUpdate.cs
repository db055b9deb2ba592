namespace vorpack;

/// <summary>
/// Asks the content server for its version file, and tells which manifests are new. Content is new when it was built
/// after that which ships with the application.
/// </summary>
public sealed class CheckUpdate : Operation
{
    private readonly List<BuildVersion> changes = [];
    private Download? download;
    private string savePath = "";
    private BuildVersions offered = new();

    public required string url { get; init; }

    /// <summary>The MD5 that the version file must have; none for any.</summary>
    public string? hash { get; init; }

    /// <summary>The bytes of the new manifests; 0 when there is nothing to fetch.</summary>
    public long downloadSize { get; private set; }

    private bool IsNewer => offered.timestamp > Versions.Timestamp;

    public override void Start()
    {
        base.Start();
        if (Versions.OfflineMode)
        {
            Finish();
            return;
        }

        savePath = PathManager.GetTemporaryPath($"server.{Versions.Filename}");
        File.Delete(savePath);
        download = Download.DownloadAsync(url, savePath, hash: hash);
        download.retryEnabled = false;
    }

    /// <summary>
    /// Fetches the new manifests, then puts them to use. That it can't do so counts as a failure of the download.
    /// </summary>
    public DownloadFiles DownloadAsync()
    {
        var download = Versions.DownloadAsync(changes.Select(static version =>
            Versions.GetDownloadInfo(version.file, version.hash, version.size, fastVerify: true)));
        download.completed += ApplyWhenDone;
        return download;
    }

    /// <summary>
    /// Puts the server's content in the place of the one in use. As long as a manifest is missing or damaged all stays
    /// as it is.
    /// </summary>
    /// <exception cref="InvalidDataException">A manifest is none.</exception>
    /// <exception cref="IOException">The version file can't be stored.</exception>
    public void ApplyChanges()
    {
        if (!IsNewer || !offered.data.TrueForAll(Versions.Exist))
        {
            return;
        }

        var manifests = offered.data.Where(Versions.Changed).Select(Versions.ReadVersion).ToList();
        var place = Downloader.GetDownloadDataPath(Versions.Filename);
        File.Copy(savePath, $"{place}.new", overwrite: true);
        File.Move($"{place}.new", place, overwrite: true);
        manifests.ForEach(Versions.LoadVersion);
        changes.Clear();
    }

    protected override void Update()
    {
        if (download!.isDone)
        {
            if (download.status == DownloadStatus.Success)
            {
                Compare();
            }

            Finish(download.error);
        }
    }

    private void Compare()
    {
        offered = BuildVersions.Read(savePath);
        if (!IsNewer)
        {
            return;
        }

        changes.AddRange(offered.data.Where(static version => !Versions.Exist(version)));
        downloadSize = changes.Sum(static version => version.size);
        if (changes.Count == 0 && offered.timestamp != Versions.ReadDownloaded().timestamp)
        {
            // All came before, but the application ended too early, or the server went back to that content.
            ApplyChanges();
        }
    }

    /// <summary>After a failure the download may go on, so it is waited for again.</summary>
    private void ApplyWhenDone(Operation download)
    {
        try
        {
            ApplyChanges();
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            ((DownloadFiles)download).End(problem.Message);
        }

        if (download.status == OperationStatus.Failed)
        {
            download.completed += ApplyWhenDone;
        }
    }
}
