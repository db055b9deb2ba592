namespace vorpack;

/// <summary>Strategy for downloading a group of files.</summary>
public interface IDownloadFilesHandler
{
    void Start(DownloadFiles op);

    void Update(DownloadFiles op);

    /// <summary>Downloads the failed files again.</summary>
    void Retry(DownloadFiles op);

    void Cancel(DownloadFiles op);
}
