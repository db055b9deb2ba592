namespace FleetClient;

// The session with the game server, as the scripts and the rest of the client see it.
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

    /// <summary>Asks the server to let the player in, and forgets the session before.</summary>
    public void C2SLogin() => session!.C2SLogin();

    /// <summary>Shows a new player the opening film; everybody else goes straight into the game.</summary>
    public void EnterGame() => session!.EnterGame();

    /// <summary>Tells the server that the scripts have started and every message may come.</summary>
    public void C2SInitialized() => SendMessage(ProtoIdDefine.LOGIN_INITIALIZED, new PB.C2SInitialized());

    /// <inheritdoc cref="SessionReconnect.C2SReconnect"/>
    public void C2SReconnect() => session!.C2SReconnect();

    /// <summary>Tells the server that the application went to the background or came back.</summary>
    public void C2SSwitchFB(bool isPause) => session!.C2SSwitchFB(isPause);
}
