using FleetEngine;

namespace vorpack;

/// <summary>
/// Downloads a file in the background, resumes partial downloads and verifies the result. Use it on the main thread only,
/// except for the byte counts.
/// </summary>
public sealed partial class Download : IWait
{
    private readonly Lock stateLock = new();
    private volatile DownloadStatus state = DownloadStatus.Wait;
    private CancellationTokenSource cancellation = new();
    private int retryTimes;
    private long bytesOnDisk;

    /// <summary>Raised once when the download ends, whether it succeeded, failed or was cancelled.</summary>
    public Action<Download>? completed;

    /// <summary>Raised every frame while the download is running.</summary>
    public Action<Download>? updated;

    private Download(DownloadInfo info)
    {
        this.info = info;
        bytesOnDisk = info.ResumableBytes;
    }

    public DownloadInfo info { get; }

    public DownloadStatus status => state;

    /// <summary>Message of the last error; empty if there was none.</summary>
    public string error { get; private set; } = "";

    /// <summary>True to retry automatically, up to <see cref="MaxRetryTimes"/> times.</summary>
    public bool retryEnabled { get; set; } = true;

    /// <summary>Bytes of the file on disk, including those of earlier sessions.</summary>
    public long downloadedBytes => Interlocked.Read(ref bytesOnDisk);

    public float progress => info.size > 0 ? (float)downloadedBytes / info.size : 0f;

    public bool isDone => state is DownloadStatus.Success or DownloadStatus.Failed or DownloadStatus.Canceled;

    /// <summary>Starts the transfer, or resumes it after a pause. Waits for an earlier transfer to the same file.</summary>
    public void Start()
    {
        if (state == DownloadStatus.Wait)
        {
            state = DownloadStatus.Progressing;
            cancellation = new CancellationTokenSource();
            var (previousTransfer, token) =
                (transferTasks.GetValueOrDefault(info.savePath, Task.CompletedTask), cancellation.Token);
            transferTasks[info.savePath] = Task.Run(() => RunAsync(previousTransfer, token), CancellationToken.None);
        }
    }

    public void Pause() => Stop(DownloadStatus.Wait);

    public void UnPause() => Start();

    /// <summary>Restarts the transfer from the data on disk.</summary>
    public void Retry()
    {
        Pause();
        state = DownloadStatus.Wait;
        Start();
    }

    public void Cancel() => Stop(DownloadStatus.Canceled, "User Cancel.");

    bool IWait.KeepWaiting() => !isDone;

    /// <summary>
    /// Removes the callback of a user who no longer needs the file. Cancels the download if there are no others.
    /// </summary>
    internal void Unsubscribe(Action<Download> callback)
    {
        completed -= callback;
        if (completed is null)
        {
            Cancel();
        }
    }

    private void Stop(DownloadStatus newStatus, string reason = "")
    {
        lock (stateLock)
        {
            if (!isDone)
            {
                (error, state) = (reason, newStatus);
                cancellation.CancelAsync();
            }
        }
    }
}
