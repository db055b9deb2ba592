/*
 * Serves the account panel by passing its calls on to LoginCtrl. The reference is taken in Init
 * and dropped in Destroy; without it, the queries return an empty list, null, 0 or false instead
 * of failing.
 */
namespace FleetClient;

/// <summary>Controller of the account panel. Forwards to <see cref="LoginCtrl"/>.</summary>
public sealed class LoginAccountCtrl : BaseCtrlSingleton<LoginAccountCtrl>
{
    private LoginCtrl? m_loginCtrl;

    public override void Init(params object?[] args)
    {
        base.Init(args);
        m_loginCtrl = LoginCtrl.Instance;
    }

    public override void Destroy()
    {
        m_loginCtrl = null;
        base.Destroy();
    }

    public IReadOnlyList<LoginServerInfo> GetLoginServerInfoList() => m_loginCtrl?.GetLoginServerInfoList() ?? [];

    public LoginServerInfo? GetLoginServerInfoByIndex(int index) => m_loginCtrl?.GetLoginServerInfoByIndex(index);

    /// <summary>
    /// A missing LoginCtrl also gives 0, so the result doesn't prove that the list has a first
    /// entry.
    /// </summary>
    public int GetLoginServerListIndex() => m_loginCtrl?.GetLoginServerListIndex() ?? 0;

    /// <inheritdoc cref="LoginCtrl.SetLoginServerListIndex"/>
    public bool SetLoginServerListIndex(int index) => m_loginCtrl?.SetLoginServerListIndex(index) ?? false;

    /// <summary>Logs out the current account, then logs in with the given one.</summary>
    public void SendAccountAuthentication(string accountName, string password, bool isShowTips)
    {
        // Doesn't depend on m_loginCtrl: if that is null, the logout still happens and no login
        // follows.
        LoginManager.Instance.Logout_0();
        m_loginCtrl?.SendAccountAuthentication(accountName, password, isShowTips);
    }
}
