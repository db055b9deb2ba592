using FleetEngine;
using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>A bundle that has to be downloaded before it is opened.</summary>
public class DownloadBundle : Bundle
{
    private Download? download;
    private LoadRequest<EngineBundle>? openRequest;

    /// <summary>
    /// Blocks the main thread until the file is downloaded and opened. Fails immediately if downloads are paused.
    /// </summary>
    protected internal override void LoadImmediate()
    {
        while (!isDone)
        {
            if (openRequest is not null)
            {
                OnOpened(openRequest.Result);
            }
            else if (Download.IsDownloadPause)
            {
                download!.Unsubscribe(OnDownloaded);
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

        var downloadProgress = download?.progress ?? 1f;
        progress = openRequest is null ? downloadProgress * 0.5f : 0.5f + openRequest.Progress * 0.5f;
        if (openRequest is { IsDone: true })
        {
            OnOpened(openRequest.Result);
        }
    }

    protected override void OnUnused()
    {
        if (download is { isDone: false })
        {
            download.Unsubscribe(OnDownloaded);
            Finish("User Cancelled!");
        }
    }

    protected void Fetch()
    {
        openRequest = null;
        download = Download.DownloadAsync(Versions.GetDownloadInfo(info), OnDownloaded);
    }

    protected void Open(string path) => openRequest = OpenAsync(path);

    /// <summary>Called when an attempt to open the downloaded file has ended.</summary>
    /// <param name="openedBundle">Null if the file can't be opened.</param>
    protected virtual void OnOpened(EngineBundle? openedBundle) => OnLoaded(openedBundle);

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
