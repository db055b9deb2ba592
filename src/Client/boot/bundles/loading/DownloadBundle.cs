using FleetEngine;
using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>A bundle that is fetched first.</summary>
public sealed class DownloadBundle : Bundle
{
    private Download _download = null!;
    private LoadRequest<EngineBundle>? _request;

    /// <summary>Holds up the game until the file has come. Fails at once while downloads are paused.</summary>
    protected internal override void LoadImmediate()
    {
        while (!isDone && _request is null)
        {
            if (Download.IsDownloadPause)
            {
                _download.Leave(OnDownloaded);
                Finish($"Downloads are paused, and {info.nameWithAppendHash} is missing.");
                return;
            }

            Download.UpdateAll();
            Thread.Sleep(1);
        }

        if (!isDone)
        {
            OnLoaded(_request!.Result);
        }
    }

    protected override void OnLoad() =>
        _download = Download.DownloadAsync(Versions.GetDownloadInfo(info), OnDownloaded);

    protected override void OnUpdate()
    {
        if (status != LoadableStatus.Loading)
        {
            return;
        }

        progress = _request is null ? _download.progress * 0.5f : 0.5f + _request.Progress * 0.5f;
        if (_request is { IsDone: true })
        {
            OnLoaded(_request.Result);
        }
    }

    protected override void OnUnused()
    {
        if (_download is { isDone: false })
        {
            _download.Leave(OnDownloaded);
            Finish("User Cancelled!");
        }
    }

    private void OnDownloaded(Download download)
    {
        if (download.status != DownloadStatus.Success)
        {
            Finish(download.error);
            return;
        }

        PathManager.SetBundlePathOrURl(info.nameWithAppendHash, download.info.savePath);
        _request = OpenAsync(download.info.savePath);
    }
}
