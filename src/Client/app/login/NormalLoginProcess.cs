/*
 * Drives the login from the server list to the home scene. Start begins with the list; after that,
 * events move the process on, mostly through ChangeState, which stores the step, tells the
 * listeners and runs the action of that step. EnterLobby leads from the login site to the game
 * server, and is also called when a login is accepted that an earlier attempt to enter was waiting
 * for. The listeners are added in the constructor, so Destroy has to be called to release them.
 */
using static FleetClient.LoginAuthenticationStateEnum;
using static FleetClient.NormalLPStateEnum;

namespace FleetClient;

/// <summary>The standard login process, implemented as a state machine.</summary>
public sealed class NormalLoginProcess : BaseLoginProcess2
{
    /// <summary>True after the enter button has opened the account panel. The next accepted login enters the game.</summary>
    private bool isEntering;

    public NormalLoginProcess() => AddOrRemoveListeners(isAdd: true);

    public NormalLPStateEnum NormalLPState { get; private set; }

    public override void Start()
    {
        base.Start();
        ChangeState(RequestLoginServerList);
    }

    public override void Destroy()
    {
        // Done first, so that none of these events reaches this object while the base class cleans
        // up.
        AddOrRemoveListeners(isAdd: false);
        base.Destroy();
    }

    /// <summary>
    /// Continues to the game. Without the publisher's platform, this requires an accepted or saved account.
    /// </summary>
    public override void EnterLobby()
    {
        // A deferred attempt ends here and leaves isEntering as it was. OnLoginLoginServerResponse
        // calls this method again if IsEnterPending is set when the login is accepted.
        if (TryDeferEnter())
        {
            return;
        }

        // Example without the platform: no saved name gives a message, so isEntering becomes true
        // and the account panel opens. Once LoginManager.m_isLogined is true, the next call gets
        // null here, sets isEntering back to false and goes on to the game server.
        var missing = QuorvexSdk.IsUsed ? null : GetCredentialError();
        isEntering = missing is not null;
        if (missing is not null)
        {
            OpenAccountPanel();
            CSharpCallLuaPort.Instance.ShowFlutter(missing);
            return;
        }

        // With a connection, Authentication leads straight to the login request. Without one,
        // ConnectGameServer runs, and OnNetworkConnectStateChange continues once the connection
        // stands.
        ChangeState(NetworkManager.Instance.IsConnectSuccess() ? Authentication : ConnectionGameServer);
    }

    protected override void LoginLoginServerSuccess()
    {
        base.LoginLoginServerSuccess();
        UIManagerCS.Instance.CloseCS(PanelIdEnum.LoginAccountPanel);
    }

    /// <summary>
    /// Returns a message if the saved name or password is missing. An accepted account needs neither, as saving them may
    /// have failed because of a full disk.
    /// </summary>
    private static string? GetCredentialError() => LoginManager.m_isLogined ? null
        : StoredAccount.Length == 0 ? LanguageManager.Instance.GetText(TextIdDefine.Id_NormalLoginProcess_Text_10)
        : StoredPassword.Length == 0 ? "密码不能为空"
        : null;

    private static void LoginLoginServerFail() => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = "Login LoginServer Fail,And No Reason",
        m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_NormalLoginProcess_Text_5),
    });

    private static void OnLoginGameServerSuccess() => LoginEvents.EnterHomeScene.Raise(false);

    /// <summary>
    /// Serves both the constructor and Destroy, so a listener added here is removed by the same
    /// line.
    /// </summary>
    private void AddOrRemoveListeners(bool isAdd)
    {
        LoginEvents.ServerListReceived.Listen(OnReceiveServerList, isAdd);
        LoginEvents.LoginServerReplied.Listen(OnLoginLoginServerResponse, isAdd);
        NetworkEvents.ConnectStateChanged.Listen(OnNetworkConnectStateChange, isAdd);
        LoginEvents.AuthenticationStateChanged.Listen(OnAuthenticationStateChange, isAdd);
        LoginEvents.GameServerLoginSucceeded.Listen(OnLoginGameServerSuccess, isAdd);
    }

    private void ChangeState(NormalLPStateEnum state)
    {
        // Set before the event is raised, so that listeners reading NormalLPState see the new
        // step.
        NormalLPState = state;
        LoginEvents.LoginStateChanged.Raise();
        switch (state)
        {
            case RequestLoginServerList:
                SetServerList();
                break;
            // Without the platform this guard fails, and the same state reaches the next case,
            // which logs in with the account instead.
            case LoginLoginServer when QuorvexSdk.IsUsed:
                LoginManager.Instance.OnQuorvexLogin();
                break;
            case LoginLoginServer:
                AutoLoginLoginServer();
                break;
            case ConnectionGameServer:
                ConnectGameServer();
                break;
            case Authentication:
                // Doesn't wait for a result. The nested call makes one change to Authentication
                // raise LoginStateChanged twice, first with step 4, then with step 5.
                ChangeState(LoginGameServer);
                break;
            // If EnsureLoggedIn returns false, no case matches: nothing is sent, although
            // NormalLPState is already LoginGameServer.
            case LoginGameServer when EnsureLoggedIn():
                NetworkManager.Instance.C2SLogin();
                break;
        }
    }

    private void OnReceiveServerList() => ChangeState(LoginLoginServer);

    private void OnLoginLoginServerResponse()
    {
        switch (LoginLoginServerState)
        {
            case LoginLoginServerStateEnum.LoginLoginServerSuccess:
                LoginLoginServerSuccess();
                // With neither flag set, the process stays at this step until EnterLobby is called
                // from outside.
                if (IsEnterPending || isEntering)
                {
                    EnterLobby();
                }

                break;
            case LoginLoginServerStateEnum.LoginLoginServerFail:
                LoginLoginServerFail();
                break;
            default:
                Logger.LogErrorUnlimited(
                    $"Normal Login : can not find data : m_loginLoginServerState({LoginLoginServerState})");
                break;
        }
    }

    /// <summary>
    /// Sends the login after connecting. Skipped after a reconnect, which sends its own login request: a second one would
    /// end the session.
    /// </summary>
    private void OnNetworkConnectStateChange()
    {
        if (NetworkManager.Instance is var network && network.IsConnectSuccess() && !network.m_haveLogin
            && !network.IsWaitingProto(ProtoIdDefine.LOGIN_LOGIN))
        {
            ChangeState(LoginGameServer);
        }
    }

    private void OnAuthenticationStateChange()
    {
        // A failure opens the panel and leaves the step unchanged. A later success closes it and
        // resumes with the login to the game server.
        switch (LoginAuthenticationState)
        {
            case AuthenticationFail:
                UIManagerCS.Instance.Open(PanelIdEnum.LoginAuthenticationPanel, isAsync: true);
                break;
            case AuthenticationSuccess:
                UIManagerCS.Instance.CloseCS(PanelIdEnum.LoginAuthenticationPanel);
                ChangeState(LoginGameServer);
                break;
            default:
                Logger.LogErrorUnlimited(
                    $"Normal Login : can not find data : LoginAuthenticationState({LoginAuthenticationState})");
                break;
        }
    }
}
