namespace vorpack;

/// <summary>Strategy for downloading a group of files.</summary>
public interface IDownloadFilesHandler
{
    void Start(DownloadFiles operation);

    void Update(DownloadFiles operation);

    /// <summary>Downloads the failed files again.</summary>
    void Retry(DownloadFiles operation);

    void Cancel(DownloadFiles operation);
}
