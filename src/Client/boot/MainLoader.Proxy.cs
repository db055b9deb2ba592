using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// The question to the login proxy, and what follows from its answer.
public sealed partial class MainLoader
{
    /// <summary>Says that nobody has answered in time.</summary>
    /// <param name="isForceReplaceApk">Whether it was the login proxy, else the content server.</param>
    public void HttpTimeOut(bool isForceReplaceApk) =>
        ShowEnd(isForceReplaceApk ? LocalTextDefine.GetVersionTimeOut : LocalTextDefine.GetResTimeOut, "确定");

    /// <summary>Says that the login proxy can't be reached.</summary>
    public void GetLoginProxyFailed() => ShowEnd(LocalTextDefine.RequestLoginProxyError);

    /// <summary>
    /// Accepts the answer only if it is whole and this application is new enough. Nothing has come of one with an
    /// unreadable version, so the time goes on.
    /// </summary>
    /// <exception cref="InvalidDataException">The answer says yes, but lacks what comes with that.</exception>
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

        // Without updates the content that the application carries will do.
        return CheckUrl(proxyData.data!) || !XmlSetting.Instance.hotUpdate ? ProxyResult.Accepted : ProxyResult.Refused;
    }

    /// <summary>Takes over the addresses of the servers, and says whether the content has one.</summary>
    /// <exception cref="InvalidDataException">There are none.</exception>
    public bool CheckUrl(S2CLoginProxyData proxyData)
    {
        var environment = proxyData.environmentData
            ?? throw new InvalidDataException("The login proxy names no environment.");
        var clusters = proxyData.clusterDatas ?? throw new InvalidDataException("The login proxy names no clusters.");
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
                App.OpenAddress(newest.url);
            },
            LocalTextConfig.GetText(LocalTextDefine.GoToDownload), LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    private void ShowEnd(int text) => ShowEnd(text, LocalTextConfig.GetText(LocalTextDefine.Okay));

    private void ShowEnd(int text, string button) => ShowEnd(LocalTextConfig.GetText(text), button);

    /// <summary>Tells why it does not go on. The only button ends the application.</summary>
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
