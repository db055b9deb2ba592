using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Gives a player whose connection was lost the session back, and ends it when asked, or when nobody comes back to it:
/// games that are closed say nothing.
/// </summary>
internal sealed class Reconnect : IGameFeature
{
    /// <summary>Milliseconds, far more than clients try to come back for.</summary>
    private const int Patience = 180_000;

    public void Join(GameServer server)
    {
        server.AnswerGuests<C2SReconnect, S2CReconnect>(
            ProtoIdDefine.LOGIN_RECONNECT, (line, request) => ComeBack(server, line, request));
        server.Answer<C2SLogOut, S2CLogOut>(ProtoIdDefine.LOGIN_LOGOUT, (player, _) =>
        {
            server.Players.End(player);
            return new S2CLogOut();
        });
        server.Ticked += now => server.Players.ForgetAway(now - Patience);
    }

    private static S2CReconnect ComeBack(GameServer server, GameLine line, C2SReconnect request)
    {
        var players = server.Players;
        if (!players.HasToken(request.accountId, request.token))
        {
            return new S2CReconnect
            {
                result = players.IsKnown(request.accountId)
                    ? ReconnectResult.TOKEN_NOT_MATCH
                    : ReconnectResult.ACCOUNT_NOT_EXIST,
            };
        }

        if (players.Find(request.accountId) is { } player)
        {
            player.Attach(line);
            return new S2CReconnect { result = ReconnectResult.RECONNECT_SUCCESS };
        }

        var anew = players.Begin(request.accountId, line, request.token);
        Arena.Note(anew, isFighting: false); // the player is there: it is the server that has left
        return new S2CReconnect { result = ReconnectResult.RELOGIN_SUCCESS, loginData = server.Describe(anew) };
    }
}
