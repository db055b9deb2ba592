using FleetEngine;

namespace vorpack;

/// <summary>
/// Downloads the files of a group through the shared queue. Ends when none is running any more. Failed files are retried
/// together after a delay that doubles each time. Retries continue as long as the group makes progress.
/// </summary>
public sealed class DownloadFilesHandler : IDownloadFilesHandler
{
    private readonly List<Download> downloaded = [];
    private readonly List<Download> errors = [];
    private readonly List<Download> progressing = [];
    private double? nextPass;
    private long most;

    public void Start(DownloadFiles op)
    {
        op.totalSize = op.files.Sum(static file => file.size);
        most = op.files.Sum(static file => file.KeptBytes);
        Fetch(op.files);
        if (op.files.Count == 0)
        {
            op.End();
        }
    }

    public void Update(DownloadFiles op)
    {
        op.Report(progressing.Concat(downloaded).Concat(errors).Sum(static download => download.downloadedBytes));
        if (op.isDone || progressing.Count > 0)
        {
            return;
        }

        if (errors.Count > 0 && Device.Reachability != Reachability.None)
        {
            nextPass ??= PlanNextPass(op);
            if (Clock.RealNow < nextPass)
            {
                return;
            }

            Logger.I("error files:{0}, retry", errors.Count);
            Retry(op);
        }

        if (progressing.Count > 0)
        {
            return;
        }

        if (errors.Count == 0)
        {
            Download.curErrorRetryTimes = 0;
        }

        op.End(errors.Count > 0 ? "部分文件下载失败。" : null);
    }

    public void Retry(DownloadFiles op)
    {
        nextPass = null;
        if (Download.IsCanErrorRetry())
        {
            DownloadInfo[] missing = [.. errors.Select(static download => download.info)];
            errors.Clear();
            Fetch(missing);
        }
    }

    public void Cancel(DownloadFiles op)
    {
        foreach (var download in progressing)
        {
            Logger.W("Cancel Download {0}.", download.info.url);
            download.Leave(Sort);
        }

        // Treat them as missing if the group is resumed later.
        errors.AddRange(progressing);
        progressing.Clear();
    }

    private double PlanNextPass(DownloadFiles op)
    {
        if (op.downloadedBytes > most)
        {
            (most, Download.curErrorRetryTimes) = (op.downloadedBytes, 0);
        }

        return Download.curErrorRetryTimes < Download.MaxErrorRetryTimes
            ? Clock.RealNow + Download.RetryPause.TotalSeconds * (1 << Download.curErrorRetryTimes)
            : Clock.RealNow;
    }

    private void Fetch(IEnumerable<DownloadInfo> files)
    {
        foreach (var file in files)
        {
            var download = Download.DownloadAsync(file, Sort);
            download.retryEnabled = false;
            progressing.Add(download);
        }
    }

    /// <summary>
    /// Sorts an ended download into the successful or failed files. Files cancelled by other code count as failed.
    /// </summary>
    private void Sort(Download download)
    {
        progressing.Remove(download);
        (download.status == DownloadStatus.Success ? downloaded : errors).Add(download);
    }
}
