using System.Net;
using System.Net.Sockets;
using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Game server for the local machine: accepts connections on the loopback address and passes messages to the features.
/// Handles one message at a time under a lock. Code outside the features must use <see cref="RunUnderLock"/> to access players.
/// </summary>
public sealed class GameServer : IDisposable
{
    private const int Second = 1000;

    /// <summary>Store key of the server clock, which is saved once a minute.</summary>
    private const string TimeKey = "time";

    private static readonly ServerClock clock = new(TimeProvider.System);
    private static long lastId;

    private readonly Lock serverLock = new();
    private readonly Lock observerLock = new();
    private readonly RequestHandlers handlers = new();
    private readonly HashSet<ClientConnection> connections = [];
    private readonly List<Action<Player, S2CLogin>> loginHandlers = [];
    private readonly System.Threading.Timer tickTimer;
    private List<IGameFeature>? features;
    private Socket? listener;
    private long lastSaveTime;

    /// <param name="port">Port to listen on; 0 picks a free one.</param>
    /// <param name="store">Saves accounts and player data. Null keeps them in memory only.</param>
    public GameServer(int port = 0, Store? store = null)
    {
        Port = port;
        Store = store ??= new Store();
        (Accounts, Players) = (new AccountRegistry(store), new Players(store));
        clock.RestoreState(store.Read<long[]>(TimeKey));
        Kcp = new KcpServer(this);
        Matches = new Matches(this);
        FleetFights = new FleetFights(this);
        Dungeons = new DungeonRuns(this);
        IsOpen = true;
        tickTimer = new System.Threading.Timer(_ => Tick(Now), null, Second, Second);
    }

    /// <summary>
    /// Raised for every message received or sent, one at a time, on the thread that handles it. Handlers must not wait for the
    /// server.
    /// </summary>
    public event Action<ObservedFrame>? FrameObserved;

    /// <summary>Raised under the server lock after a connection has ended.</summary>
    public event Action<ClientConnection>? Left;

    /// <summary>Raised under the server lock once a second, with the server time in milliseconds.</summary>
    public event Action<long>? Ticked;

    /// <summary>Raised when the server is disposed: the last chance to save data.</summary>
    public event Action? Closing;

    /// <summary>
    /// Raised when a feature has answered a player's request and not refused it. The number is the protocol id.
    /// </summary>
    public event Action<Player, int>? RequestHandled;

    /// <summary>Play time allowed to minors.</summary>
    public TimeSpan MinorPlayTime { get; set; } = TimeSpan.FromHours(1);

    /// <summary>
    /// Id of a battle that every player resumes at login, unless another one is in progress. Null for none.
    /// </summary>
    public int? ResumedBattleId { get; set; }

    /// <summary>
    /// Folder for temporary files of the headless battles that decide fights. Null uses the system's temporary folder.
    /// </summary>
    public string? Cache { get; set; }

    /// <summary>Replays of reported battles. Null if unknown; reports then never count as lost.</summary>
    public ReplayStore? Replays { get; set; }

    public int Port { get; private set; }

    public NetworkFaults Faults { get; } = new();

    public Players Players { get; }

    internal AccountRegistry Accounts { get; }

    /// <summary>Saves data that belongs to no single player.</summary>
    internal Store Store { get; }

    internal Teams Teams { get; } = new();

    internal DungeonRuns Dungeons { get; }

    /// <summary>Finds the inner map (of a dungeon or a galaxy) that a player is on, by game mode.</summary>
    internal Dictionary<DoingType, Func<Player, MapSimulation?>> Maps { get; } = [];

    public KcpServer Kcp { get; }

    public Matches Matches { get; }

    public FleetFights FleetFights { get; }

    /// <summary>Server time in milliseconds. Never goes back, so use it for timers and durations.</summary>
    public static long Now => clock.Now;

    /// <summary>System time in milliseconds. May be set back, so use it only for dates that players see.</summary>
    public static long Date => ToDate(Now);

    /// <summary>Converts a server time to a <see cref="Date"/>.</summary>
    public static long ToDate(long serverTime) => clock.ToDate(serverTime);

    /// <summary>Unique, increasing id: the server time, or the previous id plus 1 if that is higher.</summary>
    public static long CreateUniqueId()
    {
        lock (clock)
        {
            return lastId = Math.Max(Now, lastId + 1);
        }
    }

    /// <summary>
    /// Whether the server accepts connections. Setting it to false also closes all connections, but
    /// keeps the players' sessions.
    /// </summary>
    public bool IsOpen
    {
        get => listener is not null;
        set
        {
            if (value && listener is null)
            {
                Listen();
            }
            else if (!value)
            {
                listener?.Dispose();
                listener = null;
                DropConnections();
            }
        }
    }

    /// <summary>
    /// Registers the handler of a player's request. Returning null sends no reply; throw a <see cref="RequestRejectedException"/>
    /// to reject the request.
    /// </summary>
    public void HandleRequest<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply?> handler) where TReply : class =>
        handlers.Add(protoId, handler);

    /// <summary>Registers the handler of a player's message that has no reply.</summary>
    public void Handle<TMessage>(int protoId, Action<Player, TMessage> handler) =>
        handlers.Add<TMessage, object>(protoId, (player, message) =>
        {
            handler(player, message);
            return null;
        });

    /// <summary>Registers the handler of a request that every client may send, even before the login.</summary>
    public void HandleAnonymousRequest<TRequest, TReply>(int protoId, Func<ClientConnection, TRequest, TReply?> handler)
        where TReply : class => handlers.AddForEveryone(protoId, handler);

    /// <summary>Registers a callback that fills in a feature's part of the login reply.</summary>
    public void AddLoginHandler(Action<Player, S2CLogin> addData) => loginHandlers.Add(addData);

    /// <summary>Creates the login reply: everything the client needs at the start of a session.</summary>
    public S2CLogin Describe(Player player)
    {
        var loginReply = new S2CLogin { token = player.Token, serverTime = Now };
        loginHandlers.ForEach(addData => addData(player, loginReply));
        return loginReply;
    }

    /// <summary>
    /// Runs everything that is due at a server time. A timer calls this once a second; tests call it
    /// directly instead of waiting.
    /// </summary>
    public void Tick(long now) => RunUnderLock(() =>
    {
        foreach (var tickHandler in Ticked?.GetInvocationList().Cast<Action<long>>() ?? [])
        {
            try
            {
                tickHandler(now);
            }
            catch (Exception error)
            {
                // This runs on a timer thread, where an unhandled exception would end the program. The other features
                // still get their tick.
                EngineLog.Exception(error, "Local server");
            }
        }

        if (Now - lastSaveTime >= 60 * Second)
        {
            SaveClock();
        }
    });

    /// <summary>Runs an action under the server lock, so that no message is handled meanwhile.</summary>
    public void RunUnderLock(Action action)
    {
        lock (serverLock)
        {
            action();
        }
    }

    /// <summary>Tells the client the reason and ends the player's session.</summary>
    public void Kick(Player player, KickReason reason)
    {
        player.Push(ProtoIdDefine.LOGIN_KICK, new S2CKick { reason = reason });
        player.Connection?.Close();
        Players.EndSession(player);
    }

    /// <summary>Drops all connections without notice, like a network failure.</summary>
    public void DropConnections() => RunUnderLock(() =>
    {
        foreach (var connection in connections)
        {
            connection.Abort();
        }
    });

    public void Dispose()
    {
        tickTimer.Dispose();

        // The client of this game has only just disconnected, and must count as having left its fight.
        RunUnderLock(() => connections.Where(static connection => connection.IsClosedByClient).ToList()
            .ForEach(static connection => connection.Player?.SetConnection(null)));
        RunUnderLock(Matches.RecordLeavingHost);
        RunUnderLock(() => Arena.SaveConnectedPlayers(Players.All));
        IsOpen = false;
        RunUnderLock(Dungeons.SaveAll);
        RunUnderLock(() => Closing?.Invoke());
        RunUnderLock(SaveClock);
        Kcp.Dispose();
        Matches.Dispose();
        FleetFights.Dispose();
    }

    /// <summary>Handles one frame of a client, given without its length prefix.</summary>
    internal void HandleFrame(ClientConnection connection, ReadOnlySpan<byte> bytes)
    {
        var isAccepted = Frame.TryRead(bytes, out var frame) && frame.HasValidChecksum && !Faults.IsSilent;
        lock (serverLock)
        {
            ReportFrame(isFromClient: true, isKcp: false, bytes, isAccepted ? FrameStatus.Passed : FrameStatus.Ignored);
            if (!isAccepted)
            {
                return;
            }

            if (connection.Player?.FindReply(frame.MsgId) is { } savedReply)
            {
                connection.Send(savedReply);
                return;
            }

            var wasLoggedOut = connection.Player is null;
            var result = handlers.HandleMessage(connection, connection.Player, frame.ProtoId, frame.Body);
            if (connection.Player is { } player && result?.ProtoId == frame.ProtoId)
            {
                RequestHandled?.Invoke(player, frame.ProtoId);
            }

            // Save before replying. A login isn't refused if saving fails, because it changes nothing that would be missed.
            if (connection.Player?.Save() == false && !wasLoggedOut)
            {
                result = RequestHandlers.CreateErrorReply(frame.ProtoId, RequestRejectedException.SaveFailed);
            }

            if (result is { } reply)
            {
                var replyFrame = Frame.CreateForTcp(frame.MsgId, reply.ProtoId, reply.Body);
                connection.Player?.SaveReply(frame.MsgId, replyFrame);
                connection.Send(replyFrame);
                if (connection.Player is { IsUnknownToClient: true } newSession)
                {
                    // The client would ignore pushes before the reply that starts a new session, or handle them twice.
                    newSession.SendUnconfirmedPushes();
                }
            }
        }
    }

    /// <summary>Handles a message that came over the battle channel (KCP).</summary>
    internal (int ProtoId, byte[] Body)? HandleBattleMessage(Player player, in Frame frame) =>
        handlers.HandleMessage(null, player, frame.ProtoId, frame.Body);

    internal void ReportFrame(bool isFromClient, bool isKcp, ReadOnlySpan<byte> bytes, FrameStatus status)
    {
        if (FrameObserved is { } frameObserver && Frame.TryRead(bytes, out var frame))
        {
            lock (observerLock)
            {
                frameObserver(new ObservedFrame(isFromClient, isKcp, frame.MsgId, frame.ProtoId, bytes.Length, status));
            }
        }
    }

    internal void RemoveConnection(ClientConnection connection) => RunUnderLock(() =>
    {
        connections.Remove(connection);
        if (connection.Player is { } player)
        {
            player.SetConnection(null);
        }

        Left?.Invoke(connection);
    });

    /// <summary>Creates the features when the first client connects, because the game is busy enough at startup.</summary>
    internal void CreateFeatures()
    {
        if (features is null)
        {
            features = [.. FeatureFactory.CreateAll<IGameFeature>()];
            foreach (var feature in features)
            {
                handlers.FeatureName = feature.GetType().Name;
                feature.RegisterHandlers(this);
            }
        }
    }

    private void SaveClock()
    {
        lastSaveTime = Now;
        try
        {
            Store.Write(TimeKey, clock.GetState());
        }
        catch (SaveFailedException)
        {
            // Ignored, because players are told when their own data can't be saved.
        }
    }

    private void Listen()
    {
        listener = LocalPort.Listen(Port);
        Port = ((IPEndPoint)listener.LocalEndPoint!).Port;
        Accept(listener);
    }

    /// <summary>
    /// Accepts clients until the server is closed. Returns void, not a task, so that an unexpected exception ends the program,
    /// for example if a feature has invalid content. Otherwise clients would wait for the server forever.
    /// </summary>
    private async void Accept(Socket listeningSocket)
    {
        while (listener == listeningSocket)
        {
            try
            {
                var socket = await listeningSocket.AcceptAsync().ConfigureAwait(false);
                socket.NoDelay = true;
                RunUnderLock(() =>
                {
                    CreateFeatures();
                    connections.Add(new ClientConnection(this, socket));
                });
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // The client has disconnected before it was accepted, or the server was closed.
                await LocalPort.PauseAfterFailure().ConfigureAwait(false);
            }
        }
    }
}
