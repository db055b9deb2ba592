using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// Downloads with their progress display, and questions to the player.
public sealed partial class UICheckHotupdate
{
    /// <summary>Open question whether to continue over the mobile network.</summary>
    private MessageBox? mobileDataBox;

    /// <summary>Open message that the download has failed.</summary>
    private MessageBox? errorBox;
    private DownloadFiles? currentDownload;
    private bool isAssetDownload;

    /// <summary>Download shown in the progress bar.</summary>
    private DownloadFiles? shownDownload;

    /// <summary>Waits for a running download, and asks the player about mobile data and retries.</summary>
    /// <param name="download">The download to wait for. If it fails, the player can retry it.</param>
    /// <param name="onCompleted">Called after the download has succeeded.</param>
    /// <param name="isAssets">
    /// True for the download of assets, which needs the player's permission on a mobile network.
    /// </param>
    public void DownloadAsync(DownloadFiles download, Action onCompleted, bool isAssets)
    {
        (currentDownload, isAssetDownload) = (download, isAssets);
        var network = Device.Reachability;
        if (!isAssets || Download.Permit4gDownload || network != Reachability.Mobile)
        {
            StartRoutine(Downloading(download, onCompleted));
            return;
        }

        Download.IsDownloadPause = true;
        Download.CurrentNetworkStatus = network;
        EngineLog.Error($"22, {isAssets}, {Download.Permit4gDownload}, {network}");
        try
        {
            ShowMobileDataMessage(Download.LeftDownloadSize, () => StartRoutine(Downloading(download, onCompleted)));
        }
        catch (Exception error)
        {
            EngineLog.Error($"4G弹窗错误, {error}");
        }
    }

    /// <summary>Shows the progress bar while the download is running.</summary>
    public void ShowProgress(DownloadFiles download)
    {
        shownDownload = download;
        download.updated += _ => SetMessage(
            string.Format(
                LocalTextConfig.GetText(LocalTextDefine.InDownloadingInfoWithSpeed),
                FormatBytes(download.downloadedBytes), FormatBytes(download.totalSize),
                FormatBytes(Download.TotalBandwidth)),
            download.progress);
        ShowProgressBar(download);
    }

    /// <summary>
    /// Pauses a running download when the device switches to a mobile network, and asks the player for permission.
    /// </summary>
    public void CheckNetworkStatus()
    {
        var network = Device.Reachability;
        if (Download.Permit4gDownload || network != Reachability.Mobile)
        {
            Download.CurrentNetworkStatus = network;
            Download.IsDownloadPause = false;
        }
        else if (network != Download.CurrentNetworkStatus && currentDownload is { isDone: false } runningDownload)
        {
            Download.IsDownloadPause = true;
            Download.CurrentNetworkStatus = network;
            mobileDataBox = ShowMobileDataMessage(runningDownload.totalSize - runningDownload.downloadedBytes, onAllowed: null);
        }
    }

    /// <summary>
    /// Shows a message that the download has failed. Both of its buttons quit the application; a retry from the other
    /// message closes it.
    /// </summary>
    public void DownloadErrorTips() => errorBox = MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips), LocalTextConfig.GetText(LocalTextDefine.ResDownloadFailed),
        static _ => App.Quit(),
        LocalTextConfig.GetText(LocalTextDefine.Okay), LocalTextConfig.GetText(LocalTextDefine.QuitGame));

    private IEnumerator Downloading(DownloadFiles download, Action onCompleted)
    {
        if (isAssetDownload)
        {
            ShowProgress(download);
        }

        yield return download;
        if (download.status == OperationStatus.Success)
        {
            onCompleted();
            yield break;
        }

        MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips),
            string.Format(LocalTextConfig.GetText(LocalTextDefine.DownloadFailedCheckNetwork), GetFailureMessage(download)),
            isRetry =>
            {
                if (isRetry)
                {
                    Retry(download, onCompleted);
                }
                else
                {
                    App.Quit();
                }
            },
            "确定", "取消");
    }

    /// <summary>
    /// Returns the message for a failed download. The library only reports that files are missing, so this checks for a full
    /// disk, which players can fix.
    /// </summary>
    private static string GetFailureMessage(DownloadFiles download) => Sentences.Translate(
        Device.GetFreeDiskBytes(Downloader.DownloadDataPath) < download.totalSize - download.downloadedBytes
            ? "磁盘空间不足。"
            : download.error);

    private void Retry(DownloadFiles download, Action onCompleted)
    {
        Close(ref errorBox);

        // Reset the retry counter, because the player asked for a new attempt.
        Download.curErrorRetryTimes = 0;
        download.Retry();
        if (shownDownload == download)
        {
            ShowProgressBar(download);
        }

        DownloadAsync(download, onCompleted, isAssets: false);
    }

    private void ShowProgressBar(DownloadFiles download)
    {
        SetVisible(true);
        download.completed += _ =>
        {
            SetVisible(false);
            Close(ref mobileDataBox);
        };
    }

    private MessageBox? ShowMobileDataMessage(long bytes, Action? onAllowed)
    {
        ReportStep(EHotupdateTracking.Use4GDownloadPopTips);
        return MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips),
            string.Format(LocalTextConfig.GetText(LocalTextDefine.DownloadResByMobileData), FormatBytes(bytes)),
            isAllowed =>
            {
                mobileDataBox = null;
                if (!isAllowed)
                {
                    App.Quit();
                    return;
                }

                (Download.Permit4gDownload, Download.IsDownloadPause) = (true, false);
                onAllowed?.Invoke();
                ReportStep(EHotupdateTracking.Use4GDownloadContinue);
            },
            LocalTextConfig.GetText(LocalTextDefine.Download), LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private static void Close(ref MessageBox? messageBox)
    {
        if (messageBox is { Visible: true })
        {
            messageBox.Close();
        }

        messageBox = null;
    }

    private static void ReportStep(EHotupdateTracking step) => MainLoader.Instance?.UploadHotupdateLog(step).Coroutine();
}
