namespace vorpack;

/// <summary>Overall state of the download queue.</summary>
public enum EDownloadingStatus
{
    None = 0,
    Pause = 1,
    Downloading = 2,
}
