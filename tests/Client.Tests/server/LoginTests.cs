/*
 * Connects fake players to a running GameServer and checks when a session survives a lost
 * connection, when it expires, and how waiting logins move up. FeatureRig provides the server, its
 * store and a first player who is already logged in. Tick takes the time as an argument, so a long
 * absence passes without waiting. Tests look at and change the running server's players inside
 * RunUnderLock.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Login, its queue, and the end of sessions.</summary>
public sealed class LoginTests : FeatureRig
{
    /// <summary>Closed games send no message. After a short absence nothing is lost.</summary>
    [Fact]
    public void DisconnectedSessionsExpire()
    {
        var friend = new FakePlayer(server, 11);
        friend.SendRequest<S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, new C2SRoleRename { name = "Vega" });
        friend.SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        friend.Dispose();
        // The server notices the closed connection on its own time. Only after that does the chat
        // message below meet a session without a connection, which has to keep it for later.
        rig.WaitUntil(() => Matches(static player => player.Connection is null));
        SendRequest<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
        // The session has to survive this jump of 60,000; the jump of 600,000 further down ends
        // it.
        server.Tick(GameServer.Now + 60_000);
        using (var reconnected = friend.Reconnect(server.Port))
        {
            Assert.Equal(ReconnectResult.RECONNECT_SUCCESS, reconnected.Return);
            Assert.Equal("hello", reconnected.Wait<S2CPushMsg>(ProtoIdDefine.CHAT_PUSH_MSG).chat[0].content);
        }

        rig.WaitUntil(() => Matches(static player => player.Connection is null));
        server.Tick(GameServer.Now + 600_000);
        // The condition accepts any player, so false means that the session is gone.
        Assert.False(Matches(static _ => true));
        friend.Reconnect(server.Port).Dispose(); // as if the reply was lost with the connection
        using var newSession = friend.Reconnect(server.Port);
        // The lost reply had already opened a new session. This reply must still report a new
        // login, or the client would go on with the state of its expired session.
        Assert.Equal(ReconnectResult.RELOGIN_SUCCESS, newSession.Return);
        newSession.Wait<S2CAntiAddictionProtect>(ProtoIdDefine.ANTI_ADDICTION_PROTECT); // not sent before that reply
        // The session that made the change has expired, so the name has to come from the saved
        // data.
        server.RunUnderLock(() => Assert.Equal("Vega", server.Players.Find(11)!.GetData<RoleInfo>().roleName));

        // The player hasn't left the battle that his client still shows.
        newSession.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        var arenaInfo = newSession.SendRequest<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
        Assert.Equal(1000, arenaInfo.totalScore);

        bool Matches(Func<FleetClient.LocalServer.Player, bool> condition)
        {
            var isMatch = false;
            // Stays false if player 11 has no session. The variable carries the result out,
            // because it is found inside the locked action.
            server.RunUnderLock(() => isMatch = server.Players.Find(11) is { } player && condition(player));
            return isMatch;
        }
    }

    /// <summary>The game that runs the server ends while another player is still at the title screen.</summary>
    [Fact]
    public void PlayerAtTheTitleScreenCanEnterAfterAServerRestart()
    {
        var token = "";
        server.RunUnderLock(() => token = server.Players.CreateLoginToken(12));
        // The second server shares only the store with the first, so the token has to be valid
        // through what is saved there, and only for account 12.
        using var nextServer = new GameServer(store: store);
        Assert.True(nextServer.Players.IsLoginTokenValid(12, token));
        Assert.False(nextServer.Players.IsLoginTokenValid(12, ""));
        Assert.False(nextServer.Players.IsLoginTokenValid(13, token));
    }

    [Fact]
    public void LoginQueueAdvancesWhenAPlayerLeaves()
    {
        // The rig's own player takes the only place, so 11 and 12 have to queue. When he leaves,
        // 11 gets the login reply that was held back and 12 moves up to index 1.
        server.RunUnderLock(() => server.Players.Capacity = 1);
        using var next = new FakePlayer(server, 11);
        using var last = new FakePlayer(server, 12);
        server.RunUnderLock(() => Assert.Null(server.Players.Find(11)));
        Disconnect();
        Assert.NotEmpty(next.Wait<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN).token!);
        Assert.Equal(1, last.Wait<S2CLoginQueueInfo>(ProtoIdDefine.LOGIN_QUEUE_INFO).queueInfo!.loginQueueIdx);
    }

    [Fact]
    public void AccountThatQueuesTwiceKeepsOneSession()
    {
        // One player ahead keeps both logins in the queue. At 0 both may enter, and the later one
        // has to win while the earlier is kicked.
        server.RunUnderLock(() => server.Players.PlayersAhead = 1);
        using var first = new FakePlayer(server, 11);
        using var second = new FakePlayer(server, 11);
        server.RunUnderLock(() => server.Players.PlayersAhead = 0);
        Assert.Equal(KickReason.ACCOUNT_CONFLICT, first.Wait<S2CKick>(ProtoIdDefine.LOGIN_KICK).reason);
        Assert.NotEmpty(second.Wait<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN).token!);
    }
}
