using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Restores a player's session after a lost connection. Ends it at logout or after a timeout, because a closed
/// game doesn't log out.
/// </summary>
internal sealed class Reconnect : IGameFeature
{
    /// <summary>Milliseconds until a disconnected session ends. Much longer than clients try to reconnect.</summary>
    private const int SessionTimeout = 180_000;

    public void RegisterHandlers(GameServer server)
    {
        server.HandleAnonymousRequest<C2SReconnect, S2CReconnect>(
            ProtoIdDefine.LOGIN_RECONNECT, (connection, request) => Resume(server, connection, request));
        server.HandleRequest<C2SLogOut, S2CLogOut>(ProtoIdDefine.LOGIN_LOGOUT, (player, _) =>
        {
            server.Players.EndSession(player);
            return new S2CLogOut();
        });
        server.Ticked += now => server.Players.EndDisconnected(now - SessionTimeout);
    }

    private static S2CReconnect Resume(GameServer server, ClientConnection connection, C2SReconnect request)
    {
        var players = server.Players;
        if (!players.IsSessionTokenValid(request.accountId, request.token))
        {
            return new S2CReconnect
            {
                result = players.HasSavedSession(request.accountId)
                    ? ReconnectResult.TOKEN_NOT_MATCH
                    : ReconnectResult.ACCOUNT_NOT_EXIST,
            };
        }

        if (players.Find(request.accountId) is { IsUnknownToClient: false } player)
        {
            player.SetConnection(connection);
            return new S2CReconnect { result = ReconnectResult.RECONNECT_SUCCESS };
        }

        var newSession = players.StartSession(request.accountId, connection, request.token);
        Arena.SetFighting(newSession, isFighting: false); // the player hasn't left the fight: the server was restarted
        return new S2CReconnect { result = ReconnectResult.RELOGIN_SUCCESS, loginData = server.Describe(newSession) };
    }
}
