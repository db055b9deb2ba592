namespace vorpack;

/// <summary>Queue of all downloads: adding, starting, retrying and cancelling.</summary>
public sealed partial class Download
{
    /// <summary>
    /// Downloads a file in the background. If it is already being downloaded, adds the callback to that download.
    /// </summary>
    public static Download DownloadAsync(DownloadInfo info, Action<Download>? completed = null)
    {
        var known = Cache.GetValueOrDefault(info.url);
        if (known is { isDone: false })
        {
            known.completed += completed;
            return known;
        }

        var download = new Download(info) { completed = completed };
        Enqueue(download);
        return download;
    }

    /// <summary>Downloads a URL to a file in the background.</summary>
    /// <param name="size">0 uses the size reported by the server.</param>
    /// <param name="hash">MD5 of the file. Null skips the check.</param>
    public static Download DownloadAsync(
        string url, string savePath, Action<Download>? completed = null, long size = 0, string? hash = null) =>
        DownloadAsync(new DownloadInfo { url = url, savePath = savePath, size = size, hash = hash }, completed);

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
        if (FollowPause())
        {
            return;
        }

        StartNext();
        if (Progressing.Count == 0)
        {
            EndBatch();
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
        StartNext();
        Measure();
    }

    /// <summary>Cancels all downloads, closes their files and resets all state.</summary>
    public static void ClearAllDownloads()
    {
        Progressing.ForEach(static download => download.Cancel());
        Prepared.Clear();
        Progressing.Clear();
        Cache.Clear();
        Errors.Clear();
        Task.WaitAll([.. transfers.Values], TimeSpan.FromSeconds(2));
        transfers.Clear();
        BeginMeasure();
        (Permit4gDownload, IsDownloadPause, downloadingStatus) = (false, false, EDownloadingStatus.None);
        curErrorRetryTimes = 0;
    }

    private static void Enqueue(Download download)
    {
        Prepared.Add(download);
        Cache[download.info.url] = download;
    }

    private static void StartNext()
    {
        while (!IsDownloadPause && Prepared.Count > 0 && Progressing.Count < MaxDownloads)
        {
            var next = Prepared[0];
            Prepared.RemoveAt(0);
            Progressing.Add(next);
            next.Start();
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

        Callbacks.Tell(ref download.completed, download);
    }

    private static void EndBatch()
    {
        if (Cache.Count == 0)
        {
            return;
        }

        Cache.Clear();
        foreach (var (path, transfer) in transfers)
        {
            if (transfer.IsCompleted)
            {
                transfers.Remove(path);
            }
        }

        BeginMeasure();
        if (Errors.Count > 0 && IsCanErrorRetry())
        {
            Errors.ForEach(Retry);
            Errors.Clear();
        }
    }
}
