namespace vorpack;

/// <summary>Downloads a group of files in parallel and retries failed ones.</summary>
public sealed class DownloadFiles : Operation
{
    private readonly DownloadFilesHandler handler = new();

    /// <summary>Raised every frame until the operation is done.</summary>
    public Action<DownloadFiles>? updated;

    public List<DownloadInfo> files { get; init; } = [];

    public long totalSize { get; internal set; }

    public long downloadedBytes { get; internal set; }

    public override void Start()
    {
        base.Start();
        handler.Start(this);
    }

    /// <summary>Resumes after a failure with the files that are still missing.</summary>
    public void Retry()
    {
        status = OperationStatus.Processing;
        handler.Retry(this);
        Process(this);
    }

    public void Stop()
    {
        handler.Cancel(this);
        Cancel();
    }

    protected override void Update() => handler.Update(this);

    internal void UpdateProgress(long bytes)
    {
        downloadedBytes = bytes;
        progress = totalSize > 0 ? (float)bytes / totalSize : 0f;
        Callbacks.Raise(updated, this);
    }

    internal void End(string? errorMessage = null) => Finish(errorMessage);
}
