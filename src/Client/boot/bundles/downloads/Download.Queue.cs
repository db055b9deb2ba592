using FleetEngine;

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

        var download = new Download(info) { completed = completed, running = known?.running ?? Task.CompletedTask };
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
        download._status = DownloadStatus.Wait;
        download._retryTimes = 0;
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

        while (Prepared.Count > 0 && Progressing.Count < MaxDownloads)
        {
            var next = Prepared[0];
            Prepared.RemoveAt(0);
            Progressing.Add(next);
            next.Start();
        }

        if (Progressing.Count == 0)
        {
            EndBatch();
            return;
        }

        for (var i = 0; i < Progressing.Count; i++)
        {
            var download = Progressing[i];
            if (download.updated is { } updated)
            {
                EngineHost.Guard(() => updated(download));
            }

            if (download.isDone)
            {
                Progressing.RemoveAt(i--);
                Complete(download);
            }
        }

        Measure();
    }

    /// <summary>Gives up all downloads and lets go of their files.</summary>
    public static void ClearAllDownloads()
    {
        Task[] ending = [.. Progressing.Select(static download => download.running)];
        Progressing.ForEach(static download => download.Cancel());
        Prepared.Clear();
        Progressing.Clear();
        Cache.Clear();
        Errors.Clear();
        Task.WaitAll(ending, TimeSpan.FromSeconds(2));
    }

    private static void Enqueue(Download download)
    {
        Prepared.Add(download);
        Cache[download.info.url] = download;
    }

    /// <summary>Holds all or lets them go on; true while they are held.</summary>
    private static bool FollowPause()
    {
        if (IsDownloadPause == (downloadingStatus == EDownloadingStatus.Pause))
        {
            return IsDownloadPause;
        }

        Logger.I(IsDownloadPause ? "download pause " : "download resume ");
        TotalBandwidth = 0;
        downloadingStatus = IsDownloadPause ? EDownloadingStatus.Pause : EDownloadingStatus.Downloading;
        Progressing.ForEach(IsDownloadPause
            ? static download => download.Pause()
            : static download => download.UnPause());
        return IsDownloadPause;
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
        (TotalBandwidth, _lastTotalDownloadedBytes, _lastSampleTime) = (0, 0, Clock.RealNow);
        if (Errors.Count > 0 && IsCanErrorRetry())
        {
            Errors.ForEach(Retry);
            Errors.Clear();
        }
    }

    private static void Measure()
    {
        if (Clock.RealNow - _lastSampleTime >= 1)
        {
            var total = Cache.Values.Sum(static download => Interlocked.Read(ref download.received));
            TotalBandwidth = total - _lastTotalDownloadedBytes;
            (_lastTotalDownloadedBytes, _lastSampleTime) = (total, Clock.RealNow);
        }
    }
}
