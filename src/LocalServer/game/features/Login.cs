using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Logs in players announced by the login proxy. While the server is full, they wait in a queue, are told when their
/// position changes, and are logged in automatically.
/// </summary>
internal sealed class Login : IGameFeature
{
    private const int SecondsPerPosition = 5;

    private readonly List<(ClientConnection Connection, long AccountId)> queue = [];
    private GameServer server = null!;

    public void RegisterHandlers(GameServer server)
    {
        this.server = server;
        server.HandleAnonymousRequest<C2SLogin, S2CLogin>(ProtoIdDefine.LOGIN_LOGIN, Enter);
        server.HandleAnonymousRequest<C2SLoginQueueCancel,
            S2CLoginQueueCancel>(ProtoIdDefine.LOGIN_QUEUE_CANCEL, (connection, _) =>
        {
            Remove(connection);
            return new S2CLoginQueueCancel();
        });
        server.Left += connection =>
        {
            Remove(connection);
            LogInNext();
        };
        server.Players.CapacityChanged += () =>
        {
            SendQueuePositions();
            LogInNext();
        };
    }

    private S2CLogin Enter(ClientConnection connection, C2SLogin request)
    {
        if (!server.Players.IsLoginTokenValid(request.accountId, request.token))
        {
            throw new RequestRejectedException("登录已失效，请重新登录。");
        }

        KickOtherSession(request.accountId, connection);
        if (server.Players.HasFreeSlot)
        {
            return server.Describe(server.Players.StartSession(request.accountId, connection));
        }

        queue.RemoveAll(entry => entry.Connection == connection);
        queue.Add((connection, request.accountId));
        return new S2CLogin { queueInfo = Describe(queue.Count) };
    }

    /// <summary>Ends the account's session on another connection.</summary>
    private void KickOtherSession(long accountId, ClientConnection connection)
    {
        if (server.Players.Find(accountId) is { Connection: not null } otherSession && otherSession.Connection != connection)
        {
            server.Kick(otherSession, KickReason.ACCOUNT_CONFLICT);
        }
    }

    private LoginQueueInfo Describe(int position)
    {
        position += server.Players.PlayersAhead;
        return new() { loginQueueIdx = position, loginQueueTime = position * SecondsPerPosition, state = 1 };
    }

    private void LogInNext()
    {
        while (queue.Count > 0 && server.Players.HasFreeSlot)
        {
            var (connection, accountId) = queue[0];
            queue.RemoveAt(0);
            KickOtherSession(accountId, connection); // may have waited in the queue as well
            var player = server.Players.StartSession(accountId, connection);
            player.Push(ProtoIdDefine.LOGIN_LOGIN, server.Describe(player));
            SendQueuePositions();
        }
    }

    private void Remove(ClientConnection connection)
    {
        if (queue.RemoveAll(entry => entry.Connection == connection) > 0)
        {
            SendQueuePositions();
        }
    }

    /// <summary>
    /// Sends all queued clients their position. The message id is always 0, which the client accepts
    /// repeatedly for this message.
    /// </summary>
    private void SendQueuePositions()
    {
        for (var i = 0; i < queue.Count; i++)
        {
            var info = new S2CLoginQueueInfo { queueInfo = Describe(i + 1) };
            queue[i].Connection.Send(Frame.CreateForTcp(0, ProtoIdDefine.LOGIN_QUEUE_INFO, ProtobufNetUtil.Serialize(info)));
        }
    }
}
