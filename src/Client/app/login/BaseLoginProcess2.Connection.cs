using System.Globalization;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

// Connection to the game server.
public abstract partial class BaseLoginProcess2
{
    private static bool UsesLocalServer => LoginProxyDefine.IsInProxyDebug
        && LoginProxyDefine.LocalGameServerUrl.Length > 0 && LoginProxyDefine.LocalGamePort.Length > 0;

    /// <summary>Connects to the game server that the login site has assigned, or shows why the player can't play.</summary>
    public void ConnectGameServer()
    {
        var login = LoginManager.ProxyAuthResult;
        if (UsesLocalServer)
        {
            ConnectLocalServer();
        }
        else if (login is { loginwaylay: true })
        {
            ShowLoginError(login.loginWaylayNotice);
        }
        else if (login is { accountBan: true })
        {
            ShowLoginError("您的账号已被封禁");
        }
        else if (EnsureLoggedIn())
        {
            Connect(login?.optimalApp);
        }
    }

    /// <summary>
    /// True if the current account was accepted; otherwise opens the login. The login site's last reply isn't enough,
    /// because it is kept after a logout or rejection.
    /// </summary>
    protected static bool EnsureLoggedIn()
    {
        if (LoginManager.m_isLogined && LoginManager.ProxyAuthResult is not null)
        {
            return true;
        }

        CSharpCallLuaPort.Instance.ShowFlutter("服务端返回的AuthResult数据异常");
        OpenAccountPanel();
        return false;
    }

    /// <summary>
    /// Opens the panel for name and password. Does nothing with the publisher's platform, which has its own login pages.
    /// </summary>
    protected static void OpenAccountPanel()
    {
        if (!QuorvexSdk.IsUsed)
        {
            UIManagerCS.Instance.Open(PanelIdEnum.LoginAccountPanel, isAsync: true);
        }
    }

    private static void Connect(AppInfo? server)
    {
        if (server is null)
        {
            ShowLoginError("服务器下发的登录数据为空");
            return;
        }

        NetworkManager.Instance.Connect(server.host, server.port, ConnectServerTypeEnum.GameServer);
    }

    /// <summary>Connects to the game server that a developer has entered instead of the assigned one.</summary>
    private static void ConnectLocalServer()
    {
        var (host, port) = (LoginProxyDefine.LocalGameServerUrl, LoginProxyDefine.LocalGamePort);
        EngineLog.Info($"local game url:{host}, port:{port}");
        if (!int.TryParse(port, CultureInfo.InvariantCulture, out var portNumber))
        {
            Logger.LogErrorUnlimited($"The game server's port is not a valid number: {port}");
        }
        else if (EnsureLoggedIn())
        {
            NetworkManager.Instance.Connect(host, portNumber, ConnectServerTypeEnum.GameServer);
        }
    }

    private static void ShowLoginError(string text) => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = text,
        m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_NetworkManager_Text_1),
        m_actionButtonOk = static () => BackToLogin.EndSession(isLogout: false),
    });
}
