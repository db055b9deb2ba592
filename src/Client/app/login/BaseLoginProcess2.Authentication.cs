using System.Text.Json;
using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

// Authentication at the login site of the selected cluster. Requests contain the password and replies the token, so neither
// may be logged.
public abstract partial class BaseLoginProcess2
{
    /// <summary>Request that the login site hasn't answered yet; null if there is none.</summary>
    private (string Address, string Data)? pendingRequest;
    private bool m_haveShowErrorMsgBox;

    protected static string StoredAccount => PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount);

    protected static string StoredPassword => PlayerPrefsUtil.GetPassword();

    /// <summary>
    /// True if the player wanted to continue before the login site had answered. The client then continues automatically
    /// after the reply.
    /// </summary>
    protected bool IsEnterPending { get; private set; }

    /// <summary>True if the login site, which stores the accounts, runs on this computer.</summary>
    public static bool IsLoginSiteLocal => Uri.TryCreate(LoginSiteUrl, UriKind.Absolute, out var site) && site.IsLoopback;

    private static string LoginSiteUrl =>
        LoginProxyDefine.IsInProxyDebug && LoginProxyDefine.LocalLoginServerUrl.Length > 0
            ? LoginProxyDefine.LocalLoginServerUrl
            : XmlSetting.Instance.UsingServer.Url;

    /// <summary>
    /// Sends a login request and saves the account for the next start. With the publisher's platform, its current account is
    /// used instead.
    /// </summary>
    /// <param name="isShowTips">True to show a message if the name or password is missing.</param>
    public void SendLoginAuth(string accountName, string password, bool isShowTips)
    {
        if (QuorvexSdk.IsUsed)
        {
            if (LoginManager.QuorvexLoginData is { } platformLogin)
            {
                Send(LoginProxyId.LoginBySDK, LoginRequestFactory.Create(platformLogin));
            }
        }
        else if (accountName.Length == 0)
        {
            ShowToast(LanguageManager.Instance.GetText(TextIdDefine.Id_BaseLoginProcess2_Text_12), isShowTips);
        }
        else if (password.Length == 0)
        {
            ShowToast("密码不能为空", isShowTips);
        }
        else
        {
            Player.Instance.SwitchAccount(accountName);
            PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, password);
            Send(LoginProxyId.LoginNoSDK, LoginRequestFactory.Create(accountName, password));
        }
    }

    /// <summary>Handles the login site's reply.</summary>
    public void LoginAuthBack(HttpRequestResultTypeEnum result, WebRequest request)
    {
        var reply = Read(request.Text);
        if (result == HttpRequestResultTypeEnum.Success && reply is { code: 0, data: { } login })
        {
            var isAccepted = login.auth != AuthResult.Rejected;
            (LoginManager.ProxyAuthResult, LoginManager.m_isLogined) = (login, isAccepted);
            LoginLoginServerState = isAccepted
                ? LoginLoginServerStateEnum.LoginLoginServerSuccess
                : LoginLoginServerStateEnum.LoginLoginServerFail;
            LoginEvents.LoginServerReplied.Raise();
        }
        else if (!m_haveShowErrorMsgBox)
        {
            m_haveShowErrorMsgBox = true;
            ShowError(reply?.data is null
                ? "登录服务器异常"
                : LanguageManager.Instance.GetText(TextIdDefine.Id_BaseLoginProcess2_Text_3));
        }
    }

    /// <summary>
    /// Returns true if a reply is pending, and remembers to continue automatically when the login is accepted.
    /// </summary>
    protected bool TryDeferEnter() => IsEnterPending = pendingRequest is not null && !LoginManager.m_isLogined;

    private static void ShowToast(string text, bool isShowTips)
    {
        if (isShowTips)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(text);
        }
    }

    private static LoginResponseHttpDataFormat<AuthResult>? Read(string text)
    {
        try
        {
            return Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<AuthResult>>(text);
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited($"BaseLoginProcess2.AccountAuthenticationCB : ({error.Message})");
            Logger.LogErrorUnlimited(LoginSiteUrl);
            return null;
        }
    }

    /// <summary>
    /// Sends a request unless the same one is pending. After a request for another account, only its own reply is used.
    /// </summary>
    private void Send(int command, object data)
    {
        var address = LoginSiteUrl;
        var request = LoginRequestHttpDataFormat.Create(command, data, LoginDefine.LoginKey);
        var requestKey = (address, request.data);
        if (requestKey == pendingRequest)
        {
            return;
        }

        (pendingRequest, IsEnterPending) = (requestKey, false);
        EngineLog.Info($"login, {address}: {command}");
        HttpRequestManager.Instance.AsyncPost(address, request.ToString(), (result, reply) =>
        {
            if (pendingRequest == requestKey)
            {
                pendingRequest = null;
                LoginAuthBack(result, reply);
            }
        });
    }

    private void ShowError(string text) => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = text,
        m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_BaseLoginProcess2_Text_4),
        m_actionButtonOk = () =>
        {
            m_haveShowErrorMsgBox = false;
            OpenAccountPanel();
        },
    });
}
