using System.Net.Sockets;
using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>Local servers for the network test harness.</summary>
public sealed class HarnessServers : IDisposable
{
    /// <summary>Default port and conversation id of the harness for KCP.</summary>
    private const int KcpPort = 50001;
    private const uint KcpConversation = 0;

    private readonly KcpServer? kcp;

    /// <param name="kcpPort">Port for KCP; 0 for any free one.</param>
    public HarnessServers(int kcpPort = KcpPort)
    {
        Web.Logins.Game = Game;
        Web.Proxy.Key = RandomNumberGenerator.GetHexString(21);
        Tap = new TcpTapProxy(Game.Port);
        try
        {
            kcp = new KcpServer(Game, kcpPort);
            Game.RunUnderLock(() =>
            {
                Game.CreateFeatures();
                kcp.Open(Game.Players.GetOrLoad(1), KcpConversation);
            });
        }
        catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            // Another harness on this machine uses the port; its server answers in the same way.
        }
    }

    public GameServer Game { get; } = new();

    public LocalHttpServer Web { get; } = new();

    public UdpEchoServer Udp { get; } = new();

    /// <summary>Proxy in front of the game server, which shows the received bytes.</summary>
    public TcpTapProxy Tap { get; }

    /// <summary>KCP port; 0 if another harness uses it.</summary>
    public int KcpPortInUse => kcp?.Port ?? 0;

    /// <summary>Settings with which a client connects to these servers.</summary>
    public LaunchSettings Launch => new() { ProxyUrl = Web.ProxyAddress, LoginKey = Web.Proxy.Key };

    public void Dispose()
    {
        Tap.Dispose();
        Udp.Dispose();
        kcp?.Dispose();
        Web.Dispose();
        Game.Dispose();
    }
}
