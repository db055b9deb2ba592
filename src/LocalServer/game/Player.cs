using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>
/// The session of somebody who is logged in. Outlives a lost connection, so that the client can come back to it.
/// </summary>
public sealed class Player
{
    private const int MostReplies = 256;

    /// <summary>Milliseconds. The client gathers its receipts for one second.</summary>
    private const int ReceiptTime = 4_000;

    private readonly Dictionary<int, byte[]> replies = [];
    private readonly Queue<int> replyOrder = new();
    private readonly List<SentPush> unconfirmed = [];
    private readonly List<Action> onceKept = [];
    private readonly Dictionary<Type, object> parts = [];
    private int lastPush;

    private readonly KeptParts kept;

    internal Player(long accountId, Store store, string? token)
    {
        (AccountId, Token) = (accountId, token ?? RandomNumberGenerator.GetHexString(32));
        kept = new KeptParts(store, accountId);
    }

    public long AccountId { get; }

    /// <summary>When the session began.</summary>
    public long Since { get; } = GameServer.Now;

    /// <summary>Proves at a reconnect who the player is.</summary>
    public string Token { get; }

    /// <summary>The connection; null while it is lost.</summary>
    public GameLine? Line { get; private set; }

    /// <summary>When the last connection was lost.</summary>
    internal long LeftAt { get; private set; }

    /// <summary>
    /// What the player owns for good. New players have what content/server/NewPlayer.json says under the name of the
    /// class. Just change it: all changes of a message are written together before its reply leaves.
    /// </summary>
    public T Own<T>() where T : class, new() => kept.Get<T>();

    /// <summary>What one feature knows about this player until the session ends; made when first asked for.</summary>
    public T Get<T>() where T : class, new()
    {
        if (!parts.TryGetValue(typeof(T), out var part))
        {
            parts[typeof(T)] = part = new T();
        }

        return (T)part;
    }

    /// <summary>
    /// Sends a message that nobody asked for, and again until the client confirms it.
    /// </summary>
    public void Push<T>(int protoId, T message) => PushBytes(protoId, ProtobufNetUtil.Serialize(message));

    /// <summary>The same about what the player owns. It is told once that is kept, and never when that fails.</summary>
    public void PushOwn<T>(int protoId, T message)
    {
        var body = ProtobufNetUtil.Serialize(message);
        OnceKept(() => PushBytes(protoId, body));
    }

    /// <summary>Does what may only follow when all that the player owns now is kept.</summary>
    internal void OnceKept(Action action) => onceKept.Add(action);

    internal void PushBytes(int protoId, byte[] body)
    {
        var frame = Frame.ForTcp(--lastPush, protoId, body);
        unconfirmed.Add(new SentPush(lastPush, frame) { Time = GameServer.Now });
        Line?.Send(frame);
    }

    /// <inheritdoc cref="KeptParts.Save"/>
    internal bool Save()
    {
        var isKept = kept.Save();
        List<Action> due = isKept ? [.. onceKept] : [];
        onceKept.Clear();
        due.ForEach(static action => action());
        return isKept;
    }

    /// <summary>Writes what the player owns before something else is given up for it; a refusal when that fails.</summary>
    internal void SaveFirst()
    {
        if (!Save())
        {
            throw Refusal.NotStored;
        }
    }

    internal void Confirm(List<int> pushes) => unconfirmed.RemoveAll(push => pushes.Contains(push.Number));

    /// <summary>Sends the pushes again that got lost on the way, as those do that arrive damaged.</summary>
    internal void RepeatPushes(long now)
    {
        foreach (var push in unconfirmed)
        {
            if (now - push.Time > ReceiptTime)
            {
                push.Time = now;
                Line?.Send(push.Frame);
            }
        }
    }

    internal void Attach(GameLine? line)
    {
        if (Line is not null && Line != line)
        {
            Line.Player = null;
        }

        Line = line;
        LeftAt = GameServer.Now;
        if (line is not null)
        {
            line.Player = this;
            unconfirmed.ForEach(push => line.Send(push.Frame));
        }
    }

    /// <summary>The reply that a request got when it came for the first time. Nothing is done twice.</summary>
    internal byte[]? FindReply(int msgId) => replies.GetValueOrDefault(msgId);

    internal void KeepReply(int msgId, byte[] frame)
    {
        replies[msgId] = frame;
        replyOrder.Enqueue(msgId);
        if (replyOrder.Count > MostReplies)
        {
            replies.Remove(replyOrder.Dequeue());
        }
    }

    private sealed record SentPush(int Number, byte[] Frame)
    {
        /// <summary>When it was sent last.</summary>
        public long Time { get; set; }
    }
}
