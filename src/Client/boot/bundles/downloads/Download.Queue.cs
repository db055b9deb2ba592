namespace vorpack;

/// <summary>Queue of all downloads: adding, starting, retrying and cancelling.</summary>
public sealed partial class Download
{
    /// <summary>
    /// Downloads a file in the background. If it is already being downloaded, adds the callback to that download.
    /// </summary>
    public static Download DownloadAsync(DownloadInfo info, Action<Download>? onCompleted = null)
    {
        var existing = Cache.GetValueOrDefault(info.url);
        if (existing is { isDone: false })
        {
            existing.completed += onCompleted;
            return existing;
        }

        var download = new Download(info) { completed = onCompleted };
        Enqueue(download);
        return download;
    }

    /// <summary>Downloads a URL to a file in the background.</summary>
    /// <param name="size">0 uses the size reported by the server.</param>
    /// <param name="hash">MD5 of the file. Null skips the check.</param>
    public static Download DownloadAsync(
        string url, string savePath, Action<Download>? onCompleted = null, long size = 0, string? hash = null) =>
        DownloadAsync(new DownloadInfo { url = url, savePath = savePath, size = size, hash = hash }, onCompleted);

    /// <summary>Restarts a download that has ended.</summary>
    public static void Retry(Download download)
    {
        download.Pause();
        download.state = DownloadStatus.Wait;
        download.retryTimes = 0;
        Enqueue(download);
    }

    /// <summary>
    /// Returns true if the failed files may be retried once more. When the limit is reached, raises
    /// <see cref="downloadErrorAction"/> once.
    /// </summary>
    public static bool IsCanErrorRetry()
    {
        if (curErrorRetryTimes < MaxErrorRetryTimes)
        {
            curErrorRetryTimes++;
            return true;
        }

        if (curErrorRetryTimes++ == MaxErrorRetryTimes)
        {
            InvokeDownloadError();
        }

        return false;
    }

    public static void InvokeDownloadError()
    {
        Errors.Clear();
        downloadErrorAction?.Invoke();
    }

    /// <summary>Starts queued downloads and raises the events of those that have ended. Runs once per frame.</summary>
    public static void UpdateAll()
    {
        if (UpdatePause())
        {
            return;
        }

        StartQueuedDownloads();
        if (Progressing.Count == 0)
        {
            FinishBatch();
            return;
        }

        for (var i = 0; i < Progressing.Count; i++)
        {
            var download = Progressing[i];
            Callbacks.Raise(download.updated, download);

            // A callback that loads something synchronously calls this method again, which may already have completed the
            // download.
            if (download.isDone && Progressing.Remove(download))
            {
                i--;
                Complete(download);
            }
        }

        // Start the next ones in the same frame; otherwise many small files would mostly wait for frames.
        StartQueuedDownloads();
        UpdateBandwidth();
    }

    /// <summary>Cancels all downloads, closes their files and resets all state.</summary>
    public static void ClearAllDownloads()
    {
        Progressing.ForEach(static download => download.Cancel());
        Prepared.Clear();
        Progressing.Clear();
        Cache.Clear();
        Errors.Clear();
        Task.WaitAll([.. transferTasks.Values], TimeSpan.FromSeconds(2));
        transferTasks.Clear();
        ResetBandwidth();
        (Permit4gDownload, IsDownloadPause, downloadingStatus) = (false, false, EDownloadingStatus.None);
        curErrorRetryTimes = 0;
    }

    private static void Enqueue(Download download)
    {
        Prepared.Add(download);
        Cache[download.info.url] = download;
    }

    private static void StartQueuedDownloads()
    {
        while (!IsDownloadPause && Prepared.Count > 0 && Progressing.Count < MaxDownloads)
        {
            var nextDownload = Prepared[0];
            Prepared.RemoveAt(0);
            Progressing.Add(nextDownload);
            nextDownload.Start();
            downloadingStatus = EDownloadingStatus.Downloading;
        }
    }

    private static void Complete(Download download)
    {
        if (download.status == DownloadStatus.Failed)
        {
            Logger.E("Unable to download {0} with error {1}", download.info.url, download.error);
            if (download.retryEnabled)
            {
                Errors.Add(download);
            }
        }

        Callbacks.RaiseOnce(ref download.completed, download);
    }

    private static void FinishBatch()
    {
        if (Cache.Count == 0)
        {
            return;
        }

        Cache.Clear();
        foreach (var (path, transfer) in transferTasks)
        {
            if (transfer.IsCompleted)
            {
                transferTasks.Remove(path);
            }
        }

        ResetBandwidth();
        if (Errors.Count > 0 && IsCanErrorRetry())
        {
            Errors.ForEach(Retry);
            Errors.Clear();
        }
    }
}
