/*
 * Runs the startup from content initialization to the main object as a chain of coroutines.
 * CheckVersion fetches newer version data if there is any, DownloadContent then fetches the
 * missing assets, and OnComplete leads to HotUpdateFinished. Each download gets the next step as
 * its callback, and a step with nothing to download calls the next one directly.
 * UICheckHotupdateCs, the progress screen shared by these steps, exists only while updates are
 * enabled and is removed once the main object has been created.
 */
using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// Updates the content and then creates the main object.
public sealed partial class MainLoader
{
    private const string MainObjectPath = "Assets/Res/Prefab/Main/MainObj.prefab";

    /// <summary>
    /// 1,048,576 bytes. With 1,000,000 bytes free the player is told that the disk is full; with
    /// exactly 1,048,576 the general failure text appears.
    /// </summary>
    private const int MinFreeDiskBytes = 1024 * 1024;

    private bool isMainObjectCreated;

    /// <summary>Starts the content update. If updates are disabled, creates the main object immediately.</summary>
    public void StartCheckHotUpdate()
    {
        if (!XmlSetting.Instance.hotUpdate)
        {
            // No update screen is created on this path, so later progress messages have no target
            // and are skipped.
            StartRoutine(HotUpdateFinished());
            return;
        }

        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.HotupdateStart);
        // Fails at once if the screen or its component is missing, because CheckVersion and
        // DownloadContent use the field without a null check.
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
        // The upload isn't awaited, so a slow log server doesn't hold up the startup.
        UploadHotupdateLog(EHotupdateTracking.HotUpdateComplete).Coroutine();
        ShowUpdateProgress(LocalTextDefine.UpdateFinished, 1f);
        StartRoutine(HotUpdateFinished());
        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.HotupdateFinished);
    }

    /// <summary>
    /// File and permission errors are only logged, so they don't stop the caller. Other exceptions
    /// still reach it.
    /// </summary>
    private static void DeleteDownloadedContent()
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
        // Must succeed before any version check. On failure the only way on is to quit, unlike a
        // failed check, which can be retried.
        var initialization = Versions.InitializeAsync(XmlSetting.Instance.hotUpdate);
        yield return initialization;
        if (initialization.status == OperationStatus.Success)
        {
            StartCheckHotUpdate();
            yield break;
        }

        EngineLog.Error($"vorpack : 初始化失败 : {initialization.error}, {Downloader.DownloadURL}");
        // The translated error fills the placeholder of the network text. If the disk is full,
        // another text is used, and string.Format ignores the argument if that text has no
        // placeholder.
        ShowEnd(
            string.Format(
                GetFailureMessage(LocalTextDefine.DownloadFailedCheckNetwork), Sentences.Translate(initialization.error)),
            LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private IEnumerator CheckVersion()
    {
        // The tick count makes the URL differ from check to check, so a cache that goes by the
        // full URL doesn't answer with an old version file.
        var versionUrl = $"{Downloader.GetDownloadURL(Versions.Filename)}?timestamp={DateTime.Now.Ticks}";
        EngineLog.Info($"version url:{versionUrl}");
        // Needs the screen from StartCheckHotUpdate, so this routine can't be the first step.
        UICheckHotupdateCs!.SetVisible(true);
        ShowUpdateProgress(LocalTextDefine.GettingVersionInfo, 0f);
        var versionCheck = Versions.CheckUpdateAsync(versionUrl);
        yield return versionCheck;
        if (versionCheck.status == OperationStatus.Failed)
        {
            EngineLog.Error(
                $"update version info fail, error({versionCheck.error}) DownloadURL({Downloader.DownloadURL}) "
                + $"EditorHotUpdateURL({versionUrl})");
            ShowRetryMessage();
            yield break;
        }

        ShowUpdateProgress(LocalTextDefine.GettingVersionInfo, 1f);
        if (versionCheck.downloadSize > 0)
        {
            EngineLog.Info($"check version, size:{versionCheck.downloadSize}");
            // This download covers the version data, not the assets. The assets are compared only
            // afterwards, in the callback, because the new version data decides what is missing.
            UICheckHotupdateCs.DownloadAsync(versionCheck.DownloadAsync(), GetDownloadSizeAsync, isAssets: false);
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
    private static string GetFailureMessage(int failureTextId) =>
        Device.GetFreeDiskBytes(Downloader.DownloadDataPath) < MinFreeDiskBytes
        ? Sentences.Translate("磁盘空间不足。")
        : LocalTextConfig.GetText(failureTextId);

    /// <summary>
    /// Retrying starts a whole new CheckVersion with a fresh URL; declining quits. The message is
    /// built again on each failure, so it reflects the current free disk space.
    /// </summary>
    private void ShowRetryMessage() => MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips), GetFailureMessage(LocalTextDefine.UpdateVersionFailed),
        isRetry =>
        {
            if (isRetry)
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
        // Measured after the version step, so it counts what the current version still lacks. A
        // size of 0 goes straight to OnComplete.
        var missingContent = Versions.GetDownloadSizeAsync();
        yield return missingContent;
        EngineLog.Info($"check version, size:{missingContent.downloadSize}");
        UploadHotupdateLog(EHotupdateTracking.HotUpdateStart).Coroutine();
        if (missingContent.downloadSize > 0)
        {
            UICheckHotupdateCs!.DownloadAsync(missingContent.DownloadAsync(), OnComplete, isAssets: true);
        }
        else
        {
            OnComplete();
        }
    }

    private IEnumerator HotUpdateFinished()
    {
        // Each of the two waits lets a frame pass. The second gives the new status text a chance
        // to be drawn before the main object is loaded, which happens without yielding.
        yield return null;
        ShowUpdateProgress(LocalTextDefine.DataInitiating, 1f);
        yield return null;
        EngineLog.Info("hot update finished");
        if (LoadAsset<SceneObject>(MainObjectPath) is { } template)
        {
            // Set only once the template has been loaded, so it stays false if the content is
            // missing.
            isMainObjectCreated = true;
            SetUpdatesPerFrame(1);
            SceneObject.Instantiate(template, Transform).Name = "MainObj";
            // The screen is removed only after the main object exists. Clearing the field makes
            // later calls of ShowUpdateProgress do nothing.
            DestroyNow(UICheckHotupdateCs?.Owner);
            UICheckHotupdateCs = null;
        }
        else
        {
            ShowEnd(LocalTextDefine.ContentMissing, LocalTextConfig.GetText(LocalTextDefine.QuitGame));
        }
    }

    /// <summary>
    /// Progress runs from 0 to 1. Without a screen the call has no effect, so HotUpdateFinished can
    /// use it whether updates are enabled or not.
    /// </summary>
    private void ShowUpdateProgress(int textId, float progress) =>
        UICheckHotupdateCs?.SetMessage(LocalTextConfig.GetText(textId), progress);
}
