namespace vorpack;

/// <summary>
/// Downloads the version file of the content server and finds new manifests. The server's content counts as newer if it was
/// built after the content shipped with the application.
/// </summary>
public sealed class CheckUpdate : Operation
{
    private readonly List<BuildVersion> missingManifests = [];
    private Download? download;
    private string savePath = "";
    private BuildVersions serverVersions = new();

    public required string url { get; init; }

    /// <summary>Expected MD5 of the version file. Null skips the check.</summary>
    public string? hash { get; init; }

    /// <summary>Total size of the new manifests in bytes; 0 if there is nothing to download.</summary>
    public long downloadSize { get; private set; }

    private bool IsServerNewer => serverVersions.timestamp > Versions.Timestamp;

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
    /// Downloads the new manifests and applies them. If they can't be applied, the download counts as failed.
    /// </summary>
    public DownloadFiles DownloadAsync()
    {
        var download = Versions.DownloadAsync(missingManifests.Select(static version =>
            Versions.GetDownloadInfo(version.file, version.hash, version.size, fastVerify: true)));
        download.completed += ApplyWhenDone;
        return download;
    }

    /// <summary>Switches to the server's content. Changes nothing while a manifest is missing or corrupt.</summary>
    /// <exception cref="InvalidDataException">A manifest is invalid.</exception>
    /// <exception cref="IOException">The version file can't be saved.</exception>
    public void ApplyChanges()
    {
        if (!IsServerNewer || !serverVersions.data.TrueForAll(Versions.Exist))
        {
            return;
        }

        var manifests = serverVersions.data.Where(Versions.Changed).Select(Versions.ReadManifest).ToList();
        var versionsPath = Downloader.GetDownloadDataPath(Versions.Filename);
        File.Copy(savePath, $"{versionsPath}.new", overwrite: true);
        File.Move($"{versionsPath}.new", versionsPath, overwrite: true);
        manifests.ForEach(Versions.LoadVersion);
        missingManifests.Clear();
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
        serverVersions = BuildVersions.Read(savePath);
        if (!IsServerNewer)
        {
            return;
        }

        missingManifests.AddRange(serverVersions.data.Where(static version => !Versions.Exist(version)));
        downloadSize = missingManifests.Sum(static version => version.size);
        if (missingManifests.Count == 0 && serverVersions.timestamp != Versions.ReadDownloadedVersions().timestamp)
        {
            // All manifests exist already: either the application quit before applying them, or the server went back to
            // that version.
            ApplyChanges();
        }
    }

    /// <summary>
    /// Applies the new content when the download has succeeded. Subscribes again after a failure, because it may be retried.
    /// </summary>
    private void ApplyWhenDone(Operation download)
    {
        try
        {
            ApplyChanges();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            ((DownloadFiles)download).End(exception.Message);
        }

        if (download.status == OperationStatus.Failed)
        {
            download.completed += ApplyWhenDone;
        }
    }
}
