using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>The arena: opponents, score and seasons.</summary>
public sealed class ArenaTests : FeatureRig
{
    [Fact]
    public void ArenaFindsAnOpponentAndChangesTheScore()
    {
        S2COnlineArenaMatchResult? match = null;
        rig.Client.Listen<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, reply => match = reply);
        SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        Assert.True(SendRequest<S2COnlineArenaCancleMatch>(
            ProtoIdDefine.ONLINE_ARENA_CANCLE_MATCH, new C2SOnlineArenaCancleMatch()).result);
        server.Tick(GameServer.Now + 3_000);
        SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        Assert.Null(match);
        server.Tick(GameServer.Now + 3_000);
        rig.WaitUntil(() => match is not null);

        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        Assert.Equal(
            match!.shipIdLevels.Select(static ship => ship.id),
            fight.ship.Where(static ship => ship.@base!.campId == (int)CampId.EnemyRobot)
                .Select(static ship => ship.@base!.defineId));
        var result = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 2 });
        Assert.Equal((970, -30), (result.arenaData!.score, result.arenaData.upScore));
        var rankList = SendRequest<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
        Assert.Equal((970, 11), (rankList.myRankData!.score, rankList.myRankData.rank));
    }

    /// <summary>The server learns of it only later, so the player is informed at the next start.</summary>
    [Fact]
    public void ClosingTheGameDuringAnArenaFightLosesIt()
    {
        using var other = new FakePlayer(server, 11);
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        Disconnect();
        Enter();
        var mails = new List<MailInfo>();
        rig.Client.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, push => mails.AddRange(push.mail));
        for (var i = 0; i < 2; i++)
        {
            Assert.Null(SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData);
        }

        var rankList = SendRequest<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
        Assert.Equal([(11, 11), (7, 12)], rankList.rankData.Where(IsReal)
            .Select(static entry => ((int)entry.player!.roleId, entry.rank)));
        Assert.Equal(970, rankList.myRankData!.score);
        Assert.Contains("970", Assert.Single(mails).content);
    }

    /// <summary>
    /// The game that runs the server is closed. Its own player has left the fight a moment before, which the server may not have
    /// noticed yet. Another player closes his game before it has reconnected.
    /// </summary>
    [Theory]
    [InlineData(true, 970)]
    [InlineData(false, 1000)]
    public void EndOfTheServerDuringAnArenaFightCostsOnlyItsOwnPlayerPoints(bool isServerOwner, int expectedScore)
    {
        using (var player = new FakePlayer(server, 11))
        {
            player.SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
            if (isServerOwner)
            {
                player.Dispose();
            }

            server.Dispose();
        }

        server = new GameServer(store: store);
        using var reconnected = new FakePlayer(server, 11);
        reconnected.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        Assert.Equal(expectedScore, reconnected.SendRequest<S2COnlineArenaInfo>(
            ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo()).totalScore);
    }

    /// <summary>For players who are online, who log in later, and who don't return.</summary>
    [Fact]
    public void ArenaSeasonEndsForAllPlayers()
    {
        store.Write("player/11/ArenaRecord", new Dictionary<string, int> { ["Points"] = 1800, ["Season"] = 1 });
        foreach (var season in new[] { 0, 1 }) // 0: current season, as in data from before seasons were counted
        {
            Disconnect();
            server.RunUnderLock(server.Players.EndAllSessions); // or the next login saves the old record again
            store.Write("player/7/ArenaRecord", new Dictionary<string, object>
            {
                ["Points"] = 1900, ["Season"] = season, ["IsFighting"] = season == 1, // has left a fight of that season
            });
            Enter();
            SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
            var arenaInfo = SendRequest<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
            Assert.Equal(season == 0 ? 1900 : 1000, arenaInfo.totalScore);
            server.Tick(GameServer.Now + (28 * 86_400_000L));
            var rankList =
                SendRequest<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
            Assert.Equal([1000, 1000], rankList.rankData.Where(IsReal).Select(static row => row.score));
            var mails = SendRequest<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
            Assert.Equal(season + 1, mails.Count(static mail => mail.content!.Contains("1900")));
        }

        // Records from before seasons were counted are assigned to a season, also if their player doesn't return.
        store.Write("player/12/ArenaRecord", new Dictionary<string, int> { ["Points"] = 1900 });
        Disconnect();
        server.Dispose();
        server = new GameServer(store: store);
        Enter();
        Assert.Contains("Season", store.Read<Dictionary<string, int>>("player/12/ArenaRecord")!.Keys);
    }

    /// <summary>Generated opponents have no account.</summary>
    private static bool IsReal(RankData entry) => entry.player!.roleId != 0;
}
