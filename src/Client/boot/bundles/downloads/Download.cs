using FleetEngine;

namespace vorpack;

/// <summary>
/// Downloads a file in the background, resumes partial downloads and verifies the result. Use it on the main thread only,
/// except for the byte counts.
/// </summary>
public sealed partial class Download : IWait
{
    private readonly Lock gate = new();
    private volatile DownloadStatus state = DownloadStatus.Wait;
    private CancellationTokenSource stop = new();
    private int retryTimes;
    private long fileBytes;

    /// <summary>Raised once when the download ends, whether it succeeded, failed or was cancelled.</summary>
    public Action<Download>? completed;

    /// <summary>Raised every frame while the download is running.</summary>
    public Action<Download>? updated;

    private Download(DownloadInfo info)
    {
        this.info = info;
        fileBytes = info.KeptBytes;
    }

    public DownloadInfo info { get; }

    public DownloadStatus status => state;

    /// <summary>Message of the last error; empty if there was none.</summary>
    public string error { get; private set; } = "";

    /// <summary>True to retry automatically, up to <see cref="MaxRetryTimes"/> times.</summary>
    public bool retryEnabled { get; set; } = true;

    /// <summary>Bytes of the file on disk, including those of earlier sessions.</summary>
    public long downloadedBytes => Interlocked.Read(ref fileBytes);

    public float progress => info.size > 0 ? (float)downloadedBytes / info.size : 0f;

    public bool isDone => state is DownloadStatus.Success or DownloadStatus.Failed or DownloadStatus.Canceled;

    /// <summary>Starts the transfer, or resumes it after a pause. Waits for an earlier transfer to the same file.</summary>
    public void Start()
    {
        if (state == DownloadStatus.Wait)
        {
            state = DownloadStatus.Progressing;
            stop = new CancellationTokenSource();
            var (before, token) = (transfers.GetValueOrDefault(info.savePath, Task.CompletedTask), stop.Token);
            transfers[info.savePath] = Task.Run(() => RunAsync(before, token), CancellationToken.None);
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
    internal void Leave(Action<Download> callback)
    {
        completed -= callback;
        if (completed is null)
        {
            Cancel();
        }
    }

    private void Stop(DownloadStatus how, string reason = "")
    {
        lock (gate)
        {
            if (!isDone)
            {
                (error, state) = (reason, how);
                stop.CancelAsync();
            }
        }
    }
}
