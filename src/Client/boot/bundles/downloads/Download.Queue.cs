namespace vorpack;

/// <summary>The queue: who waits, who runs, who is told.</summary>
public sealed partial class Download
{
    /// <summary>Fetches a file in the background, or joins those who wait for it already.</summary>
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

    /// <param name="size">0 takes the size that the server tells.</param>
    /// <param name="hash">MD5 of the file; none leaves it unchecked.</param>
    public static Download DownloadAsync(
        string url, string savePath, Action<Download>? completed = null, long size = 0, string? hash = null) =>
        DownloadAsync(new DownloadInfo { url = url, savePath = savePath, size = size, hash = hash }, completed);

    /// <summary>Has one that has ended run again.</summary>
    public static void Retry(Download download)
    {
        download.Pause();
        download.state = DownloadStatus.Wait;
        download.retryTimes = 0;
        Enqueue(download);
    }

    /// <summary>Asks for one more try of all files that failed. The refusal after the last one is told once.</summary>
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

    /// <summary>Once a frame: starts those whose turn it is, and tells of those that have ended.</summary>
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

            // A callback that loads something at once comes through here itself and may have told of it.
            if (download.isDone && Progressing.Remove(download))
            {
                i--;
                Complete(download);
            }
        }

        // Many small files would else wait for frames most of the time.
        StartNext();
        Measure();
    }

    /// <summary>Gives up all downloads, lets go of their files, and is as before the first one.</summary>
    public static void ClearAllDownloads()
    {
        Progressing.ForEach(static download => download.Cancel());
        Prepared.Clear();
        Progressing.Clear();
        Cache.Clear();
        Errors.Clear();
        Task.WaitAll([.. Transfers.Values], TimeSpan.FromSeconds(2));
        Transfers.Clear();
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
        foreach (var (path, transfer) in Transfers)
        {
            if (transfer.IsCompleted)
            {
                Transfers.Remove(path);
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
