namespace vorpack;

/// <summary>What all downloads together do.</summary>
public enum EDownloadingStatus
{
    None = 0,
    Pause = 1,
    Downloading = 2,
}
