using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Gate server, to which players stay connected. A player who presents a key from the login server can send messages to the
/// map server, but only for the own unit.
/// </summary>
internal sealed class Gate : Entity, IAwake<IPEndPoint>, IDestroy
{
    private static readonly Type[] forStrangers = [typeof(C2G_LoginGate)];
    private static readonly Type[] forPlayers =
    [
        typeof(C2G_Ping), typeof(C2G_EnterMap), typeof(C2M_PathfindingResult), typeof(C2M_Stop), typeof(C2M_TransferMap),
    ];

    private readonly Dictionary<long, Session> players = [];
    private GateConnection map = null!;

    public GateKeys Keys { get; } = new();

    public static bool IsForMap(Type message) =>
        message == typeof(C2G_EnterMap) || typeof(IActorRequest).IsAssignableFrom(message);

    /// <summary>Accepts players on a network service.</summary>
    public void Listen(AService service)
    {
        var host = AddChild<SessionHost, AService, int>(
            service, SessionStreamDispatcherType.SessionStreamDispatcherServerOuter);
        host.Accepted += static session =>
        {
            session.AddComponent<SessionRights>().Allowed = forStrangers;
            session.AddComponent<SessionAcceptTimeoutComponent>();
            session.AddComponent<SessionIdleCheckerComponent, int>(NetThreadComponent.checkInteral);
        };
    }

    /// <summary>Assigns a session to a player and closes the player's previous session.</summary>
    public void LetIn(Session session, long player)
    {
        players.GetValueOrDefault(player)?.Dispose();
        players.Add(player, session);
        session.RemoveComponent<SessionAcceptTimeoutComponent>();
        session.GetComponent<SessionRights>()!.Allowed = forPlayers;
        session.AddComponent<GatePlayer>().PlayerId = player;
        Log.Info("player {0} connected", player);
        session.AddComponent<SessionCallbackComponent>().DisposeCallback = ended =>
        {
            Log.Info("player {0} disconnected: {1}", player, ended.Error);
            players.Remove(player);
            map.SendEnd(player);
        };
    }

    public void SendToMap(Session session, MemoryStream packet) =>
        map.Send(session.GetComponent<GatePlayer>()!.PlayerId, packet);

    internal void Awake(IPEndPoint mapAddress) => map = new GateConnection(
        mapAddress,
        (player, packet) => players.GetValueOrDefault(player)?.Send(0, packet),
        player => players.GetValueOrDefault(player)?.Dispose(),
        error =>
        {
            foreach (var session in players.Values.ToArray())
            {
                session.Error = error;
                session.Dispose();
            }
        });

    internal void Destroy() => map.Dispose();
}

internal sealed class GateAwakeSystem : AwakeSystem<Gate, IPEndPoint>
{
    protected override void Awake(Gate self, IPEndPoint map) => self.Awake(map);
}

internal sealed class GateDestroySystem : DestroySystem<Gate>
{
    protected override void Destroy(Gate self) => self.Destroy();
}
