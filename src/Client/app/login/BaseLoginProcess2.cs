using PB;

namespace FleetClient;

/// <summary>
/// Base class of the login process: selects a server cluster, authenticates at its login site, and connects to the assigned
/// game server. Exists as long as the login panel. Main thread only.
/// </summary>
public abstract partial class BaseLoginProcess2
{
    private bool m_canAutoLogin = true;
    private bool m_isAlreadyShowAnnouncement;

    protected BaseLoginProcess2() => AddOrRemoveListeners(isAdd: true);

    /// <summary>Result of the last authentication.</summary>
    public LoginLoginServerStateEnum LoginLoginServerState { get; private set; }

    public LoginAuthenticationStateEnum LoginAuthenticationState { get; protected set; }

    public virtual void Start()
    {
        LoginManager.m_isLogined = false;
        LoginEvents.LoginProcessShown.Raise();
    }

    public virtual void Destroy() => AddOrRemoveListeners(isAdd: false);

    /// <summary>Connects to the game server and enters the game.</summary>
    public abstract void EnterLobby();

    /// <summary>Logs in with the last used account, once per login process. Does nothing if there is none.</summary>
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

    private void AddOrRemoveListeners(bool isAdd)
    {
        CommonEvents.ServerResult.Listen(OnComonS2CResult, isAdd);
        LoginEvents.SdkLoggedIn.Listen(AutoLoginLoginServer, isAdd);
    }

    /// <summary>Opens the account panel if the game server has rejected the login.</summary>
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
