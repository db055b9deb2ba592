using FleetEngine;

namespace vorpack;

/// <summary>
/// The transfer of one file. It runs in the background, goes on where an earlier one stopped, and checks what it
/// fetched. Callbacks and all members but the counts belong to the main thread.
/// </summary>
public sealed partial class Download : IWait
{
    private readonly Lock gate = new();
    private volatile DownloadStatus state = DownloadStatus.Wait;
    private CancellationTokenSource stop = new();
    private int retryTimes;
    private long fileBytes;

    /// <summary>Told once, when it has ended in whatever way.</summary>
    public Action<Download>? completed;

    /// <summary>Told in every frame while it is running.</summary>
    public Action<Download>? updated;

    private Download(DownloadInfo info)
    {
        this.info = info;
        fileBytes = info.KeptBytes;
    }

    public DownloadInfo info { get; }

    public DownloadStatus status => state;

    /// <summary>What went wrong last.</summary>
    public string error { get; private set; } = "";

    /// <summary>Whether it tries again by itself, up to <see cref="MaxRetryTimes"/> times.</summary>
    public bool retryEnabled { get; set; } = true;

    /// <summary>The bytes of the file that are there, those of earlier times included.</summary>
    public long downloadedBytes => Interlocked.Read(ref fileBytes);

    public float progress => info.size > 0 ? (float)downloadedBytes / info.size : 0f;

    public bool isDone => state is DownloadStatus.Success or DownloadStatus.Failed or DownloadStatus.Canceled;

    /// <summary>Begins, or goes on after a pause. An earlier transfer into the same file is waited for.</summary>
    public void Start()
    {
        if (state == DownloadStatus.Wait)
        {
            state = DownloadStatus.Progressing;
            stop = new CancellationTokenSource();
            var (before, token) = (Transfers.GetValueOrDefault(info.savePath, Task.CompletedTask), stop.Token);
            Transfers[info.savePath] = Task.Run(() => RunAsync(before, token), CancellationToken.None);
        }
    }

    public void Pause() => Stop(DownloadStatus.Wait);

    public void UnPause() => Start();

    /// <summary>Breaks off, if it runs, and goes on with what is there.</summary>
    public void Retry()
    {
        Pause();
        state = DownloadStatus.Wait;
        Start();
    }

    public void Cancel() => Stop(DownloadStatus.Canceled, "User Cancel.");

    bool IWait.Advance() => !isDone;

    /// <summary>Stops waiting for the file. When nobody else does, it is not fetched.</summary>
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
