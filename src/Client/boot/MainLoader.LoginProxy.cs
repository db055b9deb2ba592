using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// Sends the request to the login proxy and handles its reply.
public sealed partial class MainLoader
{
    /// <summary>Shows a message that the server didn't reply in time.</summary>
    /// <param name="isForceReplaceApk">True if the login proxy timed out, false for the content server.</param>
    public void HttpTimeOut(bool isForceReplaceApk) =>
        ShowEnd(isForceReplaceApk ? LocalTextDefine.GetVersionTimeOut : LocalTextDefine.GetResTimeOut, "确定");

    /// <summary>Shows a message that the login proxy can't be reached.</summary>
    public void GetLoginProxyFailed() => ShowEnd(LocalTextDefine.RequestLoginProxyError);

    /// <summary>
    /// Accepts the reply only if it is complete and this application is new enough. Returns null if the required version
    /// can't be parsed; the caller then keeps waiting until the timeout.
    /// </summary>
    /// <exception cref="InvalidDataException">The reply reports success but required data is missing.</exception>
    public ProxyResult? CheckLoginProxy(LoginResponseHttpDataFormat<S2CLoginProxyData>? proxyData)
    {
        var newestApp = proxyData?.data?.forceReplaceApkS2cs?.FirstOrDefault();
        EngineLog.Info($"是否强更： {newestApp?.forceReplace}");
        EngineLog.Info($"current app version:{XmlSetting.Instance.version}, server version:{newestApp?.appVersion}");
        if (proxyData?.code != 0 || string.IsNullOrEmpty(newestApp?.appVersion))
        {
            ShowEnd(LocalTextDefine.GetVersionExcCheckNetwork);
            return ProxyResult.Rejected;
        }

        if (newestApp.forceReplace)
        {
            if (AppVersion.IsOlder(XmlSetting.Instance.version, newestApp.appVersion) is not { } isOutdated)
            {
                ShowEnd(LocalTextDefine.ServerVersionInfoExcCheck, LocalTextConfig.GetText(LocalTextDefine.QuitGame));
                return null;
            }

            if (isOutdated)
            {
                ShowUpdateRequired(newestApp);
                return ProxyResult.Rejected;
            }
        }

        // If updates are disabled, the content shipped with the application is used.
        return CheckUrl(proxyData.data!) || !XmlSetting.Instance.hotUpdate ? ProxyResult.Accepted : ProxyResult.Rejected;
    }

    /// <summary>Saves the server addresses from the reply. Returns false if there is no content server.</summary>
    /// <exception cref="InvalidDataException">The reply contains no environment or no clusters.</exception>
    public bool CheckUrl(S2CLoginProxyData proxyData)
    {
        var environment = proxyData.environmentData
            ?? throw new InvalidDataException("The reply of the login proxy contains no environment.");
        var clusters = proxyData.clusterDatas
            ?? throw new InvalidDataException("The reply of the login proxy contains no clusters.");
        var contentServerUrl = environment.clientUpdateCdnUrl;
        EngineLog.Info($"资源服地址： {contentServerUrl}");
        var hasContentServer = clusters.Count > 0 && !string.IsNullOrEmpty(contentServerUrl);
        EngineHost.Current.Preferences.SetString("ResUrl", contentServerUrl ?? "");
        if (!hasContentServer)
        {
            ShowEnd(LocalTextDefine.RequestResExcCheckNetwork);
        }

        XmlSetting.Instance.LogServerSite = environment.logServerSite ?? "";
        XmlSetting.Instance.FightLogSite = environment.fightLogSite ?? "";
        Downloader.DownloadURL = $"{contentServerUrl}ResServer3/";
        return hasContentServer;
    }

    private IEnumerator LoginProxy(ProxyResponseWait proxyWait)
    {
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginProxy,
            new C2SLoginProxyData { env = AppEnv.ToString() },
            loginKey);
        var proxyUrl = customProxyUrl.Length > 0 ? customProxyUrl
            : LoginProxyDefine.IsInProxyDebug && LoginProxyDefine.LocalProxyServerUrl.Length > 0
                ? LoginProxyDefine.LocalProxyServerUrl
            : LoginProxyDefine.ProxyServerUrl;
        EngineLog.Info($"发送请求login proxy, url:{proxyUrl}, {request.data}");
        using var reply = WebRequest.PostForm(proxyUrl, request.ToString()).Send();
        yield return reply;
        if (reply.Result == WebResult.Success)
        {
            if (HandleProxyReply(reply.Text) is { } result)
            {
                proxyWait.Complete(result);
            }
        }
        else
        {
            EngineLog.Error(reply.Error);
            GetLoginProxyFailed();
            proxyWait.Complete(ProxyResult.Rejected);
        }
    }

    private ProxyResult? HandleProxyReply(string replyJson)
    {
        EngineLog.Info($"login proxy, result:{replyJson}");
        var reply = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<S2CLoginProxyData>>(replyJson);
        EngineLog.Info(reply?.data?.announcement?.announcement);
        XmlSetting.Instance.SetLoginServerData(reply?.data?.clusterDatas);
        return CheckLoginProxy(reply);
    }

    private void ShowUpdateRequired(ForceReplaceApkS2c newestApp)
    {
        uiWaitingObj?.Active = false;
        MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips),
            string.Format(
                LocalTextConfig.GetText(LocalTextDefine.OldAppInvaidDownloadNewApp),
                XmlSetting.Instance.version, newestApp.appVersion),
            wantsDownload =>
            {
                if (!wantsDownload)
                {
                    LogAndQuit();
                    return;
                }

                MessageBox.Show(
                    LocalTextConfig.GetText(LocalTextDefine.Tips),
                    LocalTextConfig.GetText(LocalTextDefine.DownloadNewAppAndReinstall), _ => QuitGame(),
                    LocalTextConfig.GetText(LocalTextDefine.Okay), forceNew: true);
                UploadHotupdateLog(EHotupdateTracking.ForceUpdatePkg).Coroutine();
                App.OpenWebPage(newestApp.url);
            },
            LocalTextConfig.GetText(LocalTextDefine.GoToDownload), LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private void ShowEnd(int textId) => ShowEnd(textId, LocalTextConfig.GetText(LocalTextDefine.Okay));

    private void ShowEnd(int textId, string buttonText) => ShowEnd(LocalTextConfig.GetText(textId), buttonText);

    /// <summary>Shows an error message whose only button quits the application.</summary>
    private void ShowEnd(string text, string buttonText)
    {
        uiWaitingObj?.Active = false;
        MessageBox.Show(LocalTextConfig.GetText(LocalTextDefine.Tips), text, _ => LogAndQuit(), buttonText);
    }

    private void LogAndQuit()
    {
        EngineLog.Info("quit game");
        QuitGame();
    }
}
