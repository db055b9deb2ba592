using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// The downloads, and what the player is asked about them.
public sealed partial class UICheckHotupdate
{
    /// <summary>The open question about a network that changed under way.</summary>
    private MessageBox? msgBox;

    /// <summary>Says that the library has given up.</summary>
    private MessageBox? errorBox;
    private DownloadFiles? curDownloadFiles;
    private bool isAssetDownload;

    /// <summary>The one that has the bar.</summary>
    private DownloadFiles? shownDownload;

    /// <summary>Follows a running download to its end.</summary>
    /// <param name="download">It may fail and be tried again.</param>
    /// <param name="completed">Called once it has succeeded.</param>
    /// <param name="isAssets">Whether it is the large one, for which players are asked on the mobile network.</param>
    public void DownloadAsync(DownloadFiles download, Action completed, bool isAssets)
    {
        (curDownloadFiles, isAssetDownload) = (download, isAssets);
        var network = Device.Reachability;
        if (!isAssets || Download.Permit4gDownload || network != Reachability.Mobile)
        {
            StartRoutine(Downloading(download, completed));
            return;
        }

        Download.IsDownloadPause = true;
        Download.CurrentNetworkStatus = network;
        EngineLog.Error($"22, {isAssets}, {Download.Permit4gDownload}, {network}");
        try
        {
            AskForMobileData(Download.LeftDownloadSize, () => StartRoutine(Downloading(download, completed)));
        }
        catch (Exception error)
        {
            EngineLog.Error($"4G弹窗错误, {error}");
        }
    }

    /// <summary>Shows the bar for as long as the download runs.</summary>
    public void ShowProgress(DownloadFiles download)
    {
        shownDownload = download;
        download.updated += _ => SetMessage(
            string.Format(
                LocalTextConfig.GetText(LocalTextDefine.InDownloadingInfoWithSpeed),
                FormatBytes(download.downloadedBytes), FormatBytes(download.totalSize),
                FormatBytes(Download.TotalBandwidth)),
            download.progress);
        ShowBarUntilEnd(download);
    }

    /// <summary>Holds a running download back as soon as it would go on over the mobile network, and asks.</summary>
    public void CheckNetworkStatus()
    {
        var network = Device.Reachability;
        if (Download.Permit4gDownload || network != Reachability.Mobile)
        {
            Download.CurrentNetworkStatus = network;
            Download.IsDownloadPause = false;
        }
        else if (network != Download.CurrentNetworkStatus && curDownloadFiles is { isDone: false } running)
        {
            Download.IsDownloadPause = true;
            Download.CurrentNetworkStatus = network;
            msgBox = AskForMobileData(running.totalSize - running.downloadedBytes, allowed: null);
        }
    }

    /// <summary>The library has given up. Unless the player has it tried again, there is only the way out.</summary>
    public void DownloadErrorTips() => errorBox = MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips), LocalTextConfig.GetText(LocalTextDefine.ResDownloadFailed),
        static _ => App.Quit(),
        LocalTextConfig.GetText(LocalTextDefine.Okay), LocalTextConfig.GetText(LocalTextDefine.QuitGame));

    private IEnumerator Downloading(DownloadFiles download, Action completed)
    {
        if (isAssetDownload)
        {
            ShowProgress(download);
        }

        yield return download;
        if (download.status == OperationStatus.Success)
        {
            completed();
            yield break;
        }

        MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips),
            string.Format(LocalTextConfig.GetText(LocalTextDefine.DownloadFailedCheckNetwork), Explain(download)),
            isAgain =>
            {
                if (isAgain)
                {
                    Retry(download, completed);
                }
                else
                {
                    App.Quit();
                }
            },
            "确定", "取消");
    }

    /// <summary>The library only says that files are missing. A full disk is something that players can mend.</summary>
    private static string Explain(DownloadFiles download) => Sentences.Translate(
        Device.FreeDiskBytes(Downloader.DownloadDataPath) < download.totalSize - download.downloadedBytes
            ? "磁盘空间不足。"
            : download.error);

    private void Retry(DownloadFiles download, Action completed)
    {
        Close(ref errorBox);

        // What the library has tried by itself is over; the player's own wish counts anew.
        Download.curErrorRetryTimes = 0;
        download.Retry();
        if (shownDownload == download)
        {
            ShowBarUntilEnd(download);
        }

        DownloadAsync(download, completed, isAssets: false);
    }

    private void ShowBarUntilEnd(DownloadFiles download)
    {
        SetVisible(true);
        download.completed += _ =>
        {
            SetVisible(false);
            Close(ref msgBox);
        };
    }

    private MessageBox? AskForMobileData(long bytes, Action? allowed)
    {
        Report(EHotupdateTracking.Use4GDownloadPopTips);
        return MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips),
            string.Format(LocalTextConfig.GetText(LocalTextDefine.DownloadResByMobileData), FormatBytes(bytes)),
            isAllowed =>
            {
                msgBox = null;
                if (!isAllowed)
                {
                    App.Quit();
                    return;
                }

                (Download.Permit4gDownload, Download.IsDownloadPause) = (true, false);
                allowed?.Invoke();
                Report(EHotupdateTracking.Use4GDownloadContinue);
            },
            LocalTextConfig.GetText(LocalTextDefine.Download), LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private static void Close(ref MessageBox? box)
    {
        if (box is { Visible: true })
        {
            box.Close();
        }

        box = null;
    }

    private static void Report(EHotupdateTracking step) => MainLoader.Instance?.UploadHotupdateLog(step).Coroutine();
}
