using System.Net.Sockets;
using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>The servers that the network's harnesses try, all on this machine.</summary>
public sealed class HarnessServers : IDisposable
{
    /// <summary>Where the harness looks for a battle channel, and the number that it uses there.</summary>
    private const int KcpPort = 50001;
    private const uint KcpConversation = 0;

    private readonly KcpServer? kcp;

    /// <param name="kcpPort">Another one than the usual; 0 takes a free one.</param>
    public HarnessServers(int kcpPort = KcpPort)
    {
        Web.Logins.Game = Game;
        Web.Proxy.Key = RandomNumberGenerator.GetHexString(21);
        Tap = new ConnectionTap(Game.Port);
        try
        {
            kcp = new KcpServer(Game, kcpPort);
            Game.Do(() =>
            {
                Game.JoinFeatures();
                kcp.Open(Game.Players.Visit(1), KcpConversation);
            });
        }
        catch (SocketException taken) when (taken.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            // By another desk on this machine, which answers just as well.
        }
    }

    public GameServer Game { get; } = new();

    public LocalWeb Web { get; } = new();

    public UdpEcho Udp { get; } = new();

    /// <summary>The way to the game server that shows what comes from there.</summary>
    public ConnectionTap Tap { get; }

    /// <summary>The port of the battle channel; 0 when another desk has it.</summary>
    public int KcpPortInUse => kcp?.Port ?? 0;

    /// <summary>Leads a client here.</summary>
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
