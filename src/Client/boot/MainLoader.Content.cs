using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// Updates the content and then creates the main object.
public sealed partial class MainLoader
{
    private const string MainObject = "Assets/Res/Prefab/Main/MainObj.prefab";

    private const int RoomForVersions = 1024 * 1024;

    private bool isHandedOver;

    /// <summary>Starts the content update. If updates are disabled, creates the main object immediately.</summary>
    public void StartCheckHotUpdate()
    {
        if (!XmlSetting.Instance.hotUpdate)
        {
            StartRoutine(HotUpdateFinished());
            return;
        }

        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.HotupdateStart);
        UICheckHotupdateCs = Create("Art/UI/UICheckHotupdate", uiRoot)?.GetComponent<UICheckHotupdate>()
            ?? throw new InvalidDataException("The application package contains no update screen.");
        EngineLog.Info("start check version");
        StartCheckVersion();
    }

    /// <summary>Checks for a newer content version. Can be called again after a failure.</summary>
    public void StartCheckVersion() => StartRoutine(CheckVersion());

    /// <summary>Downloads missing content.</summary>
    public void GetDownloadSizeAsync() => StartRoutine(DownloadContent());

    /// <summary>Continues the startup when all content is up to date.</summary>
    public void OnComplete()
    {
        UploadHotupdateLog(EHotupdateTracking.HotUpdateComplete).Coroutine();
        ShowUpdate(LocalTextDefine.UpdateFinished, 1f);
        StartRoutine(HotUpdateFinished());
        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.HotupdateFinished);
    }

    private static void DeleteFetchedContent()
    {
        try
        {
            Versions.ClearDownload();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"调试日志忽略，非热更尝试删除本地资源。{error}");
        }
    }

    private IEnumerator InitializeContent()
    {
        var library = Versions.InitializeAsync(XmlSetting.Instance.hotUpdate);
        yield return library;
        if (library.status == OperationStatus.Success)
        {
            StartCheckHotUpdate();
            yield break;
        }

        EngineLog.Error($"vorpack : 初始化失败 : {library.error}, {Downloader.DownloadURL}");
        ShowEnd(
            string.Format(Explain(LocalTextDefine.DownloadFailedCheckNetwork), Sentences.Translate(library.error)),
            LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private IEnumerator CheckVersion()
    {
        var address = $"{Downloader.GetDownloadURL(Versions.Filename)}?timestamp={DateTime.Now.Ticks}";
        EngineLog.Info($"version url:{address}");
        UICheckHotupdateCs!.SetVisible(true);
        ShowUpdate(LocalTextDefine.GettingVersionInfo, 0f);
        var check = Versions.CheckUpdateAsync(address);
        yield return check;
        if (check.status == OperationStatus.Failed)
        {
            EngineLog.Error(
                $"update version info fail, error({check.error}) DownloadURL({Downloader.DownloadURL}) "
                + $"EditorHotUpdateURL({address})");
            AskToCheckAgain();
            yield break;
        }

        ShowUpdate(LocalTextDefine.GettingVersionInfo, 1f);
        if (check.downloadSize > 0)
        {
            EngineLog.Info($"check version, size:{check.downloadSize}");
            UICheckHotupdateCs.DownloadAsync(check.DownloadAsync(), GetDownloadSizeAsync, isAssets: false);
        }
        else
        {
            GetDownloadSizeAsync();
        }
    }

    /// <summary>
    /// Returns the message for a failed check of the content version. Names a full disk as the cause, because players can fix
    /// that.
    /// </summary>
    private static string Explain(int failure) => Device.GetFreeDiskBytes(Downloader.DownloadDataPath) < RoomForVersions
        ? Sentences.Translate("磁盘空间不足。")
        : LocalTextConfig.GetText(failure);

    private void AskToCheckAgain() => MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips), Explain(LocalTextDefine.UpdateVersionFailed),
        isAgain =>
        {
            if (isAgain)
            {
                StartCheckVersion();
            }
            else
            {
                QuitGame();
            }
        },
        "重试", "退出");

    private IEnumerator DownloadContent()
    {
        var missing = Versions.GetDownloadSizeAsync();
        yield return missing;
        EngineLog.Info($"check version, size:{missing.downloadSize}");
        UploadHotupdateLog(EHotupdateTracking.HotUpdateStart).Coroutine();
        if (missing.downloadSize > 0)
        {
            UICheckHotupdateCs!.DownloadAsync(missing.DownloadAsync(), OnComplete, isAssets: true);
        }
        else
        {
            OnComplete();
        }
    }

    private IEnumerator HotUpdateFinished()
    {
        yield return null;
        ShowUpdate(LocalTextDefine.DataInitiating, 1f);
        yield return null;
        EngineLog.Info("hot update finished");
        if (LoadAsset<SceneObject>(MainObject) is { } template)
        {
            isHandedOver = true;
            SetHaste(1);
            SceneObject.Instantiate(template, Transform).Name = "MainObj";
            DestroyNow(UICheckHotupdateCs?.Owner);
            UICheckHotupdateCs = null;
        }
        else
        {
            ShowEnd(LocalTextDefine.ContentMissing, LocalTextConfig.GetText(LocalTextDefine.QuitGame));
        }
    }

    private void ShowUpdate(int text, float progress) =>
        UICheckHotupdateCs?.SetMessage(LocalTextConfig.GetText(text), progress);
}
