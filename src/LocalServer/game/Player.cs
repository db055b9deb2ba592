using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>Session of a logged-in player. Survives a lost connection, so that the client can reconnect.</summary>
public sealed class Player
{
    private const int MaxSavedReplies = 256;

    /// <summary>
    /// Milliseconds until an unacknowledged push is sent again. Clients collect their acknowledgements for one second.
    /// </summary>
    private const int AckTimeout = 4_000;

    private readonly Dictionary<int, byte[]> replies = [];
    private readonly Queue<int> replyOrder = new();
    private readonly List<SentPush> unconfirmedPushes = [];
    private readonly List<Action> afterSaveActions = [];
    private readonly Dictionary<Type, object> sessionData = [];
    private int lastPushId;

    private readonly PlayerStorage storage;
    private readonly bool isResumed;

    /// <param name="token">Token of the last session, if this one resumes it. Null creates a new token.</param>
    internal Player(long accountId, Store store, string? token)
    {
        isResumed = token is not null;
        (AccountId, Token) = (accountId, token ?? RandomNumberGenerator.GetHexString(32));
        storage = new PlayerStorage(store, accountId);
    }

    public long AccountId { get; }

    /// <summary>Server time at which the session began, in milliseconds.</summary>
    public long StartTime { get; } = GameServer.Now;

    /// <summary>Secret that identifies the player at a reconnect.</summary>
    public string Token { get; }

    /// <summary>The connection; null while it is lost.</summary>
    public ClientConnection? Connection { get; private set; }

    /// <summary>
    /// True if the client may not know yet that a reconnect has begun a new session: it has sent no other request since.
    /// </summary>
    internal bool IsUnknownToClient => isResumed && replies.Count < 2;

    /// <summary>Server time at which the connection was last opened or lost, in milliseconds.</summary>
    internal long ConnectionTime { get; private set; }

    /// <summary>
    /// Saved data of the player, by class. New players get the defaults in content/server/NewPlayer.json, listed by class
    /// name. Just change the object: all changes made by one message are saved together before its reply is sent.
    /// </summary>
    public T GetData<T>() where T : class, new() => storage.Get<T>();

    /// <summary>Data of one feature for this session, created on first use and never saved.</summary>
    public T Get<T>() where T : class, new()
    {
        if (!sessionData.TryGetValue(typeof(T), out var data))
        {
            sessionData[typeof(T)] = data = new T();
        }

        return (T)data;
    }

    /// <summary>Sends a message that isn't a reply, and repeats it until the client acknowledges it.</summary>
    public void Push<T>(int protoId, T message) => PushBytes(protoId, ProtobufNetUtil.Serialize(message));

    /// <summary>
    /// Like <see cref="Push"/>, for changes to saved data: sends the message after the data is saved, or
    /// never if saving fails.
    /// </summary>
    public void PushAfterSave<T>(int protoId, T message)
    {
        var body = ProtobufNetUtil.Serialize(message);
        RunAfterSave(() => PushBytes(protoId, body));
    }

    /// <summary>Runs an action after the player's data is saved. Drops the action if saving fails.</summary>
    internal void RunAfterSave(Action action) => afterSaveActions.Add(action);

    internal void PushBytes(int protoId, byte[] body)
    {
        var frame = Frame.CreateForTcp(--lastPushId, protoId, body);
        unconfirmedPushes.Add(new SentPush(lastPushId, frame) { Time = GameServer.Now });
        if (!isResumed || replies.Count > 0)
        {
            Connection?.Send(frame); // otherwise sent after the reply that starts the new session
        }
    }

    /// <inheritdoc cref="PlayerStorage.Save"/>
    internal bool Save()
    {
        var isSaved = storage.Save();
        List<Action> callbacks = isSaved ? [.. afterSaveActions] : [];
        afterSaveActions.Clear();
        callbacks.ForEach(static action => action());
        return isSaved;
    }

    /// <summary>
    /// Saves the player's data now, before the caller deletes its record of what the player was owed. Throws a
    /// <see cref="RequestRejectedException"/> if saving fails.
    /// </summary>
    internal void SaveOrThrow()
    {
        if (!Save())
        {
            throw RequestRejectedException.SaveFailed;
        }
    }

    internal void ConfirmPushes(List<int> pushIds) => unconfirmedPushes.RemoveAll(push => pushIds.Contains(push.Id));

    /// <summary>Repeats pushes that the client hasn't acknowledged, because they were lost or arrived damaged.</summary>
    internal void RepeatPushes(long now)
    {
        foreach (var push in unconfirmedPushes)
        {
            if (now - push.Time > AckTimeout)
            {
                push.Time = now;
                Connection?.Send(push.Frame);
            }
        }
    }

    /// <summary>Sends all unacknowledged pushes, in their order.</summary>
    internal void SendUnconfirmedPushes() => unconfirmedPushes.ForEach(push => Connection?.Send(push.Frame));

    internal void SetConnection(ClientConnection? connection)
    {
        if (Connection is not null && Connection != connection)
        {
            Connection.Player = null;
        }

        Connection = connection;
        ConnectionTime = GameServer.Now;
        if (connection is not null)
        {
            connection.Player = this;
            SendUnconfirmedPushes();
        }
    }

    /// <summary>
    /// The reply to a request that was already handled; null for a new request. Prevents repeated
    /// requests from running twice.
    /// </summary>
    internal byte[]? FindReply(int msgId) => replies.GetValueOrDefault(msgId);

    internal void SaveReply(int msgId, byte[] frame)
    {
        replies[msgId] = frame;
        replyOrder.Enqueue(msgId);
        if (replyOrder.Count > MaxSavedReplies)
        {
            replies.Remove(replyOrder.Dequeue());
        }
    }

    private sealed record SentPush(int Id, byte[] Frame)
    {
        /// <summary>
        /// Server time at which the push was last sent, in milliseconds. Decides when it is repeated.
        /// </summary>
        public long Time { get; set; }
    }
}
