namespace vorpack;

/// <summary>The way in which the files of a batch are fetched.</summary>
public interface IDownloadFilesHandler
{
    void Start(DownloadFiles op);

    void Update(DownloadFiles op);

    /// <summary>Has the files that failed fetched again.</summary>
    void Retry(DownloadFiles op);

    void Cancel(DownloadFiles op);
}
