using System.Net;
using System.Net.Sockets;
using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Game server for the local machine: accepts connections on the loopback address and passes messages to the features.
/// Handles one message at a time under a lock. Code outside the features must use <see cref="Do"/> to access players.
/// </summary>
public sealed class GameServer : IDisposable
{
    private const int Second = 1000;

    /// <summary>Store key of the server clock, which is saved once a minute.</summary>
    private const string KeptTime = "time";

    private static readonly ServerClock clock = new(TimeProvider.System);
    private static long lastNumber;

    private readonly Lock gate = new();
    private readonly Lock watching = new();
    private readonly RequestHandlers handlers = new();
    private readonly HashSet<ClientConnection> connections = [];
    private readonly List<Action<Player, S2CLogin>> loginParts = [];
    private readonly System.Threading.Timer seconds;
    private List<IGameFeature>? features;
    private Socket? listener;
    private long lastKept;

    /// <param name="port">Port to listen on; 0 picks a free one.</param>
    /// <param name="store">Saves accounts and player data. Null keeps them in memory only.</param>
    public GameServer(int port = 0, Store? store = null)
    {
        Port = port;
        Store = store ??= new Store();
        (Accounts, Players) = (new Accounts(store), new Players(store));
        clock.GoOnFrom(store.Read<long[]>(KeptTime));
        Kcp = new KcpServer(this);
        Matches = new Matches(this);
        FleetFights = new FleetFights(this);
        Dungeons = new DungeonRuns(this);
        IsOpen = true;
        seconds = new System.Threading.Timer(_ => Tick(Now), null, Second, Second);
    }

    /// <summary>
    /// Raised for every message received or sent, one at a time, on the thread that handles it. Handlers must not wait for the
    /// server.
    /// </summary>
    public event Action<SeenFrame>? Seen;

    /// <summary>Raised under the server lock after a connection has ended.</summary>
    public event Action<ClientConnection>? Left;

    /// <summary>Raised under the server lock once a second, with the server time in milliseconds.</summary>
    public event Action<long>? Ticked;

    /// <summary>Raised when the server is disposed: the last chance to save data.</summary>
    public event Action? Closing;

    /// <summary>
    /// Raised when a feature has answered a player's request and not refused it. The number is the protocol id.
    /// </summary>
    public event Action<Player, int>? Answered;

    /// <summary>Play time allowed to minors.</summary>
    public TimeSpan MinorsTime { get; set; } = TimeSpan.FromHours(1);

    /// <summary>
    /// Id of a battle that every player resumes at login, unless another one is in progress. Null for none.
    /// </summary>
    public int? ResumedBattle { get; set; }

    /// <summary>
    /// Folder for temporary files of the headless battles that decide fights. Null uses the system's temporary folder.
    /// </summary>
    public string? Cache { get; set; }

    /// <summary>Replays of reported battles. Null if unknown; reports then never count as lost.</summary>
    public ReplayStore? Replays { get; set; }

    public int Port { get; private set; }

    public NetworkFaults Faults { get; } = new();

    public Players Players { get; }

    internal Accounts Accounts { get; }

    /// <summary>Saves data that belongs to no single player.</summary>
    internal Store Store { get; }

    internal Teams Teams { get; } = new();

    internal DungeonRuns Dungeons { get; }

    /// <summary>Finds the inner map (of a dungeon or a galaxy) that a player is on, by game mode.</summary>
    internal Dictionary<DoingType, Func<Player, MapRun?>> Maps { get; } = [];

    public KcpServer Kcp { get; }

    public Matches Matches { get; }

    public FleetFights FleetFights { get; }

    /// <summary>Server time in milliseconds. Never goes back, so use it for timers and durations.</summary>
    public static long Now => clock.Now;

    /// <summary>System time in milliseconds. May be set back, so use it only for dates that players see.</summary>
    public static long Date => ToDate(Now);

    /// <summary>Converts a server time to a <see cref="Date"/>.</summary>
    public static long ToDate(long time) => clock.ToDate(time);

    /// <summary>Unique, increasing id: the server time, or the previous id plus 1 if that is higher.</summary>
    public static long NewNumber()
    {
        lock (clock)
        {
            return lastNumber = Math.Max(Now, lastNumber + 1);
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
    public void Answer<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply?> answer) where TReply : class =>
        handlers.Add(protoId, answer);

    /// <summary>Registers the handler of a player's message that has no reply.</summary>
    public void Hear<TMessage>(int protoId, Action<Player, TMessage> hear) =>
        handlers.Add<TMessage, object>(protoId, (player, message) =>
        {
            hear(player, message);
            return null;
        });

    /// <summary>Registers the handler of a request that every client may send, even before the login.</summary>
    public void AnswerGuests<TRequest, TReply>(int protoId, Func<ClientConnection, TRequest, TReply?> answer)
        where TReply : class => handlers.AddForGuests(protoId, answer);

    /// <summary>Registers a callback that fills in a feature's part of the login reply.</summary>
    public void AtLogin(Action<Player, S2CLogin> fill) => loginParts.Add(fill);

    /// <summary>Creates the login reply: everything the client needs at the start of a session.</summary>
    public S2CLogin Describe(Player player)
    {
        var login = new S2CLogin { token = player.Token, serverTime = Now };
        loginParts.ForEach(fill => fill(player, login));
        return login;
    }

    /// <summary>
    /// Runs everything that is due at a server time. A timer calls this once a second; tests call it
    /// directly instead of waiting.
    /// </summary>
    public void Tick(long now) => Do(() =>
    {
        foreach (var feature in Ticked?.GetInvocationList().Cast<Action<long>>() ?? [])
        {
            try
            {
                feature(now);
            }
            catch (Exception error)
            {
                // This runs on a timer thread, where an unhandled exception would end the program. The other features
                // still get their tick.
                EngineLog.Exception(error, "Local server");
            }
        }

        if (Now - lastKept >= 60 * Second)
        {
            KeepTime();
        }
    });

    /// <summary>Runs an action under the server lock, so that no message is handled meanwhile.</summary>
    public void Do(Action action)
    {
        lock (gate)
        {
            action();
        }
    }

    /// <summary>Tells the client the reason and ends the player's session.</summary>
    public void Kick(Player player, KickReason reason)
    {
        player.Push(ProtoIdDefine.LOGIN_KICK, new S2CKick { reason = reason });
        player.Connection?.Close();
        Players.End(player);
    }

    /// <summary>Drops all connections without notice, like a network failure.</summary>
    public void DropConnections() => Do(() =>
    {
        foreach (var connection in connections)
        {
            connection.Cut();
        }
    });

    public void Dispose()
    {
        seconds.Dispose();

        // The client of this game has only just disconnected, and must count as having left its fight.
        Do(() => connections.Where(static connection => connection.IsClosedByClient).ToList()
            .ForEach(static connection => connection.Player?.Attach(null)));
        Do(Matches.NoteWhoHasLeft);
        Do(() => Arena.NoteWhoStays(Players.All));
        IsOpen = false;
        Do(Dungeons.SaveAll);
        Do(() => Closing?.Invoke());
        Do(KeepTime);
        Kcp.Dispose();
        Matches.Dispose();
        FleetFights.Dispose();
    }

    /// <summary>Handles one frame of a client, given without its length prefix.</summary>
    internal void Handle(ClientConnection connection, ReadOnlySpan<byte> bytes)
    {
        var isHeard = Frame.TryRead(bytes, out var frame) && frame.HasValidChecksum && !Faults.IsSilent;
        lock (gate)
        {
            Show(isFromClient: true, isKcp: false, bytes, isHeard ? FrameFate.Passed : FrameFate.Ignored);
            if (!isHeard)
            {
                return;
            }

            if (connection.Player?.FindReply(frame.MsgId) is { } known)
            {
                connection.Send(known);
                return;
            }

            var isGuest = connection.Player is null;
            var found = handlers.Find(connection, connection.Player, frame.ProtoId, frame.Body);
            if (connection.Player is { } player && found?.ProtoId == frame.ProtoId)
            {
                Answered?.Invoke(player, frame.ProtoId);
            }

            // Save before replying. A login isn't refused if saving fails, because it changes nothing that would be missed.
            if (connection.Player?.Save() == false && !isGuest)
            {
                found = RequestHandlers.Refuse(frame.ProtoId, RequestRejectedException.NotStored);
            }

            if (found is { } reply)
            {
                var answer = Frame.CreateForTcp(frame.MsgId, reply.ProtoId, reply.Body);
                connection.Player?.KeepReply(frame.MsgId, answer);
                connection.Send(answer);
            }
        }
    }

    /// <summary>Handles a message that came over the battle channel (KCP).</summary>
    internal (int ProtoId, byte[] Body)? Find(Player player, in Frame frame) =>
        handlers.Find(null, player, frame.ProtoId, frame.Body);

    internal void Show(bool isFromClient, bool isKcp, ReadOnlySpan<byte> bytes, FrameFate fate)
    {
        if (Seen is { } watcher && Frame.TryRead(bytes, out var frame))
        {
            lock (watching)
            {
                watcher(new SeenFrame(isFromClient, isKcp, frame.MsgId, frame.ProtoId, bytes.Length, fate));
            }
        }
    }

    internal void Leave(ClientConnection connection) => Do(() =>
    {
        connections.Remove(connection);
        if (connection.Player is { } player)
        {
            player.Attach(null);
        }

        Left?.Invoke(connection);
    });

    /// <summary>Creates the features when the first client connects, because the game is busy enough at startup.</summary>
    internal void JoinFeatures()
    {
        if (features is null)
        {
            features = [.. Features.Make<IGameFeature>()];
            features.ForEach(feature => feature.Join(this));
        }
    }

    private void KeepTime()
    {
        lastKept = Now;
        try
        {
            Store.Write(KeptTime, clock.Keep());
        }
        catch (NotStoredException)
        {
            // Ignored, because players are told when their own data can't be saved.
        }
    }

    private void Listen()
    {
        listener = LocalPort.Listen(Port);
        Port = ((IPEndPoint)listener.LocalEndPoint!).Port;
        _ = Accept(listener);
    }

    private async Task Accept(Socket door)
    {
        while (listener == door)
        {
            try
            {
                var socket = await door.AcceptAsync().ConfigureAwait(false);
                socket.NoDelay = true;
                Do(() =>
                {
                    JoinFeatures();
                    connections.Add(new ClientConnection(this, socket));
                });
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // The client has disconnected before it was accepted, or the server was closed.
                await LocalPort.PauseAfterFailure().ConfigureAwait(false);
            }
            catch (Exception error)
            {
                // For example, a feature has invalid content.
                EngineLog.Exception(error, "The game server no longer accepts connections");
                return;
            }
        }
    }
}
