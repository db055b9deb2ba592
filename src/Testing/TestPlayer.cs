using FleetClient.LocalServer;
using PB;

namespace FleetClient.Testing;

/// <summary>Fake client for server tests: replaces everything above the network layer.</summary>
public sealed class TestPlayer(GameServer server) : NullPorts
{
    private bool isLoggingIn;
    private string? token;
    private S2CFightEnter? enterMessage;

    public override long AccountId => 7;

    public override string? Token => token;

    public override S2CFightEnter? EnterMessage => enterMessage;

    /// <summary>Last message shown to the player; empty if there was no error.</summary>
    public string Notice { get; set; } = "";

    /// <summary>
    /// Port to connect to. Differs from the server's port to connect through a <see cref="TcpTapProxy"/>.
    /// </summary>
    public int Port { get; init; } = server.Port;

    /// <summary>Opens a battle channel. The player must be logged in.</summary>
    public void EnterBattle()
    {
        server.RunUnderLock(() => enterMessage = server.Players.Find(AccountId) is not { } player ? null : new S2CFightEnter
        {
            nettingMode = 1,
            kcpHost = server.Kcp.Host,
            kcpPort = server.Kcp.Port,
            kcpConv = server.Kcp.Open(player),
        });
        NetworkManager.Instance.RecreateKcp();
    }

    public void LeaveBattle()
    {
        enterMessage = null;
        NetworkManager.Instance.DisconnectKcp();
    }

    /// <summary>Gets a login token and connects. <see cref="Update"/> completes the login.</summary>
    public void LogIn()
    {
        Notice = "";
        isLoggingIn = true;
        server.RunUnderLock(() => token = server.Players.CreateLoginToken(AccountId));
        Ports.Set(this);
        NetworkManager.Instance.Connect("127.0.0.1", Port, NetworkDefine.ConnectServerTypeEnum.GameServer);
    }

    /// <summary>Sends the login request when the connection is established. Call every frame.</summary>
    public void Update()
    {
        if (isLoggingIn && NetworkManager.Instance.IsConnectSuccess())
        {
            isLoggingIn = false;
            NetworkManager.Instance.C2SLogin();
        }
    }

    public override void ShowToast(string text) => Notice = text;

    public override void OpenLoginQueue(LoginQueueInfo position) =>
        Notice = $"{PlayerLanguage.CombineLanguages("排队", "In the queue")}: {position.loginQueueIdx}";

    public override void CloseLoginQueue() => Notice = "";

    public override void Start() => NetworkManager.Instance.C2SInitialized();
}
