namespace vorpack;

/// <summary>State of all downloads together.</summary>
public enum EDownloadingStatus
{
    None = 0,
    Pause = 1,
    Downloading = 2,
}
