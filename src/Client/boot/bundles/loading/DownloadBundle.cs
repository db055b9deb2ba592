using FleetEngine;
using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>A bundle that has to be downloaded before it is opened.</summary>
public class DownloadBundle : Bundle
{
    private Download? download;
    private LoadRequest<EngineBundle>? request;

    /// <summary>
    /// Blocks the main thread until the file is downloaded and opened. Fails immediately if downloads are paused.
    /// </summary>
    protected internal override void LoadImmediate()
    {
        while (!isDone)
        {
            if (request is not null)
            {
                OnOpened(request.Result);
            }
            else if (Download.IsDownloadPause)
            {
                download!.Leave(OnDownloaded);
                Finish($"Downloads are paused, and {info.nameWithAppendHash} is missing.");
            }
            else
            {
                Download.UpdateAll();
                Thread.Sleep(1);
            }
        }
    }

    protected override void OnLoad() => Fetch();

    protected override void OnUpdate()
    {
        if (status != LoadableStatus.Loading)
        {
            return;
        }

        var fetched = download?.progress ?? 1f;
        progress = request is null ? fetched * 0.5f : 0.5f + request.Progress * 0.5f;
        if (request is { IsDone: true })
        {
            OnOpened(request.Result);
        }
    }

    protected override void OnUnused()
    {
        if (download is { isDone: false })
        {
            download.Leave(OnDownloaded);
            Finish("User Cancelled!");
        }
    }

    protected void Fetch()
    {
        request = null;
        download = Download.DownloadAsync(Versions.GetDownloadInfo(info), OnDownloaded);
    }

    protected void Open(string path) => request = OpenAsync(path);

    /// <summary>Called when an attempt to open the downloaded file has ended.</summary>
    /// <param name="opened">Null if the file can't be opened.</param>
    protected virtual void OnOpened(EngineBundle? opened) => OnLoaded(opened);

    private void OnDownloaded(Download download)
    {
        if (download.status != DownloadStatus.Success)
        {
            Finish(download.error);
            return;
        }

        PathManager.SetBundlePathOrURl(info.nameWithAppendHash, download.info.savePath);
        Open(download.info.savePath);
    }
}
