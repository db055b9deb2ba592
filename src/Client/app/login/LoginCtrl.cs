/*
 * Creates a login process of the requested type in Init, passes the panel's calls on to it, and
 * releases it in Destroy. Without a process, commands to it do nothing and getters return neutral
 * values such as an empty list or index 0. Whether the account is accepted is kept in the static
 * LoginManager.m_isLogined, not here.
 */
namespace FleetClient;

/// <summary>Controller of the login panel. Owns the login process.</summary>
public sealed class LoginCtrl : BaseCtrlSingleton<LoginCtrl>
{
    private LoginProcessTypeEnum m_loginProcessType;

    /// <summary>The running login process. Null if its type is unknown, and after <see cref="Destroy"/>.</summary>
    public BaseLoginProcess2? m_baseLoginProcess { get; private set; }

    /// <param name="args">The first value is the <see cref="LoginProcessTypeEnum"/>.</param>
    public override void Init(params object?[] args)
    {
        base.Init(args);
        // Matches only if the first value really is a LoginProcessTypeEnum: no arguments, null or
        // a plain int such as 1 all give None.
        m_loginProcessType = args is [LoginProcessTypeEnum type, ..] ? type : LoginProcessTypeEnum.None;
        m_baseLoginProcess = LoginProcessFactory.GetLoginProcess(m_loginProcessType);
        LoginEvents.EnterHomeScene.Listen(OnEnterHomeScene);
    }

    public override void Destroy()
    {
        LoginEvents.EnterHomeScene.Listen(OnEnterHomeScene, isAdd: false);
        m_loginProcessType = LoginProcessTypeEnum.None;
        // The process listens to events from its constructor on, so it must be destroyed before
        // the reference is dropped; otherwise its handlers would stay registered.
        m_baseLoginProcess?.Destroy();
        m_baseLoginProcess = null;
        base.Destroy();
    }

    public void Start() => m_baseLoginProcess?.Start();

    public LoginProcessTypeEnum GetLoginProcessType() => m_loginProcessType;

    public NormalLPStateEnum GetNormalLPState() =>
        (m_baseLoginProcess as NormalLoginProcess)?.NormalLPState ?? NormalLPStateEnum.None;

    public IReadOnlyList<LoginServerInfo> GetLoginServerInfoList() => m_baseLoginProcess?.LoginServerInfoList ?? [];

    public LoginServerInfo? GetLoginServerInfoByIndex(int index) =>
        m_baseLoginProcess?.GetLoginServerInfoByIndex(index);

    public int GetLoginServerListIndex() => m_baseLoginProcess?.LoginServerListIndex ?? 0;

    /// <inheritdoc cref="BaseLoginProcess2.SetLoginServerListIndex"/>
    public bool SetLoginServerListIndex(int index)
    {
        // Authentication takes place at the selected cluster's login site, so an earlier
        // acceptance must not carry over. Because this runs first, even a refused choice, such as
        // a closed cluster or index -1, requires a new login.
        Logout();
        return m_baseLoginProcess?.SetLoginServerListIndex(index) ?? false;
    }

    /// <summary>Requires the account to log in again.</summary>
    public void Logout() => LoginManager.m_isLogined = false;

    public void ConnectGameServer() => m_baseLoginProcess?.ConnectGameServer();

    public void EnterLobby() => m_baseLoginProcess?.EnterLobby();

    /// <inheritdoc cref="BaseLoginProcess2.SendLoginAuth"/>
    public void SendAccountAuthentication(string accountName, string password, bool isShowTips) =>
        m_baseLoginProcess?.SendLoginAuth(accountName, password, isShowTips);

    private static void OnEnterHomeScene(bool isEnterGame)
    {
        UIManagerCS.Instance.CloseCS(PanelIdEnum.LoginAccountPanel);
        UIManagerCS.Instance.CloseCS(PanelIdEnum.LoginAuthenticationPanel);
        UIManagerCS.Instance.CloseCS(PanelIdEnum.AntiAddictionRemainTimePanel);
        // The login panels close in both cases; false only skips entering the game.
        if (isEnterGame)
        {
            NetworkManager.Instance.EnterGame();
        }
    }
}
