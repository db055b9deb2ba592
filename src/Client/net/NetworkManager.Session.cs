namespace FleetClient;

// Session with the game server.
public sealed partial class NetworkManager
{
    public bool m_haveLogin
    {
        get => session?.HaveLogin == true;
        set => session!.HaveLogin = value;
    }

    /// <inheritdoc cref="GameSession.Token"/>
    public string m_token
    {
        get => session?.Token ?? "";
        set => session!.Token = value;
    }

    /// <summary>Sends the login request and resets the state of the previous session.</summary>
    public void C2SLogin() => session!.C2SLogin();

    /// <summary>Enters the game. New players see the intro film first.</summary>
    public void EnterGame() => session!.EnterGame();

    /// <summary>Tells the server that the scripts are running and can handle all messages.</summary>
    public void C2SInitialized() => SendMessage(ProtoIdDefine.LOGIN_INITIALIZED, new PB.C2SInitialized());

    /// <inheritdoc cref="SessionReconnect.C2SReconnect"/>
    public void C2SReconnect() => session!.C2SReconnect();

    /// <summary>Tells the server that the application went to the background or returned from it.</summary>
    public void C2SSwitchFB(bool isPause) => session!.C2SSwitchFB(isPause);
}
