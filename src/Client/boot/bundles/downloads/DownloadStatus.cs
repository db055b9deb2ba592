namespace vorpack;

public enum DownloadStatus
{
    Success = 0,
    Progressing = 1,

    /// <summary>Waiting in the queue, or paused.</summary>
    Wait = 2,
    Failed = 3,
    Canceled = 4,
}
