/*
 * Keeps the session of each logged-in player and relays packets between these sessions and one map
 * server connection. Listen gives a new session the login message list and a timeout. The login
 * handler then redeems a key from Keys and calls AssignPlayer, which switches to the player
 * message list and attaches a GatePlayer. From then on, SendToMap labels packets with the player
 * id, and the connection's callbacks use the same id to find the session in playerSessions.
 */
using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Gate server, to which players stay connected. A player who presents a key from the login server can send messages to the
/// map server, but only for the own unit.
/// </summary>
internal sealed class Gate : Entity, IAwake<IPEndPoint>, IDestroy
{
    private static readonly Type[] loginMessages = [typeof(C2G_LoginGate)];
    /// <summary>
    /// Lacks C2G_LoginGate, so a session can't log in a second time.
    /// </summary>
    private static readonly Type[] playerMessages =
    [
        typeof(C2G_Ping), typeof(C2G_EnterMap), typeof(C2M_PathfindingResult), typeof(C2M_Stop), typeof(C2M_TransferMap),
    ];

    private readonly Dictionary<long, Session> playerSessions = [];
    private GateConnection mapConnection = null!;

    public GateLoginKeys Keys { get; } = new();

    public static bool IsForMap(Type messageType) =>
        messageType == typeof(C2G_EnterMap) || typeof(IActorRequest).IsAssignableFrom(messageType);

    /// <summary>Accepts players on a network service.</summary>
    public void Listen(AService service)
    {
        var host = AddChild<SessionHost, AService, int>(
            service, SessionStreamDispatcherType.SessionStreamDispatcherServerOuter);
        host.Accepted += static session =>
        {
            session.AddComponent<SessionPermissions>().AllowedMessages = loginMessages;
            session.AddComponent<SessionAcceptTimeoutComponent>();
            session.AddComponent<SessionIdleCheckerComponent, int>(NetThreadComponent.checkInteral);
        };
    }

    /// <summary>Assigns a session to a player and closes the player's previous session.</summary>
    public void AssignPlayer(Session session, long playerId)
    {
        // The old session's callback must remove its entry before the next line, because Add
        // throws on a duplicate key.
        playerSessions.GetValueOrDefault(playerId)?.Dispose();
        playerSessions.Add(playerId, session);
        session.RemoveComponent<SessionAcceptTimeoutComponent>();
        session.GetComponent<SessionPermissions>()!.AllowedMessages = playerMessages;
        session.AddComponent<GatePlayer>().PlayerId = playerId;
        Log.Info("player {0} connected", playerId);
        session.AddComponent<SessionCallbackComponent>().DisposeCallback = closedSession =>
        {
            Log.Info("player {0} disconnected: {1}", playerId, closedSession.Error);
            playerSessions.Remove(playerId);
            mapConnection.SendSessionEnd(playerId);
        };
    }

    /// <summary>
    /// Needs the GatePlayer from AssignPlayer; until then, the permissions let no map message
    /// through.
    /// </summary>
    public void SendToMap(Session session, MemoryStream packet) =>
        mapConnection.Send(session.GetComponent<GatePlayer>()!.PlayerId, packet);

    internal void Awake(IPEndPoint mapAddress) => mapConnection = new GateConnection(
        mapAddress,
        (playerId, packet) => playerSessions.GetValueOrDefault(playerId)?.Send(0, packet),
        playerId => playerSessions.GetValueOrDefault(playerId)?.Dispose(),
        error =>
        {
            // Loops over a copy, because each disposal removes an entry through the callback. The
            // error is set first so that the callback can log it.
            foreach (var session in playerSessions.Values.ToArray())
            {
                session.Error = error;
                session.Dispose();
            }
        });

    internal void Destroy() => mapConnection.Dispose();
}

internal sealed class GateAwakeSystem : AwakeSystem<Gate, IPEndPoint>
{
    protected override void Awake(Gate self, IPEndPoint map) => self.Awake(map);
}

internal sealed class GateDestroySystem : DestroySystem<Gate>
{
    protected override void Destroy(Gate self) => self.Destroy();
}
