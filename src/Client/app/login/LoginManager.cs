using FleetEngine;

namespace FleetClient;

/// <summary>
/// Who is logged in: what the login site and the publisher's platform have said last. All of it outlives a return to
/// the login. Main thread.
/// </summary>
[Scripted]
public sealed partial class LoginManager : BaseManager<LoginManager>
{
    /// <summary>
    /// The login site's last answer that was not an error, which may still refuse the login. It carries the token:
    /// never log it. Only while <see cref="m_isLogined"/> does it let anybody in.
    /// </summary>
    public static AuthResult? ProxyAuthResult { get; set; }

    /// <summary>The platform's last answer to a login. Carries a token as well.</summary>
    public static QuorvexLoginData? QuorvexLoginData { get; set; }

    public static bool IsQuorvexLoginSuccess { get; set; }

    /// <summary>The login site has accepted the account that is in use now.</summary>
    public static bool m_isLogined { get; set; }

    /// <summary>The scripts' own.</summary>
    public static bool m_isFirstEnter { get; set; } = true;

    /// <summary>Kept for scripts that still name it.</summary>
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

    /// <summary>Leaves the game server and the platform's account, and tells the scripts.</summary>
    public void Logout()
    {
        ForgetLogin();
        NetworkEvents.DisconnectForGood.Raise();
        LuaManager.Instance.CallLuaFun(nameof(CSharpCallLuaPort), "Logout");
        ForgetPlatform();
    }

    /// <summary>Leaves the game server, so that another account can log in.</summary>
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

    /// <summary>Has the platform log the player in.</summary>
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

    /// <summary>The player has left the platform's account, in one of its own pages.</summary>
    public void OnQuorvexLogout(string msg)
    {
        EngineLog.Info($"logout msg:{msg}");
        ForgetPlatform();
        BackToLogin.Go(isLogout: false);
    }

    private static void ForgetLogin() => (m_isLogined, NetworkManager.Instance.m_haveLogin) = (false, false);

    private static void ForgetPlatform() => (QuorvexLoginData, IsQuorvexLoginSuccess) = (null, false);
}
