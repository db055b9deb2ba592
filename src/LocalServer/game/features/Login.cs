using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Logs in players announced by the login proxy. While the server is full, they wait in a queue, are told when their
/// position changes, and are logged in automatically.
/// </summary>
internal sealed class Login : IGameFeature
{
    private const int SecondsPerPlace = 5;

    private readonly List<(ClientConnection Connection, long AccountId)> queue = [];
    private GameServer server = null!;

    public void Join(GameServer server)
    {
        this.server = server;
        server.AnswerGuests<C2SLogin, S2CLogin>(ProtoIdDefine.LOGIN_LOGIN, Enter);
        server.AnswerGuests<C2SLoginQueueCancel, S2CLoginQueueCancel>(ProtoIdDefine.LOGIN_QUEUE_CANCEL, (connection, _) =>
        {
            Remove(connection);
            return new S2CLoginQueueCancel();
        });
        server.Left += connection =>
        {
            Remove(connection);
            LetIn();
        };
        server.Players.CapacityChanged += () =>
        {
            TellPlaces();
            LetIn();
        };
    }

    private S2CLogin Enter(ClientConnection connection, C2SLogin request)
    {
        if (!server.Players.IsExpected(request.accountId, request.token))
        {
            throw new RequestRejectedException("登录已失效，请重新登录。");
        }

        KickOther(request.accountId, connection);
        if (server.Players.HasRoom)
        {
            return server.Describe(server.Players.Begin(request.accountId, connection));
        }

        queue.RemoveAll(place => place.Connection == connection);
        queue.Add((connection, request.accountId));
        return new S2CLogin { queueInfo = Describe(queue.Count) };
    }

    /// <summary>Ends the account's session on another connection.</summary>
    private void KickOther(long accountId, ClientConnection connection)
    {
        if (server.Players.Find(accountId) is { Connection: not null } other && other.Connection != connection)
        {
            server.Kick(other, KickReason.ACCOUNT_CONFLICT);
        }
    }

    private LoginQueueInfo Describe(int place)
    {
        place += server.Players.Ahead;
        return new() { loginQueueIdx = place, loginQueueTime = place * SecondsPerPlace, state = 1 };
    }

    private void LetIn()
    {
        while (queue.Count > 0 && server.Players.HasRoom)
        {
            var (connection, accountId) = queue[0];
            queue.RemoveAt(0);
            KickOther(accountId, connection); // may have waited in the queue as well
            var player = server.Players.Begin(accountId, connection);
            player.Push(ProtoIdDefine.LOGIN_LOGIN, server.Describe(player));
            TellPlaces();
        }
    }

    private void Remove(ClientConnection connection)
    {
        if (queue.RemoveAll(place => place.Connection == connection) > 0)
        {
            TellPlaces();
        }
    }

    /// <summary>
    /// Sends all queued clients their position. The message id is always 0, which the client accepts
    /// repeatedly for this message.
    /// </summary>
    private void TellPlaces()
    {
        for (var i = 0; i < queue.Count; i++)
        {
            var info = new S2CLoginQueueInfo { queueInfo = Describe(i + 1) };
            queue[i].Connection.Send(Frame.CreateForTcp(0, ProtoIdDefine.LOGIN_QUEUE_INFO, ProtobufNetUtil.Serialize(info)));
        }
    }
}
