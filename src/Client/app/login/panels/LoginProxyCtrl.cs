namespace FleetClient;

/// <summary>Connects the client to a developer's own servers.</summary>
public sealed class LoginProxyCtrl : BaseCtrlSingleton<LoginProxyCtrl>
{
    /// <summary>Sets the server addresses until the program ends, then logs out and restarts the client.</summary>
    /// <param name="action">Called after the preferences were cleared.</param>
    public void ChangeProxy(string proxyUrl, string loginUrl, string gameUrl, string gamePort, Action action)
    {
        LoginProxyDefine.LocalProxyServerUrl = proxyUrl;
        LoginProxyDefine.LocalLoginServerUrl = loginUrl;
        LoginProxyDefine.LocalGameServerUrl = gameUrl;
        LoginProxyDefine.LocalGamePort = gamePort;
        LoginProxyDefine.IsInProxyDebug = true;
        BackToLogin.EndSession(isLogout: true, action);
    }
}
