using System.Collections;
using FleetEngine;
using vorpack;

namespace FleetClient;

// The question to the login proxy, and what follows from its answer.
public sealed partial class MainLoader
{
    /// <summary>Says that nobody has answered in time.</summary>
    /// <param name="isForceReplaceApk">Whether it was the login proxy, else the content server.</param>
    public void HttpTimeOut(bool isForceReplaceApk)
    {
        if (!m_haveShowMsgBox)
        {
            ShowEnd(
                isForceReplaceApk ? LocalTextDefine.GetVersionTimeOut : LocalTextDefine.GetResTimeOut, "确定");
        }
    }

    /// <summary>Says that the login proxy can't be reached.</summary>
    public void GetLoginProxyFailed()
    {
        if (!m_haveShowMsgBox)
        {
            ShowEndOfStart(LocalTextDefine.RequestLoginProxyError);
        }
    }

    /// <summary>Goes on only if the answer is whole and this application is new enough.</summary>
    /// <exception cref="InvalidDataException">The answer says yes, but lacks what comes with that.</exception>
    public void CheckLoginProxy(LoginResponseHttpDataFormat<S2CLoginProxyData>? proxyData)
    {
        forceReplacePass = false;
        var newest = proxyData?.data?.forceReplaceApkS2cs?.FirstOrDefault();
        haveResUrl = proxyData?.code == 0 && !string.IsNullOrEmpty(newest?.appVersion);
        EngineLog.Info($"是否强更： {newest?.forceReplace}");
        EngineLog.Info($"current app version:{XmlSetting.Instance.version}, server version:{newest?.appVersion}");
        if (!haveResUrl)
        {
            ShowEndOfStart(LocalTextDefine.GetVersionExcCheckNetwork);
            return;
        }

        if (newest!.forceReplace)
        {
            if (AppVersion.IsOlder(XmlSetting.Instance.version, newest.appVersion) is not { } isOld)
            {
                ShowEnd(LocalTextDefine.ServerVersionInfoExcCheck, LocalTextConfig.GetText(LocalTextDefine.QuitGame));
                return;
            }

            if (isOld)
            {
                AskForNewApplication(newest);
                return;
            }
        }

        CheckUrl(proxyData!.data!);
        forceReplacePass = true;
    }

    /// <summary>Takes over the addresses of the servers.</summary>
    /// <exception cref="InvalidDataException">There are none.</exception>
    public void CheckUrl(S2CLoginProxyData proxyData)
    {
        var environment = proxyData.environmentData
            ?? throw new InvalidDataException("The login proxy names no environment.");
        var clusters = proxyData.clusterDatas ?? throw new InvalidDataException("The login proxy names no clusters.");
        var address = environment.clientUpdateCdnUrl;
        EngineLog.Info($"资源服地址： {address}");
        haveResUrl = clusters.Count > 0 && !string.IsNullOrEmpty(address);
        EngineHost.Current.Preferences.SetString("ResUrl", address ?? "");
        if (!haveResUrl)
        {
            ShowEndOfStart(LocalTextDefine.RequestResExcCheckNetwork);
        }

        XmlSetting.Instance.LogServerSite = environment.logServerSite ?? "";
        XmlSetting.Instance.FightLogSite = environment.fightLogSite ?? "";
        Downloader.DownloadURL = $"{address}ResServer3/";
    }

    private IEnumerator LoginProxy()
    {
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginProxy,
            new C2SLoginProxyData
            {
                platform = OperatingSystem.IsAndroid() ? 0 : OperatingSystem.IsIOS() ? 1 : 2,
                env = AppEnv.ToString(),
            },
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
            TakeAnswer(answer.Text);
        }
        else
        {
            EngineLog.Error(answer.Error);
            GetLoginProxyFailed();
        }
    }

    private void TakeAnswer(string text)
    {
        EngineLog.Info($"login proxy, result:{text}");
        var answer = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<S2CLoginProxyData>>(text);
        EngineLog.Info(answer?.data?.announcement?.announcement);
        XmlSetting.Instance.SetLoginServerData(answer?.data?.clusterDatas);
        CheckLoginProxy(answer);
    }

    private void AskForNewApplication(ForceReplaceApkS2c newest)
    {
        m_haveShowMsgBox = true;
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
                    m_haveShowMsgBox = false;
                    Leave();
                    return;
                }

                // This ends the start as well, so the time-out must not cover it.
                MessageBox.Show(
                    LocalTextConfig.GetText(LocalTextDefine.Tips),
                    LocalTextConfig.GetText(LocalTextDefine.DownloadNewAppAndReinstall), _ => QuitGame(),
                    LocalTextConfig.GetText(LocalTextDefine.Okay), forceNew: true);
                UploadHotupdateLog(EHotupdateTracking.ForceUpdatePkg).Coroutine();
                App.OpenAddress(newest.url);
            },
            LocalTextConfig.GetText(LocalTextDefine.GoToDownload), LocalTextConfig.GetText(LocalTextDefine.QuitGame));
    }

    /// <summary>A box that is known to end the start, so that no other one comes on top of it.</summary>
    private void ShowEndOfStart(int text)
    {
        m_haveShowMsgBox = true;
        ShowEnd(text, LocalTextConfig.GetText(LocalTextDefine.Okay));
    }

    /// <summary>Tells why it does not go on. The only button ends the application.</summary>
    private void ShowEnd(int text, string button)
    {
        uiWaitingObj?.Active = false;
        MessageBox.Show(
            LocalTextConfig.GetText(LocalTextDefine.Tips), LocalTextConfig.GetText(text),
            _ =>
            {
                m_haveShowMsgBox = false;
                Leave();
            },
            button);
    }

    private void Leave()
    {
        EngineLog.Info("quit game");
        QuitGame();
    }
}
