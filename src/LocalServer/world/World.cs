using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The servers of the sample game, in one process scene: who players are, the gate that they come through, and the map
/// behind it. They listen on this machine only, as passwords travel in the clear.
/// </summary>
public sealed class World : System.IDisposable
{
    /// <summary>Where clients look for the login server.</summary>
    public const int LoginPort = 10002;

    private readonly Store accounts;
    private readonly Scene login;
    private readonly Scene gate;
    private readonly Scene map;

    /// <param name="port">Of the login server; 0 takes a free one. Fails when somebody else has it.</param>
    /// <param name="accountsFile">Without one everybody is forgotten at the end.</param>
    public World(int port = LoginPort, string? accountsFile = null)
    {
        SessionNetwork.AddTo(Game.Scene);
        var loginLine = Listen(port, ServiceType.Outer);
        accounts = new Store(accountsFile);
        (login, gate, map) = (Add(SceneType.Realm), Add(SceneType.Gate), Add(SceneType.Map));

        var carried = new CarriedService(ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0));
        map.AddComponent<SessionHost, AService, int>(
            carried, SessionStreamDispatcherType.SessionStreamDispatcherServerInner);

        var door = gate.AddComponent<Gate, IPEndPoint>(carried.Address);
        var gateLine = Listen(0, ServiceType.Outer);
        door.Listen(gateLine);

        login.AddComponent<LoginServer, Accounts, Gate>(new Accounts(accounts), door)
            .Listen(loginLine, gateLine.LocalAddress!.ToString());
        LoginAddress = loginLine.LocalAddress!.ToString();
    }

    public string LoginAddress { get; }

    public void Dispose()
    {
        login.Dispose();
        gate.Dispose();
        map.Dispose();
        accounts.Dispose();
    }

    private static Scene Add(SceneType type) => EntitySceneFactory.CreateScene(0, type, type.ToString(), Game.Scene);

    private static TService Listen(int port, ServiceType type) =>
        new(ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, port), type);
}
