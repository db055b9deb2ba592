using System.Globalization;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

// The line to the game server.
public abstract partial class BaseLoginProcess2
{
    private static bool UsesOwnServer => LoginProxyDefine.IsInProxyDebug
        && LoginProxyDefine.LocalGameServerUrl.Length > 0 && LoginProxyDefine.LocalGamePort.Length > 0;

    /// <summary>Connects to the game server that the login site has named, or tells why the player can't play.</summary>
    public void ConnectGameServer()
    {
        var login = LoginManager.ProxyAuthResult;
        if (UsesOwnServer)
        {
            ConnectOwnServer();
        }
        else if (login is { loginwaylay: true })
        {
            ShowObstacle(login.loginWaylayNotice);
        }
        else if (login is { accountBan: true })
        {
            ShowObstacle("您的账号已被封禁");
        }
        else if (CheckLogin())
        {
            Connect(login?.optimalApp);
        }
    }

    /// <summary>
    /// Whether the account in use has been accepted; if not, the player is led to log in. What the login site has said
    /// before a logout or with a refusal stays known, but lets nobody in.
    /// </summary>
    protected static bool CheckLogin()
    {
        if (LoginManager.m_isLogined && LoginManager.ProxyAuthResult is not null)
        {
            return true;
        }

        CSharpCallLuaPort.Instance.ShowFlutter("服务端返回的AuthResult数据异常");
        OpenAccountPanel();
        return false;
    }

    /// <summary>Where the player can try again. The publisher's platform has pages of its own for that.</summary>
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
            ShowObstacle("服务器下发的登录数据为空");
            return;
        }

        NetworkManager.Instance.Connect(server.host, server.port, ConnectServerTypeEnum.GameServer);
    }

    /// <summary>A developer's own game server takes the place of the one that the login site has named.</summary>
    private static void ConnectOwnServer()
    {
        var (host, port) = (LoginProxyDefine.LocalGameServerUrl, LoginProxyDefine.LocalGamePort);
        EngineLog.Info($"local game url:{host}, port:{port}");
        if (!int.TryParse(port, CultureInfo.InvariantCulture, out var number))
        {
            Logger.LogErrorUnlimited($"The game server's port is no number: {port}");
        }
        else if (CheckLogin())
        {
            NetworkManager.Instance.Connect(host, number, ConnectServerTypeEnum.GameServer);
        }
    }

    private static void ShowObstacle(string text) => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = text,
        m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_NetworkManager_Text_1),
        m_actionButtonOk = static () => BackToLogin.Go(isLogout: false),
    });
}
