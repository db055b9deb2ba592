using PB;

namespace FleetClient;

/// <summary>
/// The way from the login panel to the game server, as far as all kinds of it have it in common: the clusters to choose
/// from, the login at the chosen one's login site, and the line to the game server that it names. Lives as long as the
/// login panel. Main thread.
/// </summary>
public abstract partial class BaseLoginProcess2
{
    private bool m_canAutoLogin = true;
    private bool m_isAlreadyShowAnnouncement;

    protected BaseLoginProcess2() => Listen(isAdd: true);

    /// <summary>What the login site has said last.</summary>
    public LoginLoginServerStateEnum LoginLoginServerState { get; private set; }

    public LoginAuthenticationStateEnum LoginAuthenticationState { get; protected set; }

    public virtual void Start()
    {
        LoginManager.m_isLogined = false;
        LoginEvents.ProcessShown.Raise();
    }

    public virtual void Destroy() => Listen(isAdd: false);

    /// <summary>Goes on to the game server and into the game.</summary>
    public abstract void EnterLobby();

    /// <summary>Logs in with the account that was used last, once. Without one nothing happens.</summary>
    protected void AutoLoginLoginServer()
    {
        if (m_canAutoLogin)
        {
            m_canAutoLogin = false;
            SendLoginAuth(StoredAccount, StoredPassword, isShowTips: false);
        }
    }

    protected virtual void LoginLoginServerSuccess()
    {
        if (!m_isAlreadyShowAnnouncement)
        {
            m_isAlreadyShowAnnouncement = true;
            LoginManager.Instance.GetNewNotices();
        }
    }

    private void Listen(bool isAdd)
    {
        CommonEvents.ServerResult.Listen(OnComonS2CResult, isAdd);
        LoginEvents.SdkLoggedIn.Listen(AutoLoginLoginServer, isAdd);
    }

    /// <summary>The game server has refused the login: the player has to log in anew.</summary>
    private static void OnComonS2CResult(S2CResult result)
    {
        if (result.cmd == ProtoIdDefine.LOGIN_LOGIN)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(result.message ?? "");
            PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, "");
            LoginManager.m_isLogined = false;
            UIManagerCS.Instance.Open(PanelIdEnum.LoginAccountPanel, isAsync: true);
        }
    }
}
