/*
 * Plays campaign runs on a local server through fake clients and checks what players are told,
 * what is saved and what a restart restores. A test usually starts a run with Begin, lets
 * AttackGuards send a fleet until the server reports the end, then reads the messages or asks for
 * the map. Prepare installs a resolver that takes fight results from remainingHpPercent, so that
 * field must be set before an attack. It also watches the server's frames to set isRunOver and
 * replyCount, on which AttackGuards and SendAndWait wait. Tests move the server's clock forward
 * with rig.Wait.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>The Reprisal campaign: its galaxies are played as dungeons, and the progress is saved.</summary>
public sealed class ReprisalTests : IDisposable
{
    private readonly ServerRig rig;

    /// <summary>Ids of received end messages, because the server repeats them until they are confirmed.</summary>
    private readonly HashSet<int> endMessages = [];
    /// <summary>
    /// Set by the frame handler in Prepare and polled by AttackGuards, which resets it before it
    /// sends a fleet.
    /// </summary>
    private volatile bool isRunOver;
    private volatile int replyCount;

    /// <summary>Remaining hit points of the players' and the guards' ships after each fight, in percent.</summary>
    private (int Players, int Guards) remainingHpPercent = (100, 0);

    /// <summary>
    /// ServerRig calls Prepare from its own constructor, before rig is assigned, so Prepare must
    /// not use rig or Player. The fields it does use are ready, because initializers run before the
    /// constructor body.
    /// </summary>
    public ReprisalTests() => rig = new ServerRig(Prepare);

    /// <summary>
    /// Read from the rig at each use, since Restart disposes the connected player and creates
    /// another.
    /// </summary>
    private FakePlayer Player => rig.Player;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void WonGalaxyRevealsItsNeighboursAndPaysOnce()
    {
        var map = GetMap();
        Assert.Equal((14001, "14001"), (map.lastGalaxyId, Describe(map.nodes)));
        Assert.Equal("这个星系尚未开放。", GetRejection(14002));

        Begin(14001);
        AttackGuards(11203);
        Assert.Equal("14001+ 14002 14003", Describe(
            Player.Wait<S2CUpdateBigMap>(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH).nodes));
        Assert.Equal(14001, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reprisalGalaxyId);
        Assert.Equal("这个星系已经肃清。", GetRejection(14001));

        var request = new C2SCheckPassReward { galaxyId = 14001 };
        var award = Player.SendRequest<S2CCheckPassReward>(ProtoIdDefine.REPRISAL_CHECK_PASS_REWARD, request).awardItems;
        Assert.Equal((4010001, 300), (award.Single().id, award[0].num));
        // The second claim comes after a restart, so its refusal (no reward to collect) has to
        // rest on saved data, not on the first server's memory.
        rig.Restart();
        Player.Send(ProtoIdDefine.REPRISAL_CHECK_PASS_REWARD, request);
        Assert.Equal("没有可领取的奖励。", Player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message);
        Assert.Equal("14001+! 14002 14003", Describe(GetMap().nodes));
    }

    [Fact]
    public void BossDamageIsSavedAndItsDefeatOpensTheNextLayerForTheTeam()
    {
        foreach (var galaxyId in new[] { 14001, 14002 })
        {
            Begin(galaxyId);
            AttackGuards(11203);
            Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER);
        }

        // The percentages are of maxHp, not of what the last run left, so the second run takes the
        // boss from 60% to 40%, not to 24%. The players' ships end with 0, so the run ends with
        // NO_ONE instead of a victory.
        foreach (var remainingHp in new[] { 60, 40 })
        {
            Begin(14004);
            remainingHpPercent = (0, remainingHp);
            AttackGuards(11237);
            Assert.Equal(DungeonOverReason.NO_ONE, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        }

        rig.Restart();

        // Connects after the restart, because that replaces rig.Server.
        using var friend = new FakePlayer(rig.Server, 12);
        var boss = Begin(14004).map!.elements.Find(static element => element.reprisalBoss is not null)!.reprisalBoss!;
        // Multiplies before dividing, as the resolver in Prepare does, so both round down alike: a
        // maxHp of 999 gives 39960 / 100 = 399.
        Assert.All(boss.ships, static ship => Assert.Equal(ship.maxHp * 40 / 100, ship.hp));
        Invite(friend);

        remainingHpPercent = (100, 0);
        AttackGuards(11237);
        // The friend has won no galaxy in this test, yet must get the same messages and map
        // entries as the leader. The first message is awaited before GetMap is called, whose reply
        // has the same protocol id but shows the galaxy as passed.
        foreach (var player in new[] { Player, friend })
        {
            // The galaxy must be sent as reachable first; otherwise clients would keep it locked.
            Assert.Contains(
                player.Wait<S2CEnterBigMap>(ProtoIdDefine.REPRISAL_ENTER_BIGMAP).nodes,
                static node => node is { id: 14004, pass: false });
            Assert.Equal([14004], player.Wait<S2CUpdateBossData>(ProtoIdDefine.REPRISAL_UPDATE_BOSS_PUSH).passBossNodes);
            var map = GetMap(player);
            Assert.Equal([14004], map.passBossNodes);
            Assert.Contains(map.nodes, static node => node.id == 14101);
            Assert.Contains("14004+", Describe(map.nodes), StringComparison.Ordinal);
        }

        Assert.NotEmpty(friend.SendRequest<S2CSettle>(ProtoIdDefine.DUNGEON_SETTLE, new C2SSettle()).awards);
        Begin(14101); // a galaxy of the next layer
    }

    [Fact]
    public void BossStaysDamagedAfterARunWithAFriendWhoseBossIsNot()
    {
        using var friend = new FakePlayer(rig.Server, 12);
        OpenFirstBoss(friend);
        Begin(14004);
        remainingHpPercent = (0, 60);
        AttackGuards(11237);

        ServerRig.StartRun(friend, TeamType.REPRISAL, 14004);
        friend.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        // The player, whose own boss is at 60%, joins the friend's run and leaves it without a
        // fight. The healthier boss there must not replace the saved one.
        Invite(friend, Player, 11);
        Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        var boss = Begin(14004).map!.elements.Find(static element => element.reprisalBoss is not null)!.reprisalBoss!;
        Assert.All(boss.ships, static ship => Assert.Equal(ship.maxHp * 60 / 100, ship.hp));
    }

    /// <summary>Two runs have destroyed different ships of the boss. Without ships, it could never be beaten.</summary>
    [Fact]
    public void BossKeepsAShipAfterARunWithAFriend()
    {
        using var friend = new FakePlayer(rig.Server, 12);
        OpenFirstBoss(friend);
        Begin(14004);
        // The player's own run destroys ship 0, the friend's run ship 1. Adding up both losses
        // would leave nothing of a boss with two ships, so the test wants exactly one ship alive.
        DestroyShip(0);
        ServerRig.StartRun(friend, TeamType.REPRISAL, 14004);
        friend.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        Invite(friend, Player, 11);
        DestroyShip(1);
        Assert.Single(Begin(14004).map!.elements.Find(static element => element.reprisalBoss is not null)!.reprisalBoss!.ships,
            static ship => ship.hp > 0);

        void DestroyShip(int index)
        {
            // Replaces the resolver from Prepare until the next restart. The boss can be on either
            // side of the fight, so the guard is picked first, and the result names a single ship
            // with 0 hit points. The player wins against other guards, so they can't stop the
            // fleet on its way.
            rig.Server.FleetFights.FightResolver = (left, right) =>
                (left.IsGuard ? left : right) is { Record.npcDefineId: 11237 } boss
                    ? new MapFightResult(new Dictionary<int, int> { [boss.Record.ships[index].entityId] = 0 })
                    : ServerRig.LetPlayerWin(left, right);
            var fleetId = Player.SendRequest<S2CDispatchFleet>(
                ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
            Player.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
            {
                fleetEntityId = fleetId, traceEntityId =
                    Enter().fleetlist.Find(static candidate => candidate.npcDefineId == 11237)!.entityId,
            });
            rig.Wait(120);
            Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        }
    }

    /// <summary>Otherwise a boss would be saved without hit points, and the player would get no reward.</summary>
    [Fact]
    public void VictoryOfAFriendCountsForAPlayerWhoLeavesWhileItIsShown()
    {
        using var friend = new FakePlayer(rig.Server, 12);
        Begin(14001);
        Invite(friend);
        // The friend's fleet does the fighting. It wins too, because the resolver in Prepare goes
        // by IsGuard and not by the player's id.
        var fleetId = friend.SendRequest<S2CDispatchFleet>(
            ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
        // Steps of one second end the loop soon after the last guard is destroyed, while the
        // victory is still shown. The 60-second steps of AttackGuards could skip that moment.
        for (var second = 0; FindGuard() is { } guard; second++)
        {
            Assert.True(second < 600);
            if (Enter().fleetlist.Find(candidate => candidate.entityId == fleetId)!.status is not (
                FleetStatus.MOVE or FleetStatus.FIGHT))
            {
                friend.SendRequest<S2CMoveFleet>(
                    ProtoIdDefine.DUNGEON_MOVE_FLEET,
                    new C2SMoveFleet { fleetEntityId = fleetId, traceEntityId = guard.entityId });
            }

            rig.Wait(1);
        }

        Player.Send(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        Assert.Equal(DungeonOverReason.GAME_OVER, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        Assert.StartsWith("14001+", Describe(GetMap().nodes), StringComparison.Ordinal);

        DungeonFleet? FindGuard() =>
            Enter().fleetlist.Find(
                static candidate => candidate.npcDefineId != 0 && candidate.ships.Exists(static ship => ship.hp > 0));
    }

    [Fact]
    public void VictoryCountsOnceTheDiskHasSpace()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        Begin(14001);
        // Saving fails inside this action. The end of the run is still announced, or AttackGuards
        // would not return, but the map must not show a victory that isn't stored, and settling is
        // refused with a hint to check the disk space.
        StoreTests.WithFullDisk(rig.Store, () =>
        {
            AttackGuards(11203);
            Assert.Equal("14001", Describe(GetMap().nodes));
            Player.Send(ProtoIdDefine.DUNGEON_SETTLE, new C2SSettle());
            Assert.Equal("进度无法保存，请检查磁盘空间。", Player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message);
        });

        // Once there is space again, advancing the clock is enough: the update arrives without a
        // new request.
        rig.Wait(10);
        Assert.StartsWith("14001+", Describe(
            Player.Wait<S2CUpdateBigMap>(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH).nodes), StringComparison.Ordinal);
        Assert.NotEmpty(Player.SendRequest<S2CSettle>(ProtoIdDefine.DUNGEON_SETTLE, new C2SSettle()).awards);
        rig.Restart();
        Assert.Equal("14001+ 14002 14003", Describe(GetMap().nodes));
        while (rig.Host.TakeError("can't be saved"))
        {
            // one error for each attempt
        }
    }

    /// <summary>
    /// An update has replaced the galaxy where the ship is, and with it the way to the next ones, and a damaged boss has fewer
    /// ships now. Its old damage no longer counts, but new damage does.
    /// </summary>
    [Fact]
    public void CampaignContinuesWithoutRemovedGalaxies()
    {
        GetMap();
        // The replacements are applied in turn to the saved JSON, and a missing old text fails the
        // test. They mark 14001 as passed, add a passed galaxy 9, move the ship there, and open
        // 14004 with eight saved boss values, seven of them 0.
        rig.RestartAfterUpdate(
            $"player/{ServerRig.PlayerId}/ReprisalProgress",
            ("{\"id\":14001}", "{\"id\":14001,\"pass\":true},{\"id\":9,\"pass\":true},{\"id\":14004}"),
            ("\"LastGalaxyId\":14001", "\"LastGalaxyId\":9,\"Wounded\":[{\"GalaxyId\":14004,\"Points\":[0,0,0,0,0,0,0,9]}]"));
        var map = GetMap();
        // Galaxy 9 stays listed, but the ship falls back to 14001, whose neighbours 14002 and
        // 14003 are appended because it is passed.
        Assert.Equal((14001, "14001+ 9+ 14004 14002 14003"), (map.lastGalaxyId, Describe(map.nodes)));
        Assert.All(Begin(14004).fleetlist.SelectMany(static guard => guard.ships), static ship => Assert.NotEqual(0, ship.hp));

        remainingHpPercent = (0, 60);
        AttackGuards(11237);
        var boss = Begin(14004).map!.elements.Find(static element => element.reprisalBoss is not null)!.reprisalBoss!;
        Assert.All(boss.ships, static ship => Assert.Equal(ship.maxHp * 60 / 100, ship.hp));
    }

    /// <summary>Describes galaxies in order: + is passed, ! is rewarded.</summary>
    private static string Describe(List<ReprisalNodeInfo> nodes) => string.Join(' ', nodes.Select(static node =>
        $"{node.id}{(node.pass ? "+" : "")}{(node.getRewards ? "!" : "")}"));

    private S2CEnterBigMap GetMap(FakePlayer? player = null) =>
        (player ?? Player).SendRequest<S2CEnterBigMap>(ProtoIdDefine.REPRISAL_ENTER_BIGMAP, new C2SEnterBigMap());

    private string? GetRejection(int galaxyId)
    {
        ServerRig.StartRun(Player, TeamType.REPRISAL, galaxyId);
        return Player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message;
    }

    /// <summary>
    /// Also checks that the galaxy is open, because the start message is awaited before the state
    /// of the run is requested.
    /// </summary>
    private S2CDungeonEnter Begin(int galaxyId)
    {
        ServerRig.StartRun(Player, TeamType.REPRISAL, galaxyId);
        Player.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        return Enter();
    }

    /// <summary>Wins the galaxies before the first boss together with a friend.</summary>
    private void OpenFirstBoss(FakePlayer friend)
    {
        foreach (var galaxyId in new[] { 14001, 14002 })
        {
            Begin(galaxyId);
            Invite(friend);
            AttackGuards(11203);
            Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER);
        }
    }

    private void Invite(FakePlayer friend) => Invite(Player, friend, 12);

    /// <summary>
    /// Adds a player to a run that has already begun. The id must be the one friend is connected
    /// with, as friend waits for the invitation and repeats its team and inviter to accept.
    /// </summary>
    private static void Invite(FakePlayer leader, FakePlayer friend, long invitedId)
    {
        leader.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = invitedId });
        var teamInvite = friend.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        friend.Send(ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter });
        friend.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
    }

    private S2CDungeonEnter Enter() =>
        Player.SendRequest<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, new C2SDungeonEnter());

    /// <summary>Sends the first fleet to a guard, then to all others, until the run is over.</summary>
    private void AttackGuards(int guardId)
    {
        // Must come before the fleet moves, or the end of an earlier run would stop the loop at
        // once.
        isRunOver = false;
        var fleetId = Player.SendRequest<S2CDispatchFleet>(
            ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
        // False sorts before true, so the wanted guard comes first, and the stable sort keeps the
        // others in their order.
        var guardIds = Enter().fleetlist.Where(static candidate => candidate.npcDefineId != 0)
            .OrderBy(candidate => candidate.npcDefineId != guardId).Select(static candidate => candidate.entityId).ToList();
        // Takes the guards in turn and starts over: with three of them, attempts 0 to 3 go to
        // entries 0, 1, 2 and 0. The limit is 20 attempts, each with a minute of server time.
        for (var attempt = 0; !isRunOver; attempt++)
        {
            Assert.True(attempt < 20);
            SendAndWait(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
            {
                fleetEntityId = fleetId, traceEntityId = guardIds[attempt % guardIds.Count],
            });
            rig.Wait(60);

            // The reply shows that an end message sent during the wait has passed the handler, so
            // the loop condition is up to date.
            SendAndWait(ProtoIdDefine.TEAM_INFO, new C2SGetTeamInfo());
        }
    }

    /// <summary>
    /// Sends a request and waits for its reply, so that all earlier messages have been sent. The player reads them later.
    /// </summary>
    private void SendAndWait<T>(int protoId, T message)
    {
        // Read before sending; otherwise a quick reply would already be included and the wait
        // would time out.
        var previousReplies = replyCount;
        Player.Send(protoId, message);
        Assert.True(SpinWait.SpinUntil(() => replyCount > previousReplies, TimeSpan.FromSeconds(40)));
    }

    /// <summary>
    /// Runs for each new server, also after a restart. The ids are cleared so that one from the
    /// previous server can't hide an end message of the new one.
    /// </summary>
    private void Prepare(GameServer server)
    {
        endMessages.Clear();
        // Reads the field at each fight, so tests change the outcome without a new resolver. With
        // 60 for guards, a ship with a maxHp of 500 ends with 300, whatever it had before.
        server.FleetFights.FightResolver = (left, right) => new MapFightResult(new[] { left, right }
            .SelectMany(fleet => fleet.Record.ships, (fleet, ship) => (
                ship.entityId, ship.maxHp * (fleet.IsGuard ? remainingHpPercent.Guards : remainingHpPercent.Players) / 100))
            .ToDictionary());
        server.FrameObserved += frame =>
        {
            // Add returns false for a repeated message, so a late repeat from one run can't end
            // the next.
            if (frame.ProtoId == ProtoIdDefine.DUNGEON_OVER && endMessages.Add(frame.MsgId))
            {
                isRunOver = true; // not with |=, which could undo a reset by the test
            }

            replyCount += frame is { IsFromClient: false, MsgId: > 0 } ? 1 : 0;
        };
    }
}
