using FleetEngine;

namespace FleetClient;

/// <summary>
/// Data of the current login from the login site and the publisher's platform. Kept when the player returns to the login
/// panel. Main thread only.
/// </summary>
[Scripted]
public sealed partial class LoginManager : BaseManager<LoginManager>
{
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

    /// <summary>Unused; kept because scripts may name it.</summary>
    public static bool m_isFirstEnter { get; set; } = true;

    /// <summary>Unused; kept because scripts may name it.</summary>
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
        ForgetLogin();
        NetworkEvents.DisconnectForGood.Raise();
        LuaManager.Instance.CallLuaFun(nameof(CSharpCallLuaPort), "Logout");
        ForgetPlatform();
    }

    /// <summary>Disconnects from the game server, so that another account can log in.</summary>
    public void Logout_0()
    {
        ForgetLogin();
        NetworkEvents.StartHeartBeat.Raise(false);
        NetworkEvents.DisconnectForGood.Raise();
    }

    public bool CheckAccountName(string? accountName, bool isShowTips)
    {
        var isGiven = !string.IsNullOrEmpty(accountName);
        if (!isGiven && isShowTips)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(
                LanguageManager.Instance.GetText(TextIdDefine.Id_LoginManager_Text_0));
        }

        return isGiven;
    }

    /// <summary>Opens the platform's login.</summary>
    public void OnQuorvexLogin() => QuorvexSdk.Instance.Login(
        answer => OnQuorvexLoginBack(Orv.JsonHelper.FromJson<QuorvexLoginData>(answer) ?? new QuorvexLoginData()));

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
        ForgetPlatform();
        BackToLogin.Go(isLogout: false);
    }

    private static void ForgetLogin() => (m_isLogined, NetworkManager.Instance.m_haveLogin) = (false, false);

    private static void ForgetPlatform() => (QuorvexLoginData, IsQuorvexLoginSuccess) = (null, false);
}
