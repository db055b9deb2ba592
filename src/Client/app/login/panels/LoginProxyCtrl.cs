namespace FleetClient;

/// <summary>Leads the client to a developer's own servers.</summary>
public sealed class LoginProxyCtrl : BaseCtrlSingleton<LoginProxyCtrl>
{
    /// <summary>Holds until the program ends. The client starts over, logged out.</summary>
    /// <param name="action">Runs when the preferences have been forgotten.</param>
    public void ChangeProxy(string proxyUrl, string loginUrl, string gameUrl, string gamePort, Action action)
    {
        LoginProxyDefine.LocalProxyServerUrl = proxyUrl;
        LoginProxyDefine.LocalLoginServerUrl = loginUrl;
        LoginProxyDefine.LocalGameServerUrl = gameUrl;
        LoginProxyDefine.LocalGamePort = gamePort;
        LoginProxyDefine.IsInProxyDebug = true;
        BackToLogin.Go(isLogout: true, action);
    }
}
