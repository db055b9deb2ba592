using FleetEngine;

namespace vorpack;

/// <summary>
/// Downloads the files of a group through the shared queue. Ends when none is running any more. Failed files are retried
/// together after a delay that doubles each time. Retries continue as long as the group makes progress.
/// </summary>
public sealed class DownloadFilesHandler : IDownloadFilesHandler
{
    private readonly List<Download> completedDownloads = [];
    private readonly List<Download> failedDownloads = [];
    private readonly List<Download> activeDownloads = [];
    private double? nextRetryTime;
    private long previousBytes;

    public void Start(DownloadFiles operation)
    {
        operation.totalSize = operation.files.Sum(static file => file.size);
        previousBytes = operation.files.Sum(static file => file.ResumableBytes);
        Fetch(operation.files);
        if (operation.files.Count == 0)
        {
            operation.End();
        }
    }

    public void Update(DownloadFiles operation)
    {
        operation.UpdateProgress(
            activeDownloads.Concat(completedDownloads).Concat(failedDownloads).Sum(static download => download.downloadedBytes));
        if (operation.isDone || activeDownloads.Count > 0)
        {
            return;
        }

        if (failedDownloads.Count > 0 && Device.Reachability != Reachability.None)
        {
            nextRetryTime ??= GetNextRetryTime(operation);
            if (Clock.RealNow < nextRetryTime)
            {
                return;
            }

            Logger.I("error files:{0}, retry", failedDownloads.Count);
            Retry(operation);
        }

        if (activeDownloads.Count > 0)
        {
            return;
        }

        if (failedDownloads.Count == 0)
        {
            Download.curErrorRetryTimes = 0;
        }

        operation.End(failedDownloads.Count > 0 ? "部分文件下载失败。" : null);
    }

    public void Retry(DownloadFiles operation)
    {
        nextRetryTime = null;
        if (Download.IsCanErrorRetry())
        {
            DownloadInfo[] failedFiles = [.. failedDownloads.Select(static download => download.info)];
            failedDownloads.Clear();
            Fetch(failedFiles);
        }
    }

    public void Cancel(DownloadFiles operation)
    {
        foreach (var download in activeDownloads)
        {
            Logger.W("Cancel Download {0}.", download.info.url);
            download.Unsubscribe(Sort);
        }

        // Treat them as missing if the group is resumed later.
        failedDownloads.AddRange(activeDownloads);
        activeDownloads.Clear();
    }

    private double GetNextRetryTime(DownloadFiles operation)
    {
        if (operation.downloadedBytes > previousBytes)
        {
            (previousBytes, Download.curErrorRetryTimes) = (operation.downloadedBytes, 0);
        }

        return Download.curErrorRetryTimes < Download.MaxErrorRetryTimes
            ? Clock.RealNow + Download.RetryDelay.TotalSeconds * (1 << Download.curErrorRetryTimes)
            : Clock.RealNow;
    }

    private void Fetch(IEnumerable<DownloadInfo> files)
    {
        foreach (var file in files)
        {
            var download = Download.DownloadAsync(file, Sort);
            download.retryEnabled = false;
            activeDownloads.Add(download);
        }
    }

    /// <summary>
    /// Sorts an ended download into the successful or failed files. Files cancelled by other code count as failed.
    /// </summary>
    private void Sort(Download download)
    {
        activeDownloads.Remove(download);
        (download.status == DownloadStatus.Success ? completedDownloads : failedDownloads).Add(download);
    }
}
