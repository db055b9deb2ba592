using System.Net;
using System.Net.Sockets;
using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// The game server for one machine: takes connections on the loopback address and lets the features answer. It does one
/// thing at a time; whoever is no feature uses <see cref="Do"/> for what touches players.
/// </summary>
public sealed class GameServer : IDisposable
{
    private const int Second = 1000;

    /// <summary>Where the store has the clock, once a minute.</summary>
    private const string KeptTime = "time";

    private static readonly ServerClock clock = new(TimeProvider.System);
    private static long lastNumber;

    private readonly Lock gate = new();
    private readonly Answers answers = new();
    private readonly HashSet<GameLine> lines = [];
    private readonly List<Action<Player, S2CLogin>> loginParts = [];
    private readonly System.Threading.Timer seconds;
    private List<IGameFeature>? features;
    private Socket? listener;
    private long lastKept;

    /// <param name="port">The wanted one; 0 takes a free one.</param>
    /// <param name="store">Keeps accounts and what players own; without one they end with the server.</param>
    public GameServer(int port = 0, Store? store = null)
    {
        Port = port;
        Store = store ??= new Store();
        (Accounts, Players) = (new Accounts(store), new Players(store));
        clock.GoOnFrom(store.Read<long[]>(KeptTime));
        Kcp = new KcpEnd(this);
        Matches = new Matches(this);
        FleetFights = new FleetFights(this);
        Dungeons = new DungeonRuns(this);
        IsOpen = true;
        seconds = new System.Threading.Timer(_ => Tick(Now), null, Second, Second);
    }

    /// <summary>Told of every message that goes by, on the thread that handles it.</summary>
    public event Action<SeenFrame>? Seen;

    /// <summary>Told, as a feature is, when a connection has ended.</summary>
    public event Action<GameLine>? Left;

    /// <summary>Tells features the server's clock, once a second.</summary>
    public event Action<long>? Ticked;

    /// <summary>Told when the server ends, as the last chance to write something down.</summary>
    public event Action? Closing;

    /// <summary>Told of every request of a player that was answered and not refused, by its protocol id.</summary>
    public event Action<Player, int>? Answered;

    /// <summary>How long minors may play.</summary>
    public TimeSpan MinorsTime { get; set; } = TimeSpan.FromHours(1);

    /// <summary>Whether everybody who comes finds a battle under way.</summary>
    public int? ResumedBattle { get; set; }

    /// <summary>
    /// A folder for what the worlds that fights are judged in keep while they are open. By default they use the
    /// system's temporary folder.
    /// </summary>
    public string? Cache { get; set; }

    /// <summary>Where the battles are that players have reports of; without one they may be anywhere.</summary>
    public ReplayShelf? Replays { get; set; }

    public int Port { get; private set; }

    public Switches Switches { get; } = new();

    public Players Players { get; }

    internal Accounts Accounts { get; }

    /// <summary>Keeps what belongs to no single player.</summary>
    internal Store Store { get; }

    internal Teams Teams { get; } = new();

    internal DungeonRuns Dungeons { get; }

    /// <summary>How to find the inner map where a player has fleets, by what they do there.</summary>
    internal Dictionary<DoingType, Func<Player, MapRun?>> Maps { get; } = [];

    public KcpEnd Kcp { get; }

    public Matches Matches { get; }

    public FleetFights FleetFights { get; }

    /// <summary>The server's clock in milliseconds, which never goes back: for all that takes its time.</summary>
    public static long Now => clock.Now;

    /// <summary>The machine's, which may be set back: for what players know by its date.</summary>
    public static long Date => ToDate(Now);

    /// <summary>The <see cref="Date"/> at a time of the server's clock.</summary>
    public static long ToDate(long time) => clock.ToDate(time);

    /// <summary>A number that nothing else has got: the clock's time, or the next one that is free.</summary>
    public static long NewNumber()
    {
        lock (clock)
        {
            return lastNumber = Math.Max(Now, lastNumber + 1);
        }
    }

    /// <summary>
    /// A closed server refuses connections and cuts those that are there. It still knows its players.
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
                CutLines();
            }
        }
    }

    /// <summary>
    /// Answers a message of players. A null reply is none; to turn it down, throw a <see cref="Refusal"/>.
    /// </summary>
    public void Answer<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply?> answer) where TReply : class =>
        answers.Add(protoId, answer);

    /// <summary>Takes a message of players that has no reply.</summary>
    public void Hear<TMessage>(int protoId, Action<Player, TMessage> hear) =>
        answers.Add<TMessage, object>(protoId, (player, message) =>
        {
            hear(player, message);
            return null;
        });

    /// <summary>Answers a message of anybody who is connected.</summary>
    public void AnswerGuests<TRequest, TReply>(int protoId, Func<GameLine, TRequest, TReply?> answer)
        where TReply : class => answers.AddForGuests(protoId, answer);

    /// <summary>Adds a feature's part to what a player is told at the login.</summary>
    public void AtLogin(Action<Player, S2CLogin> fill) => loginParts.Add(fill);

    /// <summary>Everything about a player at the start of a session.</summary>
    public S2CLogin Describe(Player player)
    {
        var login = new S2CLogin { token = player.Token, serverTime = Now };
        loginParts.ForEach(fill => fill(player, login));
        return login;
    }

    /// <summary>Does what is due at a time. Happens by itself; tests need not wait for it.</summary>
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
                // It runs on a thread of nobody's, so it would end the program. The other features go on.
                EngineLog.Exception(error, "Local server");
            }
        }

        if (Now - lastKept >= 60 * Second)
        {
            KeepTime();
        }
    });

    /// <summary>Runs something between two messages.</summary>
    public void Do(Action action)
    {
        lock (gate)
        {
            action();
        }
    }

    /// <summary>Ends a player's session for the given reason.</summary>
    public void Kick(Player player, KickReason reason)
    {
        player.Push(ProtoIdDefine.LOGIN_KICK, new S2CKick { reason = reason });
        player.Line?.Close();
        Players.End(player);
    }

    /// <summary>Ends all connections as a lost network does.</summary>
    public void CutLines() => Do(() =>
    {
        foreach (var line in lines)
        {
            line.Cut();
        }
    });

    public void Dispose()
    {
        seconds.Dispose();
        IsOpen = false;
        Do(Dungeons.KeepAll);
        Do(() => Closing?.Invoke());
        Do(KeepTime);
        Kcp.Dispose();
        Matches.Dispose();
        FleetFights.Dispose();
    }

    /// <summary>Takes one frame of a client, without its length.</summary>
    internal void Handle(GameLine line, ReadOnlySpan<byte> bytes)
    {
        var isHeard = Frame.TryRead(bytes, out var frame) && frame.IsIntact && !Switches.IsSilent;
        lock (gate)
        {
            Show(isFromClient: true, isKcp: false, bytes, isHeard ? FrameFate.Passed : FrameFate.Ignored);
            if (!isHeard)
            {
                return;
            }

            if (line.Player?.FindReply(frame.MsgId) is { } known)
            {
                line.Send(known);
                return;
            }

            var isGuest = line.Player is null;
            var found = answers.Find(line, line.Player, frame.ProtoId, frame.Body);
            if (line.Player is { } player && found?.ProtoId == frame.ProtoId)
            {
                Answered?.Invoke(player, frame.ProtoId);
            }

            // Before anybody is told. A login changes nothing that would be missed.
            if (line.Player?.Save() == false && !isGuest)
            {
                found = Answers.Refuse(frame.ProtoId, Refusal.NotStored);
            }

            if (found is { } reply)
            {
                var answer = Frame.ForTcp(frame.MsgId, reply.ProtoId, reply.Body);
                line.Player?.KeepReply(frame.MsgId, answer);
                line.Send(answer);
            }
        }
    }

    /// <summary>Answers a message that came by the battle channel.</summary>
    internal (int ProtoId, byte[] Body)? Find(Player player, in Frame frame) =>
        answers.Find(null, player, frame.ProtoId, frame.Body);

    internal void Show(bool isFromClient, bool isKcp, ReadOnlySpan<byte> bytes, FrameFate fate)
    {
        if (Seen is { } watcher && Frame.TryRead(bytes, out var frame))
        {
            watcher(new SeenFrame(isFromClient, isKcp, frame.MsgId, frame.ProtoId, bytes.Length, fate));
        }
    }

    internal void Leave(GameLine line) => Do(() =>
    {
        lines.Remove(line);
        if (line.Player is { } player)
        {
            player.Attach(null);
        }

        Left?.Invoke(line);
    });

    /// <summary>Waits for the first client, as the start of the game has enough to do.</summary>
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
            // Players are told when anything of theirs isn't kept.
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
        try
        {
            while (true)
            {
                var socket = await door.AcceptAsync().ConfigureAwait(false);
                socket.NoDelay = true;
                Do(() =>
                {
                    JoinFeatures();
                    lines.Add(new GameLine(this, socket));
                });
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The server was closed.
        }
        catch (Exception error)
        {
            // Such as content of a feature that makes no sense.
            EngineLog.Exception(error, "The game server takes no more clients");
        }
    }
}
