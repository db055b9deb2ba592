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
        var newest = proxyData?.data?.forceReplaceApkS2cs?.FirstOrDefault();
        EngineLog.Info($"是否强更： {newest?.forceReplace}");
        EngineLog.Info($"current app version:{XmlSetting.Instance.version}, server version:{newest?.appVersion}");
        if (proxyData?.code != 0 || string.IsNullOrEmpty(newest?.appVersion))
        {
            ShowEnd(LocalTextDefine.GetVersionExcCheckNetwork);
            return ProxyResult.Refused;
        }

        if (newest.forceReplace)
        {
            if (AppVersion.IsOlder(XmlSetting.Instance.version, newest.appVersion) is not { } isOld)
            {
                ShowEnd(LocalTextDefine.ServerVersionInfoExcCheck, LocalTextConfig.GetText(LocalTextDefine.QuitGame));
                return null;
            }

            if (isOld)
            {
                AskForNewApplication(newest);
                return ProxyResult.Refused;
            }
        }

        // If updates are disabled, the content shipped with the application is used.
        return CheckUrl(proxyData.data!) || !XmlSetting.Instance.hotUpdate ? ProxyResult.Accepted : ProxyResult.Refused;
    }

    /// <summary>Saves the server addresses from the reply. Returns false if there is no content server.</summary>
    /// <exception cref="InvalidDataException">The reply contains no environment or no clusters.</exception>
    public bool CheckUrl(S2CLoginProxyData proxyData)
    {
        var environment = proxyData.environmentData
            ?? throw new InvalidDataException("The reply of the login proxy contains no environment.");
        var clusters = proxyData.clusterDatas
            ?? throw new InvalidDataException("The reply of the login proxy contains no clusters.");
        var address = environment.clientUpdateCdnUrl;
        EngineLog.Info($"资源服地址： {address}");
        var haveResUrl = clusters.Count > 0 && !string.IsNullOrEmpty(address);
        EngineHost.Current.Preferences.SetString("ResUrl", address ?? "");
        if (!haveResUrl)
        {
            ShowEnd(LocalTextDefine.RequestResExcCheckNetwork);
        }

        XmlSetting.Instance.LogServerSite = environment.logServerSite ?? "";
        XmlSetting.Instance.FightLogSite = environment.fightLogSite ?? "";
        Downloader.DownloadURL = $"{address}ResServer3/";
        return haveResUrl;
    }

    private IEnumerator LoginProxy(ProxyResponseWait wait)
    {
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginProxy,
            new C2SLoginProxyData { env = AppEnv.ToString() },
            loginKey);
        var address = customProxyUrl.Length > 0 ? customProxyUrl
            : LoginProxyDefine.IsInProxyDebug && LoginProxyDefine.LocalProxyServerUrl.Length > 0
                ? LoginProxyDefine.LocalProxyServerUrl
            : LoginProxyDefine.ProxyServerUrl;
        EngineLog.Info($"发送请求login proxy, url:{address}, {request.data}");
        using var answer = WebRequest.PostForm(address, request.ToString()).Send();
        yield return answer;
        if (answer.Result == WebResult.Success)
        {
            if (TakeAnswer(answer.Text) is { } result)
            {
                wait.Answer(result);
            }
        }
        else
        {
            EngineLog.Error(answer.Error);
            GetLoginProxyFailed();
            wait.Answer(ProxyResult.Refused);
        }
    }

    private ProxyResult? TakeAnswer(string text)
    {
        EngineLog.Info($"login proxy, result:{text}");
        var answer = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<S2CLoginProxyData>>(text);
        EngineLog.Info(answer?.data?.announcement?.announcement);
        XmlSetting.Instance.SetLoginServerData(answer?.data?.clusterDatas);
        return CheckLoginProxy(answer);
    }

    private void AskForNewApplication(ForceReplaceApkS2c newest)
    {
        uiWaitingObj?.Active = false;
        MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips),
            string.Format(
                LocalTextConfig.GetText(LocalTextDefine.OldAppInvaidDownloadNewApp),
                XmlSetting.Instance.version, newest.appVersion),
            isDownload =>
            {
                if (!isDownload)
                {
                    Leave();
                    return;
                }

                MessageBox.Show(
                    LocalTextConfig.GetText(LocalTextDefine.Tips),
                    LocalTextConfig.GetText(LocalTextDefine.DownloadNewAppAndReinstall), _ => QuitGame(),
                    LocalTextConfig.GetText(LocalTextDefine.Okay), forceNew: true);
                UploadHotupdateLog(EHotupdateTracking.ForceUpdatePkg).Coroutine();
                App.OpenWebPage(newest.url);
            },
            LocalTextConfig.GetText(LocalTextDefine.GoToDownload), LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private void ShowEnd(int text) => ShowEnd(text, LocalTextConfig.GetText(LocalTextDefine.Okay));

    private void ShowEnd(int text, string button) => ShowEnd(LocalTextConfig.GetText(text), button);

    /// <summary>Shows an error message whose only button quits the application.</summary>
    private void ShowEnd(string text, string button)
    {
        uiWaitingObj?.Active = false;
        MessageBox.Show(LocalTextConfig.GetText(LocalTextDefine.Tips), text, _ => Leave(), button);
    }

    private void Leave()
    {
        EngineLog.Info("quit game");
        QuitGame();
    }
}
