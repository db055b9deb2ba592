using System.Text.Json;
using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>
/// Data of the current login from the login site and the publisher's platform, and the site's notices (news). Kept when the
/// player returns to the login panel. Main thread only.
/// </summary>
[Scripted]
public sealed class LoginManager : BaseManager<LoginManager>
{
    private const string NoChannel = "0";

    /// <summary>
    /// Last valid reply of the login site, which may be a rejection. Contains the token: never log it. Only valid for a
    /// login while <see cref="m_isLogined"/> is true.
    /// </summary>
    public static AuthResult? ProxyAuthResult { get; set; }

    /// <summary>Last login reply of the publisher's platform. Contains a token: never log it.</summary>
    public static QuorvexLoginData? QuorvexLoginData { get; set; }

    public static bool IsQuorvexLoginSuccess { get; set; }

    /// <summary>True if the login site has accepted the current account.</summary>
    public static bool m_isLogined { get; set; }

    /// <summary>Not used in C#; kept as part of the script API.</summary>
    public static bool m_isFirstEnter { get; set; } = true;

    /// <summary>Not used in C#; kept as part of the script API.</summary>
    public static AccountResponseDF? AccountResponseDF { get; set; }

    /// <inheritdoc cref="AccountResponseDF"/>
    public RequestServerListResponseDF? RequestServerListResponseDF { get; set; }

    public void Init()
    {
        m_isInit = true;
        QuorvexSdk.Instance.LogoutEvent = OnQuorvexLogout;
    }

    public override void Destroy()
    {
        m_isInit = false;
        QuorvexSdk.Instance.LoginEvent = null;
    }

    /// <summary>Disconnects from the game server, logs out of the publisher's platform, and tells the scripts.</summary>
    public void Logout()
    {
        ClearLogin();
        NetworkEvents.DisconnectPermanently.Raise();
        LuaManager.Instance.CallLuaFun(nameof(CSharpCallLuaPort), "Logout");
        ClearPlatformLogin();
    }

    /// <summary>Disconnects from the game server, so that another account can log in.</summary>
    public void Logout_0()
    {
        ClearLogin();
        NetworkEvents.StartHeartBeat.Raise(false);
        NetworkEvents.DisconnectPermanently.Raise();
    }

    public bool CheckAccountName(string? accountName, bool isShowTips)
    {
        var hasName = !string.IsNullOrEmpty(accountName);
        if (!hasName && isShowTips)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(
                LanguageManager.Instance.GetText(TextIdDefine.Id_LoginManager_Text_0));
        }

        return hasName;
    }

    /// <summary>Opens the platform's login.</summary>
    public void OnQuorvexLogin() => QuorvexSdk.Instance.Login(
        json => OnQuorvexLoginBack(Orv.JsonHelper.FromJson<QuorvexLoginData>(json) ?? new QuorvexLoginData()));

    public void OnQuorvexLoginBack(QuorvexLoginData data)
    {
        (QuorvexLoginData, IsQuorvexLoginSuccess) = (data, data.status == "1");
        if (IsQuorvexLoginSuccess)
        {
            LoginEvents.SdkLoggedIn.Raise();
        }
        else
        {
            CSharpCallLuaPort.Instance.ShowFlutter($"Quorvexsdk登录异常，请稍后再试，错误码：{data.status}");
        }
    }

    public void OnQuorvexAccountCenter() => QuorvexSdk.Instance.AccountCenter();

    /// <summary>Called when the player has logged out on one of the platform's own pages.</summary>
    public void OnQuorvexLogout(string msg)
    {
        EngineLog.Info($"logout msg:{msg}");
        ClearPlatformLogin();
        BackToLogin.EndSession(isLogout: false);
    }

    /// <summary>Requests the notices and shows them if there are any.</summary>
    public void GetNoticeInfo() => RequestNotices(NoticeInfoBack, isQuiet: false);

    /// <summary>Handles the reply. Errors are only logged, because nobody needs the notices to play.</summary>
    public void NoticeInfoBack(HttpRequestResultTypeEnum result, WebRequest request) => Show(request, showOnlyNew: false);

    /// <summary>
    /// Requests the notices and shows them only if some are new, from the account's second login on: new players start with
    /// their first battle. The player can enter the game meanwhile.
    /// </summary>
    internal void GetNewNotices()
    {
        var isFirstLogin = !PlayerPrefsUtil.HasKeyBindAccount(PPDefine.PP_Notices);
        if (isFirstLogin)
        {
            PlayerPrefsUtil.SetStringBindAccount(PPDefine.PP_Notices, "");
        }

        RequestNotices(
            (_, reply) =>
            {
                // The lobby would close them at once, and they count as seen.
                if (!isFirstLogin && NetworkManager.Instance.GetConnectState()
                    is not (NetworkDefine.ConnectStateEnum.Connecting or NetworkDefine.ConnectStateEnum.Success))
                {
                    Show(reply, showOnlyNew: true);
                }
            }, isQuiet: true);
    }

    private static void ClearLogin() => (m_isLogined, NetworkManager.Instance.m_haveLogin) = (false, false);

    private static void ClearPlatformLogin() => (QuorvexLoginData, IsQuorvexLoginSuccess) = (null, false);

    private static void RequestNotices(Action<HttpRequestResultTypeEnum, WebRequest> onReply, bool isQuiet)
    {
        var noticeRequest = new C2SGetNoticeInfo
        {
            packageVersion = XmlSetting.Instance.version,
            channelNo = QuorvexSdk.IsUsed ? QuorvexLoginData?.channelNo : NoChannel,
            env = $"{(QuorvexSdk.IsUsed ? XmlSetting.Instance.AppEnv : MainLoader.Instance?.AppEnv)}",
        };
        var request = LoginRequestHttpDataFormat.Create(LoginProxyId.Notice, noticeRequest, LoginDefine.LoginKey);
        var address = LoginProxyDefine.ProxyServerUrl;
        EngineLog.Info($"send notice:{address} {request.cmd}");
        var (loginCtrl, sceneId) = (LoginCtrl.Instance, CSharpCallLuaPort.Instance.GetCurrSceneId());
        HttpRequestManager.Instance.AsyncPost(address, request.ToString(), (result, reply) =>
        {
            // Ignore the reply if the player has already left the login or the home screen.
            if (loginCtrl == LoginCtrl.Instance && sceneId == CSharpCallLuaPort.Instance.GetCurrSceneId())
            {
                onReply(result, reply);
            }
        }, isQuiet);
    }

    private static void Show(WebRequest request, bool showOnlyNew)
    {
        try
        {
            var reply = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<ClusterNotice?[]>>(request.Text);
            if (reply?.data?.OfType<ClusterNotice>().ToArray() is { Length: > 0 } notices
                && (CheckNewNotices(notices) || !showOnlyNew))
            {
                UIManagerCS.Instance.OpenCS(PanelIdEnum.NoticePanel, isAsync: true);
                (UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel) as NoticeCtrl)?.SetParm(notices);
            }
        }
        catch (JsonException error)
        {
            Logger.LogWarning($"notice: {error.Message}");
        }
    }

    /// <summary>Returns true if the player hasn't seen some of the notices yet, and saves them as seen.</summary>
    private static bool CheckNewNotices(ClusterNotice[] notices)
    {
        var seenIds = PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_Notices).Split(' ');
        var noticeIds = Array.ConvertAll(notices, static notice => $"{notice.id}");
        PlayerPrefsUtil.SetStringBindAccount(PPDefine.PP_Notices, string.Join(' ', noticeIds));
        return noticeIds.Except(seenIds).Any();
    }
}
