using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The sample game's servers in one process scene: login server, gate server and map server. They only accept connections
/// from this machine, because passwords are sent unencrypted.
/// </summary>
public sealed class SampleServers : System.IDisposable
{
    /// <summary>Default TCP port of the login server.</summary>
    public const int LoginPort = 10002;

    /// <summary>Default WebSocket port of the login server.</summary>
    public const int WebLoginPort = 10003;

    private readonly Store accounts;
    private readonly Scene login;
    private readonly Scene gate;
    private readonly Scene map;

    /// <param name="port">TCP port of the login server; 0 for any free one. Throws if the port is in use.</param>
    /// <param name="webPort">WebSocket port of the login server; 0 for any free one.</param>
    /// <param name="accountsFile">File for accounts. Null keeps them in memory only.</param>
    public SampleServers(int port = LoginPort, int webPort = WebLoginPort, string? accountsFile = null)
    {
        SessionNetwork.AddTo(Game.Scene);
        var (loginLine, loginAddress) = Listen(port);
        accounts = new Store(accountsFile);
        (login, gate, map) = (Add(SceneType.Realm), Add(SceneType.Gate), Add(SceneType.Map));

        var multiplexed = new MultiplexedService(ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0));
        map.AddComponent<SessionHost, AService, int>(
            multiplexed, SessionStreamDispatcherType.SessionStreamDispatcherServerInner);
        foreach (var one in map.AddComponent<MapServer>().Maps)
        {
            one.SightChanged += (ship, other, isNear) => SightChanged?.Invoke(ship.Id, other.Id, isNear);
        }

        var gateServer = gate.AddComponent<Gate, IPEndPoint>(multiplexed.Address);
        var loginServer = login.AddComponent<LoginServer, Accounts, Gate>(new Accounts(accounts), gateServer);
        LoginAddress = Open((loginLine, loginAddress), Listen(0));
        WebLoginAddress = Open(ListenToWeb(webPort), ListenToWeb(0));

        // Clients use the same transport protocol for the login server and the gate server.
        string Open((AService Service, string Address) forLogin, (AService Service, string Address) forGate)
        {
            gateServer.Listen(forGate.Service);
            loginServer.Listen(forLogin.Service, forGate.Address);
            return forLogin.Address;
        }
    }

    /// <summary>
    /// Raised when a ship becomes visible to a player (true) or invisible (false). The arguments are the player's id and the
    /// ship's id.
    /// </summary>
    public event Action<long, long, bool>? SightChanged;

    public string LoginAddress { get; }

    public string WebLoginAddress { get; }

    public void Dispose()
    {
        // Close the account file before the login server's port is free: the next host opens the same file.
        gate.Dispose();
        map.Dispose();
        accounts.Dispose();
        login.Dispose();
    }

    private static Scene Add(SceneType type) => EntitySceneFactory.CreateScene(0, type, type.ToString(), Game.Scene);

    private static (AService Service, string Address) Listen(int port)
    {
        var service = new TService(
            ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, port), ServiceType.Outer);
        return (service, service.LocalAddress!.ToString());
    }

    private static (AService Service, string Address) ListenToWeb(int port)
    {
        port = LocalPort.Find(port);

        // Only accept requests for these host names.
        string[] names = [$"http://{IPAddress.Loopback}:{port}/", $"http://localhost:{port}/"];
        return (new WService(ThreadSynchronizationContext.Instance, names), $"ws://{IPAddress.Loopback}:{port}/");
    }
}
