using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The servers of the sample game, in one process scene: who players are, the gate that they come through, and the map
/// behind it. They listen on this machine only, as passwords travel in the clear.
/// </summary>
public sealed class SampleServers : System.IDisposable
{
    /// <summary>Where clients look for the login server.</summary>
    public const int LoginPort = 10002;

    /// <summary>The same over WebSockets.</summary>
    public const int WebLoginPort = 10003;

    private readonly Store accounts;
    private readonly Scene login;
    private readonly Scene gate;
    private readonly Scene map;

    /// <param name="port">Of the login server; 0 takes a free one. Fails when somebody else has it.</param>
    /// <param name="webPort">The same over WebSockets.</param>
    /// <param name="accountsFile">Without one everybody is forgotten at the end.</param>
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

        // Whoever logs in over one kind of line goes on over the same.
        string Open((AService Service, string Address) forLogin, (AService Service, string Address) forGate)
        {
            gateServer.Listen(forGate.Service);
            loginServer.Listen(forLogin.Service, forGate.Address);
            return forLogin.Address;
        }
    }

    /// <summary>Told whose player, by the number, is shown whose ship from now on, or no more.</summary>
    public event Action<long, long, bool>? SightChanged;

    public string LoginAddress { get; }

    public string WebLoginAddress { get; }

    public void Dispose()
    {
        // Who waits for the login server's port opens the same accounts next.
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
        // The listener can't look for a free port itself.
        using (var probe = LocalPort.Listen(port))
        {
            port = ((IPEndPoint)probe.LocalEndPoint!).Port;
        }

        // Only who asks for one of these names gets in.
        string[] names = [$"http://{IPAddress.Loopback}:{port}/", $"http://localhost:{port}/"];
        return (new WService(ThreadSynchronizationContext.Instance, names), $"ws://{IPAddress.Loopback}:{port}/");
    }
}
