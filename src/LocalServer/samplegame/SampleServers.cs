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

    private readonly Store accountStore;
    private readonly Scene login;
    private readonly Scene gate;
    private readonly Scene map;

    /// <param name="port">TCP port of the login server; 0 for any free one. Throws if the port is in use.</param>
    /// <param name="webPort">WebSocket port of the login server; 0 for any free one.</param>
    /// <param name="accountsFile">File for accounts. Null keeps them in memory only.</param>
    public SampleServers(int port = LoginPort, int webPort = WebLoginPort, string? accountsFile = null)
    {
        SessionNetworkSetup.AddTo(Game.Scene);
        var (loginService, loginAddress) = CreateTcpService(port);
        accountStore = new Store(accountsFile);
        (login, gate, map) = (Add(SceneType.Realm), Add(SceneType.Gate), Add(SceneType.Map));

        var multiplexed = new MultiplexedService(ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0));
        map.AddComponent<SessionHost, AService, int>(
            multiplexed, SessionStreamDispatcherType.SessionStreamDispatcherServerInner);
        foreach (var sampleMap in map.AddComponent<MapServer>().Maps)
        {
            sampleMap.VisibilityChanged += (ship, other, isNear) => VisibilityChanged?.Invoke(ship.Id, other.Id, isNear);
        }

        var gateServer = gate.AddComponent<Gate, IPEndPoint>(multiplexed.Address);
        var loginServer = login.AddComponent<LoginServer, AccountRegistry, Gate>(new AccountRegistry(accountStore), gateServer);
        LoginAddress = StartListening((loginService, loginAddress), CreateTcpService(0));
        WebLoginAddress = StartListening(CreateWebService(webPort), CreateWebService(0));

        // Clients use the same transport protocol for the login server and the gate server.
        string StartListening((AService Service, string Address) forLogin, (AService Service, string Address) forGate)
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
    public event Action<long, long, bool>? VisibilityChanged;

    public string LoginAddress { get; }

    public string WebLoginAddress { get; }

    public void Dispose()
    {
        // Close the account file before the login server's port is free: the next host opens the same file.
        gate.Dispose();
        map.Dispose();
        accountStore.Dispose();
        login.Dispose();
    }

    private static Scene Add(SceneType type) => EntitySceneFactory.CreateScene(0, type, type.ToString(), Game.Scene);

    private static (AService Service, string Address) CreateTcpService(int port)
    {
        var service = new TService(
            ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, port), ServiceType.Outer);
        return (service, service.LocalAddress!.ToString());
    }

    private static (AService Service, string Address) CreateWebService(int port)
    {
        port = LocalPort.FindFreePort(port);

        // Without "localhost": where no hosts file defines it, as in minimal containers, the service could not start.
        var host = $"{IPAddress.Loopback}:{port}";
        return (new WService(ThreadSynchronizationContext.Instance, [$"http://{host}/"]), $"ws://{host}/");
    }
}
