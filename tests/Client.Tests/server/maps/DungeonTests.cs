/*
 * Plays dungeon runs from the start of a team to the payment of rewards. Begin starts a run and
 * enters its map, Dispatch sends out a fleet, Move or DestroyGuard directs it, and GetRewards
 * settles the run at the end. Time passes when a test calls the rig, which owns the server, its
 * clock and player 11; further players are created by the tests. A FightResolver decides fights in
 * place of a real battle, and tests replace it to force defeats, replays or fights without an end.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Dungeon runs with simulated players. Tests advance the server's clock.</summary>
public sealed class DungeonTests : IDisposable
{
    /// <summary>
    /// Makes players win against guards, and sets the address under which replays are found. Tests
    /// rely on this set-up being applied again when the rig restarts the server.
    /// </summary>
    private readonly ServerRig rig = new(static server =>
        (server.FleetFights.FightResolver, server.FleetFights.ReplayUrl) = (ServerRig.LetPlayerWin, "new/"));

    /// <summary>
    /// Asks the rig at each use instead of keeping a reference, because tests go on using Player
    /// after a restart.
    /// </summary>
    private FakePlayer Player => rig.Player;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void DungeonTeamCanLeaveAndReturn()
    {
        var map = Begin(Player, 13001);
        Assert.Equal(12001, map.map!.templateId);
        Assert.Contains(map.map.elements, element => element.entityId == map.birthEntityId && element.type == MapEntityType.GATE);
        Assert.Equal([true, false, false], map.slots.Select(static slot => slot.isValid));

        // A new player can't afford a second jump.
        var jumpRequest = new C2SUseFlagSkill { fleetEntityId = Dispatch(Player) };
        // The target is the fleet's own position, so the two jumps differ in nothing but the money
        // that is left.
        jumpRequest.toPos = Enter(Player).fleetlist.Find(fleet => fleet.entityId == jumpRequest.fleetEntityId)!.pos;
        Player.SendRequest<S2CUseFlagSkill>(ProtoIdDefine.DUNGEON_USE_FLAG_SKILL, jumpRequest);
        Assert.Equal("货币不足。", GetRejection(Player, ProtoIdDefine.DUNGEON_USE_FLAG_SKILL, jumpRequest));

        // At first only the guard on the way to the boss is visible.
        Assert.Equal([11205], map.fleetlist.Select(static fleet => fleet.npcDefineId));
        Player.SendRequest<S2CJumpOut>(ProtoIdDefine.DUNGEON_JUMP_OUT, new C2SJumpOut());
        Player.Dispose();

        var messageCount = 0;
        // Subscribed before the new login, because the server announces the running expedition
        // during it. The announcement must come exactly once.
        rig.Server.FrameObserved += frame => messageCount += frame.ProtoId == ProtoIdDefine.DUNGEON_BEGIN_EXPLORER ? 1 : 0;
        using var reconnected = new FakePlayer(rig.Server, 11);
        Assert.Equal(1, messageCount);
        var secondReply = Enter(reconnected);
        Assert.Equal((map.dungeon!.id, map.birthEntityId), (secondReply.dungeon!.id, secondReply.birthEntityId));
    }

    [Fact]
    public void MapUpdatesWaitUntilTheClientHasLoadedTheMap()
    {
        var map = Begin(Player, 13001);
        var fleetId = Dispatch(Player);
        // The fleet is under way, but this client has not yet asked for a resource list. The
        // server takes that request as the sign that the map is loaded, and must hold back updates
        // until then.
        Move(Player, fleetId, Find(map, 11101));
        var messageIds = RecordMessageIds(ProtoIdDefine.DUNGEON_UPDATE_FLEETS);
        rig.Wait(3);
        Assert.Empty(messageIds);
        var request = new C2SGetResourcesList { eleEntityId = map.birthEntityId };
        Player.Send(ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, request);
        // The held updates arrive in their original order: the client must know a fleet before it
        // can show it moving.
        Assert.Equal(MapUpdateType.FLEET_ADD, WaitForFleets(Player).type);
        Assert.Equal(MapUpdateType.MOVE_BEGIN, WaitForFleets(Player).type);
        // Asking a second time must not release the same updates again, so the number of ids stays
        // at two.
        Player.SendRequest<S2CGetResourcesList>(ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, request);
        Assert.Equal(2, messageIds.Count); // each update is only sent once
    }

    [Fact]
    public void ReconnectedPlayerReceivesTheMapAgain()
    {
        var map = Begin(Player, 13001);
        // Marks the map as loaded for the old connection. The new connection has to receive the
        // whole map nevertheless.
        Player.SendRequest<S2CGetResourcesList>(
            ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, new C2SGetResourcesList { eleEntityId = map.birthEntityId });
        var fleetId = Dispatch(Player);
        Move(Player, fleetId, Find(map, 11101));
        rig.Wait(20);
        Player.SendRequest<S2CAutoLoadRes>(ProtoIdDefine.DUNGEON_AUTO_LOADRES, new C2SAutoLoadRes { fleetEntityId = fleetId });
        // Recording starts before the connection drops, so that a second copy of the map with a
        // new id would be noticed.
        var messageIds = RecordMessageIds(ProtoIdDefine.DUNGEON_ENTER);

        // The fleet loads one piece in this time, and the next one in the second after the reconnect.
        using var reconnected = rig.DropConnection(seconds: 9);
        var newReply = reconnected.Wait<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER);
        var fleet = newReply.fleetlist.Find(candidate => candidate.entityId == fleetId)!;
        Assert.Equal(FleetStatus.UP_RES, fleet.status);
        // One or two pieces are accepted, because the next piece may be finished in the second
        // after the reconnect.
        Assert.InRange(fleet.volume, 1, 2);
        rig.Wait(5);
        Assert.Single(messageIds);
    }

    /// <summary>The client would open the map again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ReconnectedPlayerWhoLeftDoesNotReceiveTheMap(bool hasLeftTeam)
    {
        // Another player leads the team, so that the run continues after player 11 has left it.
        using var leader = new FakePlayer(rig.Server, 12);
        var map = Begin(leader, 13001);
        JoinTeam(leader);
        Enter(Player);
        if (hasLeftTeam)
        {
            Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
            // Settles the run, so the player has both left the team and collected the rewards when
            // the connection drops.
            GetRewards();
        }
        else
        {
            Player.SendRequest<S2CJumpOut>(ProtoIdDefine.DUNGEON_JUMP_OUT, new C2SJumpOut());
        }

        // Counts requests as well as replies, so the test must not call Enter from here on.
        var messageCount = 0;
        rig.Server.FrameObserved += frame => messageCount += frame.ProtoId == ProtoIdDefine.DUNGEON_ENTER ? 1 : 0;
        Move(leader, Dispatch(leader), Find(map, 11101));
        using var reconnected = rig.DropConnection(seconds: 30);
        // The reply to this request gives the server a full round trip after the reconnect in
        // which a map would have shown up.
        reconnected.SendRequest<S2CGetTeamInfo>(ProtoIdDefine.TEAM_INFO, new C2SGetTeamInfo());
        Assert.Equal(0, messageCount);
    }

    [Fact]
    public void FleetStrengthDependsOnItsWeapons()
    {
        Begin(Player, 13001);
        var armedFleet = SendOutFleet();
        // The fleet has to come back first, so that the same ships can be disarmed and sent out a
        // second time.
        Player.SendRequest<S2CLeaveFleet>(
            ProtoIdDefine.DUNGEON_LEAVE_FLEET, new C2SLeaveFleet { fleetEntityId = armedFleet.entityId });
        foreach (var ship in armedFleet.ships)
        {
            Player.SendRequest<S2CUnloadAllDevices>(
                ProtoIdDefine.SPACESHIP_UNLOAD_ALL_DEVICES, new C2SUnloadAllDevices { spaceshipId = ship.id });
        }

        Assert.InRange(SendOutFleet().power, 1, armedFleet.power * 2 / 3);

        // Dispatching returns just an entity id, so the fleet with its ships and its power is read
        // from a fresh map.
        DungeonFleet SendOutFleet()
        {
            var fleetId = Dispatch(Player);
            return Enter(Player).fleetlist.Find(candidate => candidate.entityId == fleetId)!;
        }
    }

    [Fact]
    public void FleetStrengthFollowsUpgradesWhileTheFleetIsOut()
    {
        Begin(Player, 13001);
        var fleetId = Dispatch(Player);
        var previousFleet = Enter(Player).fleetlist.Find(candidate => candidate.entityId == fleetId)!;
        Player.SendRequest<S2CSpaceshipUpLevel>(
            ProtoIdDefine.SPACESHIP_UP_LEVEL, new C2SSpaceshipUpLevel { spaceshipId = previousFleet.ships[0].id });
        // The fleet was not sent out again in between, so its power must have been recalculated on
        // the map.
        Assert.True(Enter(Player).fleetlist.Find(candidate => candidate.entityId == fleetId)!.power > previousFleet.power);
    }

    [Fact]
    public void ShipCannotBeInTwoPlacesAtOnce()
    {
        Begin(Player, 13003);
        Dispatch(Player);
        // Fleet 2 gets ship 1, which is already on the map with fleet 1. Saving such a fleet is
        // allowed, but sending it out is not.
        Player.SendRequest<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets
        {
            fleet = { new FleetInfo { id = 2, name = "", pos = { new FleetPos { id = 1, spaceshipId = 1 } } } },
        });
        Assert.Equal("有战舰已随其他舰队出击。", GetRejection(
            Player, ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 2 }));
    }

    [Fact]
    public void ReturningPlayerReceivesTheResultOfAFight()
    {
        var map = Begin(Player, 13001);
        DestroyGuard(Dispatch(Player), 11205);
        Player.SendRequest<S2CJumpOut>(ProtoIdDefine.DUNGEON_JUMP_OUT, new C2SJumpOut());
        Enter(Player);
        // The client reports the map as loaded for the first time here, after the fight. The
        // result must have been kept for it while the player was away.
        Player.Send(ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, new C2SGetResourcesList { eleEntityId = map.birthEntityId });
        Assert.NotNull(Player.Wait<S2CFightEnd>(ProtoIdDefine.DUNGEON_FIGHT_END).showInfo);
    }

    /// <summary>After a restart, the web server has another port.</summary>
    [Fact]
    public void FightShownDuringARestartCanBeWatchedAfterwards()
    {
        // The address begins with "old/", while the restarted server uses "new/". The saved replay
        // must be offered as "new/7.log", with the file name kept and the beginning replaced.
        var replay = new MapReplay("7", "old/7.log");
        rig.Server.FleetFights.FightResolver = (left, right) =>
            ServerRig.LetPlayerWin(left, right) with { LeftReplay = replay, RightReplay = replay };
        var map = Begin(Player, 13001);
        var guardId = map.fleetlist.Single().entityId;
        Player.SendRequest<S2CMoveFleet>(
            ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet { fleetEntityId = Dispatch(Player), traceEntityId = guardId });
        // Advances one second at a time until a fleet has showInfo, which means that the fight is
        // decided and still being shown. The restart has to fall into this short phase, which a
        // fixed wait could miss.
        while (Enter(Player).fleetlist.TrueForAll(static fleet => fleet.showInfo is null))
        {
            rig.Wait(1);
        }

        rig.Restart();
        Enter(Player);
        Player.Send(ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, new C2SGetResourcesList { eleEntityId = map.birthEntityId });
        rig.Wait(60);
        Assert.Equal("new/7.log", WaitForReplay(Player));
    }

    [Fact]
    public void DungeonRunIsRewardedOnceDespiteRestarts()
    {
        var map = Begin(Player, 13001);
        var fleetId = Dispatch(Player);
        var planetId = Find(map, 11101);
        Move(Player, fleetId, planetId);
        rig.Wait(20);
        Player.SendRequest<S2CAutoLoadRes>(ProtoIdDefine.DUNGEON_AUTO_LOADRES, new C2SAutoLoadRes { fleetEntityId = fleetId });
        // A refused order must not disturb the loading that was started just before.
        Assert.Equal("目标已经消失。", GetRejection(
            Player, ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet { fleetEntityId = fleetId, traceEntityId = 9999 }));
        rig.Restart();

        // The fleet has continued to load.
        Assert.Equal(fleetId, Assert.Single(Enter(Player).fleetlist, static candidate => candidate.roleId == 11).entityId);
        rig.Wait(30);
        // Cargo counts for the team when the fleet leaves the map at its gate. The total of 6
        // pieces is checked after another restart, so it must have been saved.
        Move(Player, fleetId, map.birthEntityId);
        rig.Wait(20);
        Player.SendRequest<S2CLeaveFleet>(ProtoIdDefine.DUNGEON_LEAVE_FLEET, new C2SLeaveFleet { fleetEntityId = fleetId });
        rig.Restart();
        Assert.Equal(6, Enter(Player).teamAwardsCount);

        // Beat the guard on the way to the boss, then the boss.
        fleetId = Dispatch(Player);
        DestroyGuard(fleetId, 11205);
        // Set after the last restart, because a restart brings back the rig's own resolver.
        rig.Server.FleetFights.FightResolver = static (left, right) =>
        {
            // Resources on board at the victory are also brought home, except those still queued.
            foreach (var status in new[] { ResourceStatus.UPLOADED, ResourceStatus.QUEUE })
            {
                (left.IsGuard ? right : left).Record.resources.Add(
                    new DungeonResource { itemId = 4010001, status = status });
            }

            return ServerRig.LetPlayerWin(left, right);
        };
        DestroyGuard(fleetId, 11206);
        var endMessage = Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER);
        // Six pieces were brought home earlier, and the loaded one on board makes seven. The
        // queued one is left out.
        Assert.Equal((DungeonOverReason.GAME_OVER, 7), (endMessage.reason, Assert.Single(endMessage.awards).itemIds.Count));
        var rewards = GetRewards();
        // The seven pieces pay 200 each, which makes 1400. Then follow the rewards for the guard
        // (150 and 20) and for the boss (500 and 60).
        Assert.Equal([(4010001, 1400), (4010001, 150), (4010002, 20), (4010001, 500), (4010002, 60)], rewards);
        Assert.Equal("您不在远征途中。", GetRejection(Player, ProtoIdDefine.DUNGEON_SETTLE, new C2SSettle()));
        // The run must also stay settled after a restart, or the rewards could be collected again.
        rig.Restart();
        Assert.Equal("您不在远征途中。", GetRejection(Player, ProtoIdDefine.DUNGEON_SETTLE, new C2SSettle()));
        rig.Server.RunUnderLock(() =>
        {
            var player = rig.Server.Players.Find(11)!;
            // The rewards contribute 1400 + 150 + 500 = 2050 and 20 + 60 = 80 to these amounts. A
            // second payment would show here.
            Assert.Equal([2650, 380], player.GetData<BagInfo>().currency.Select(static currency => currency.num));

            // Both fights count for the task that needs three.
            Assert.Equal(2, player.GetData<S2CUpdateTasks>().task.Find(static task => task.taskId == 101)!.schedule[0].value);
        });
    }

    /// <summary>Destroyed guards give coins, and fleets buy advantages with them.</summary>
    [Fact]
    public void MarketSellsUntilItsStockOrThePlayersCoinsAreGone()
    {
        const int Cloak = 1, Boost = 2;
        var marketId = Find(Begin(Player, 13001), 11003);
        var fleetId = Dispatch(Player);
        // Guard 11201 exists more than once, so its id is listed twice. DestroyGuard looks for one
        // that is still on the map at each call.
        Array.ForEach([11205, 11201, 11201, 11209], guardId => DestroyGuard(fleetId, guardId));
        Assert.NotNull(GetRejection(Player, ProtoIdDefine.DUNGEON_BLACK_MARKET_BUY, CreateOrder(Boost))); // too far away
        Move(Player, fleetId, marketId);
        rig.Wait(30);
        // A boost costs 15 coins, so the 60 coins from the guards fall to 45, 30 and 15.
        foreach (var remainingCoins in new[] { 45, 30, 15 })
        {
            Player.Send(ProtoIdDefine.DUNGEON_BLACK_MARKET_BUY, CreateOrder(Boost));
            Assert.Equal(
                remainingCoins, Player.Wait<S2CUpdateDungeonCoin>(ProtoIdDefine.DUNGEON_PUSH_DUNGEON_COIN_COUNT).dungeonCoin);
        }

        // The 15 coins left would pay for another boost, so it is the stock of three that ends the
        // sale. The cloak is in stock but costs more than 15.
        Assert.Equal("这件商品已经售罄。", GetRejection(Player, ProtoIdDefine.DUNGEON_BLACK_MARKET_BUY, CreateOrder(Boost)));
        Assert.Equal("战利币不足。", GetRejection(Player, ProtoIdDefine.DUNGEON_BLACK_MARKET_BUY, CreateOrder(Cloak)));
        var map = Enter(Player);
        var goods = map.map!.elements.Find(element => element.entityId == marketId)!.market!.goods;
        Assert.Equal([0, 3], goods.Select(static item => item.buyTimes));
        // The refused orders have cost nothing, and the three boosts show in the fleet's speed.
        Assert.Equal((15, 90), (map.dungeonCoin, map.fleetlist.Find(fleet => fleet.entityId == fleetId)!.moveSpeed));

        C2SBlackMarketBuy CreateOrder(int goodsId) =>
            new() { fleetEntityId = fleetId, elementId = marketId, uniqueId = goodsId };
    }

    /// <summary>The game was closed, or the computer was in standby, until after the end of the run.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FleetsBringCargoHomeWhileNobodyPlays(bool isClosed)
    {
        var map = Begin(Player, 13001);
        var fleetId = Dispatch(Player);
        // With both options set, the fleet loads and returns without further orders, which it must
        // do when nobody is connected.
        Player.SendRequest<S2CSetAutoOption>(ProtoIdDefine.DUNGEON_SET_AUTO_OPTION, new C2SSetAutoOption
        {
            fleetEntityId = fleetId, autoUpload = true, autoBack = true,
        });
        Move(Player, fleetId, Find(map, 11101));
        if (isClosed)
        {
            rig.Restart();
        }

        // Moves the clock eight hours ahead, past the end of the run. The server has to work out
        // what the fleet did in the meantime.
        rig.AdvanceClock(8 * 3600);
        // Six pieces at 200 each, the same number that a fleet brings home in
        // DungeonRunIsRewardedOnceDespiteRestarts.
        Assert.Equal([(4010001, 1200)], GetRewards());
    }

    /// <summary>The player has attacked a guard with cargo on board, and then closed the game.</summary>
    /// <param name="isServerClosed">False if another player's game keeps the server open.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FleetBringsCargoHomeAfterAFightWhileItsPlayerIsAway(bool isServerClosed)
    {
        var map = Begin(Player, 13001);
        // The fleet first loads without returning by itself, so that it still has its cargo on
        // board when it attacks.
        var autoOptions = new C2SSetAutoOption { fleetEntityId = Dispatch(Player), autoUpload = true };
        var fleetId = autoOptions.fleetEntityId;
        Player.SendRequest<S2CSetAutoOption>(ProtoIdDefine.DUNGEON_SET_AUTO_OPTION, autoOptions);
        Move(Player, fleetId, Find(map, 11101));
        rig.Wait(30);
        (autoOptions.autoUpload, autoOptions.autoBack) = (false, true);
        // Now the fleet stops loading but returns by itself, so it must head for the gate after
        // the fight although nobody orders it to.
        Player.SendRequest<S2CSetAutoOption>(ProtoIdDefine.DUNGEON_SET_AUTO_OPTION, autoOptions);
        Player.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
        {
            fleetEntityId = fleetId, traceEntityId = map.fleetlist[0].entityId,
        });
        if (isServerClosed)
        {
            rig.Restart();
            rig.AdvanceClock(8 * 3600);
        }

        // Null if the server was closed, in which case GetRewards uses the rig's player. Otherwise
        // the player is away for half an hour while the server keeps running.
        using var returned = isServerClosed ? null : rig.DropConnection(1800);
        // Four pieces at 200 each, followed by the two rewards for the destroyed guard.
        Assert.Equal([(4010001, 800), (4010001, 150), (4010002, 20)], GetRewards(returned));
    }

    /// <summary>A fight with a removed ship can't start, and would block the run or even the server's start.</summary>
    [Fact]
    public void SavedRunContinuesWithoutRemovedContent()
    {
        Begin(Player, 13001);
        var fleetId = Dispatch(Player);
        rig.Wait(6);
        // Restarts with changed saved data, where 9 stands in place of the ids of a player's ship,
        // a guard's ship and the map. The guard's level is also changed, from 2 to 3.
        rig.RestartAfterUpdate(
            "dungeon/1", ("\"defineId\":2001,", "\"defineId\":9,"), ("\"defineId\":2101,", "\"defineId\":9,"),
            ("\"templateId\":12001", "\"templateId\":9"), ("\"level\":2,\"fleetType\":2", "\"level\":3,\"fleetType\":2"));
        var map = Enter(Player);
        Assert.Equal(12001, map.map!.templateId);
        var fleets = map.fleetlist;
        // The unknown ship is dropped from the player's fleet, and the other two sail on.
        Assert.Equal(
            [2002, 2011], fleets.Find(candidate => candidate.entityId == fleetId)!.ships.Select(static ship => ship.defineId));
        var guard = fleets.Find(static candidate => candidate.npcDefineId == 11205)!;
        // Guards are treated differently from players' fleets: this one has its own ship and level
        // 2 again, as before the change.
        Assert.Contains(guard.ships, static ship => ship.defineId == 2101);
        Assert.Equal(2, guard.level);

        rig.Wait(6);
        // Now the dungeon itself is unknown. Such a run can't continue, so it ends as if its time
        // were over and can still be settled.
        rig.RestartAfterUpdate("dungeon/1", ("\"DungeonId\":13001", "\"DungeonId\":9"));
        rig.Wait(1);
        Assert.Equal(DungeonOverReason.TIME_OUT, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        GetRewards();
        // Proves that the broken run no longer blocks the player.
        Begin(Player, 13001);
    }

    [Fact]
    public void FriendJoinsRunAndLeaderEndsIt()
    {
        using var friend = new FakePlayer(rig.Server, 12);
        Begin(Player, 13001);
        // Knowing the team's id is not enough to join: without an invitation, the request is
        // refused.
        Assert.Equal(
            "这份邀请已经失效。",
            GetRejection(friend, ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = GetTeamInfo(Player).teamId }));
        Player.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 12 });
        var teamInvite = friend.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        friend.Send(ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter });
        friend.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        Assert.Equal(12, Player.Wait<S2CTeamMemberEnterPush>(ProtoIdDefine.TEAM_MEMBER_ENTER_PUSH).member!.roleId);
        // The friend has accepted, so he is no longer listed among those with an open invitation.
        Assert.Empty(Assert.Single(Player.SendRequest<S2CGetTeamInviteesGroup>(
            ProtoIdDefine.TEAM_GET_INVITEES_GROUP, new C2SGetTeamInviteesGroup()).inviteesGroup).invitees);

        var fleetId = Dispatch(Player);
        Assert.Contains(Enter(friend).fleetlist, candidate => candidate.entityId == fleetId);
        Assert.Equal("这不是您的舰队。", GetRejection(
            friend, ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet { fleetEntityId = fleetId, toPos = new DungeonPos() }));

        // Both see what the team has brought home, but are only paid for their own cargo.
        BringPieceHome(Player, fleetId);
        BringPieceHome(friend, Dispatch(friend));
        // The messages are read in the order of arrival. Each reports one new piece, and the
        // totals are 1 and then 2, whoever brought the piece.
        foreach (var total in new[] { 1, 2 })
        {
            var news = Player.Wait<S2CUpdateTeamAwardsCount>(ProtoIdDefine.DUNGEON_PUSH_TEAM_AWARDS_COUNT);
            Assert.Equal((1, total), (news.count, news.totalCount));
        }

        // When the leader leaves, the team is dissolved and the run ends for the friend too.
        Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        Assert.Equal(DungeonOverReason.TEAM_DISMISS, friend.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        // One piece is worth 200. The piece that the leader brought home is missing here, although
        // it counted in the total.
        Assert.Equal([(4010001, 200)], GetRewards(friend));

        // Takes a single piece from the planet, returns to the gate and leaves the map there. The
        // waits cover the trip, the loading and the way back.
        void BringPieceHome(FakePlayer player, int fleetId)
        {
            var map = Enter(player);
            var planet = map.map!.elements.Find(static element => element.defineId == 11101)!;
            Move(player, fleetId, planet.entityId);
            rig.Wait(20);
            player.SendRequest<S2CUploadResources>(ProtoIdDefine.DUNGEON_UPLOAD_RESOURCES, new C2SUploadResources
            {
                fleetEntityId = fleetId, resEntityId = planet.resources[0].entityId,
            });
            rig.Wait(10);
            Move(player, fleetId, map.birthEntityId);
            rig.Wait(20);
            player.Send(ProtoIdDefine.DUNGEON_LEAVE_FLEET, new C2SLeaveFleet { fleetEntityId = fleetId });
        }
    }

    /// <summary>The run continues for some seconds, to show the explosion.</summary>
    [Fact]
    public void FriendCannotJoinAfterTheBossHasFallen()
    {
        using var friend = new FakePlayer(rig.Server, 12);
        Begin(Player, 13001);
        // Sent while the boss still stands, so the later refusal is due to its fall and not to a
        // missing invitation.
        Player.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 12 });
        var teamInvite = friend.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        var fleetId = Dispatch(Player);
        DestroyGuard(fleetId, 11205);
        Player.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
        {
            fleetEntityId = fleetId, traceEntityId = FindBoss()!.entityId,
        });
        // DestroyGuard would wait for 120 seconds, and the run might be over by then. Single steps
        // stop in the moments between the fall of the boss and the end.
        while (FindBoss() is not null)
        {
            rig.Wait(1);
        }

        Assert.Equal("这份邀请已经失效。", GetRejection(
            friend, ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter }));

        DungeonFleet? FindBoss() => Enter(Player).fleetlist.Find(static candidate => candidate.npcDefineId == 11206);
    }

    /// <summary>Otherwise it would stay on the map without hit points, and could be attacked again.</summary>
    [Fact]
    public void BeatenGuardIsRemovedThoughTheWinnerLeaves()
    {
        using var leader = new FakePlayer(rig.Server, 12);
        Begin(leader, 13001);
        JoinTeam(leader);
        var moveRequest = new C2SMoveFleet { fleetEntityId = Dispatch(Player), traceEntityId = FindGuard()!.entityId };
        Player.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, moveRequest);
        // Stops when the fight is decided but still being shown. The limit of 120 seconds keeps
        // the test from running forever if no fight begins.
        for (var i = 0; i < 120 && FindGuard()!.showInfo is null; i++)
        {
            rig.Wait(1);
        }

        // Leaving takes the winning fleet off the map before the fight has been shown to its end.
        // The guard must disappear all the same.
        Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        Assert.Null(FindGuard());

        DungeonFleet? FindGuard() => Enter(leader).fleetlist.Find(static fleet => fleet.npcDefineId == 11205);
    }

    [Fact]
    public void RunEndsWhenOnlyPlayersWithoutFleetsRemain()
    {
        // Lists the ships of the side that is not a guard with the value 0, which destroys them,
        // so that the guard wins.
        rig.Server.FleetFights.FightResolver = static (left, right) => new MapFightResult(
            (left.IsGuard ? right : left).Record.ships.ToDictionary(static ship => ship.entityId, static _ => 0));
        using var leader = new FakePlayer(rig.Server, 12);
        var map = Begin(leader, 13001);
        JoinTeam(leader);
        leader.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
        {
            fleetEntityId = Dispatch(leader),
            traceEntityId = map.fleetlist.Find(static fleet => fleet.npcDefineId == 11205)!.entityId,
        });
        rig.Wait(120);
        // The leader has lost his fleet, but the run goes on because player 11 could still send
        // one. It ends when he leaves.
        Assert.DoesNotContain(Enter(leader).fleetlist, static fleet => fleet.roleId == 12);
        Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        Assert.Equal(DungeonOverReason.NO_ONE, leader.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
    }

    [Fact]
    public void TeamsOfTheSameRunAreEnemies()
    {
        rig.Server.FleetFights.FightResolver = WinWithReplays;
        using var enemy = new FakePlayer(rig.Server, 12);
        var playerMap = Begin(Player, 13003);
        // Sent before the opponent begins his own run. The invitation is kept to try it again
        // after his defeat.
        Player.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 12 });
        var teamInvite = enemy.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        var enemyMap = Begin(enemy, 13003);
        // Both teams are put into the same run of dungeon 13003, but start at different gates.
        Assert.Equal(playerMap.dungeon!.id, enemyMap.dungeon!.id);
        Assert.NotEqual(playerMap.birthEntityId, enemyMap.birthEntityId);
        Assert.Equal("对方已经在远征途中。", GetRejection(
            Player, ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 12 }));
        // Both clients report their maps as loaded, since results of fights are held back until
        // then.
        foreach (var (player, map) in new[] { (Player, playerMap), (enemy, enemyMap) })
        {
            player.SendRequest<S2CGetResourcesList>(
                ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, new C2SGetResourcesList { eleEntityId = map.birthEntityId });
        }

        var (fleetId, targetId) = (Dispatch(Player), Dispatch(enemy));
        enemy.SendRequest<S2CMoveFleet>(
            ProtoIdDefine.DUNGEON_MOVE_FLEET,
            new C2SMoveFleet { fleetEntityId = targetId, toPos = new DungeonPos { y = -1000 } });
        rig.Wait(10); // fleets can't be attacked at their gate
        Player.SendRequest<S2CChallengeFleet>(
            ProtoIdDefine.DUNGEON_CHALLENGE_FLEET, new C2SChallengeFleet { fleetEntityId = fleetId, enemyEntityId = targetId });
        rig.Wait(60);

        // Each player gets a replay from his own side.
        Assert.Equal("of 11", WaitForReplay(Player));
        Assert.Equal("of 12", WaitForReplay(enemy));

        // The player has no other fleet to send, and can't join the other team.
        Assert.Equal(DungeonOverReason.NO_ONE, enemy.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        Assert.Equal("对方已经参加过这次远征。", GetRejection(
            Player, ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 12 }));
        // The old invitation would let the beaten player return to the same run on the winner's
        // side, so it is refused.
        Assert.Equal("您已经参加过这次远征。", GetRejection(
            enemy, ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter }));
        Assert.Single(GetTeamInfo(Player).members);
        Assert.Contains(Enter(Player).fleetlist, candidate => candidate.entityId == fleetId);
    }

    [Fact]
    public void EachTeamKeepsTheReplayOfItsOwnLastFight()
    {
        rig.Server.FleetFights.FightResolver = WinWithReplays;
        using var opponent = new FakePlayer(rig.Server, 12);
        var map = Begin(Player, 13003);
        Begin(opponent, 13003);
        // Dungeon 13003 has two guards with this id, so each team can destroy one. The opponent
        // fights last, and the player must still get the replay of his own fight.
        DestroyGuard(Dispatch(Player), 11203);
        DestroyGuard(Dispatch(opponent), 11203, opponent);
        Enter(Player);
        Player.Send(ProtoIdDefine.DUNGEON_GET_RESOURCESLIST, new C2SGetResourcesList { eleEntityId = map.birthEntityId });
        Assert.Equal("of 11", WaitForReplay(Player));
    }

    [Fact]
    public void OnlyTheTeamThatBeatsTheBossWins()
    {
        using var opponent = new FakePlayer(rig.Server, 12);
        // The opponent is in the run but sends no fleet, so the two reasons below differ solely by
        // who beat the boss.
        var fleetId = BeginAndSpawnBoss(opponent);
        DestroyGuard(fleetId, 11204);
        Assert.Equal(DungeonOverReason.GAME_OVER, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        Assert.Equal(DungeonOverReason.GM_OVER, opponent.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
    }

    /// <summary>The player has no other fleet, so its loss alone would end the run as a defeat.</summary>
    [Fact]
    public void FleetThatFallsWithTheBossWinsItsReward()
    {
        Begin(Player, 13001);
        var fleetId = Dispatch(Player);
        DestroyGuard(fleetId, 11205);
        // Lists the ships of both sides with the value 0, so nobody survives the fight.
        rig.Server.FleetFights.FightResolver = static (left, right) => new MapFightResult(
            left.Record.ships.Concat(right.Record.ships).ToDictionary(static ship => ship.entityId, static _ => 0));
        DestroyGuard(fleetId, 11206);
        Assert.Equal(DungeonOverReason.GAME_OVER, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
        // The rewards for the guard and the boss are paid in full, although the fleet is lost.
        Assert.Equal([(4010001, 150), (4010002, 20), (4010001, 500), (4010002, 60)], GetRewards());
    }

    /// <summary>Fights take real time. This one is decided after the end of the run, when the server has restarted.</summary>
    [Fact]
    public void RunWaitsForAFightThatBeganBeforeItsEnd()
    {
        using var opponent = new FakePlayer(rig.Server, 12);
        var fleetId = BeginAndSpawnBoss(opponent);
        rig.Server.FleetFights.FightResolver = null; // fights don't end
        DestroyGuard(fleetId, 11204);
        // The end of the run passes within these 2400 seconds while the fight is still undecided.
        rig.Wait(2400);
        // The restart brings back the rig's resolver, which decides the waiting fight for the
        // player. The victory must still count.
        rig.Restart();
        rig.Wait(2);
        Assert.Equal(DungeonOverReason.GAME_OVER, Player.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).reason);
    }

    /// <summary>The fight is decided, but clients still show it when the other team has beaten the boss.</summary>
    [Fact]
    public void FleetBeatenJustBeforeTheEndBringsNoCargoHome()
    {
        using var opponent = new FakePlayer(rig.Server, 12);
        var fleetId = BeginAndSpawnBoss(opponent);
        rig.Server.FleetFights.FightResolver = static (left, right) =>
        {
            var (guard, fleet) = left.IsGuard ? (left, right) : (right, left);
            fleet.Record.resources.Add(new DungeonResource { itemId = 4010001, status = ResourceStatus.UPLOADED });
            // The result lists the ships of the loser with 0. Player 11 beats his guard, while the
            // opponent loses to his and has a loaded piece on board.
            return new MapFightResult((fleet.Record.roleId == ServerRig.PlayerId ? guard : fleet).Record.ships.ToDictionary(
                static ship => ship.entityId, static _ => 0));
        };
        Player.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
        {
            fleetEntityId = fleetId, traceEntityId = FindBoss().entityId,
        });
        // The opponent's fleet sets out once the fight with the boss has begun, so that its own
        // defeat is still being shown when the boss falls.
        while (FindBoss().status != FleetStatus.FIGHT)
        {
            rig.Wait(1);
        }

        opponent.SendRequest<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet
        {
            fleetEntityId = Dispatch(opponent), toPos = new DungeonPos { x = 580, y = 200 }, // a guard is there
        });
        rig.Wait(20);
        // The loaded piece would be listed here if the beaten fleet were treated as still alive at
        // the end of the run.
        Assert.Empty(opponent.Wait<S2CDungeonOver>(ProtoIdDefine.DUNGEON_OVER).awards.Single().itemIds);

        DungeonFleet FindBoss() => Enter(Player).fleetlist.Find(static candidate => candidate.npcDefineId == 11204)!;
    }

    [Fact]
    public void PlayerWhoLeftAnExpeditionIsNotMatchedAgainstIt()
    {
        using var leader = new FakePlayer(rig.Server, 12);
        var firstRun = Begin(leader, 13003);
        JoinTeam(leader);
        Player.SendRequest<S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        // Without the check for former members, the matching would put the player into the first
        // run as a rival, as it does with other teams.
        Assert.NotEqual(firstRun.dungeon!.id, Begin(Player, 13003).dungeon!.id);
        Assert.NotEqual(0, Dispatch(Player));
    }

    /// <summary>Starts The Crown with a rival team, and beats both keybearers so that the boss appears.</summary>
    private int BeginAndSpawnBoss(FakePlayer opponent)
    {
        // Both teams join before the first fight. The two keybearers have the same id, so the
        // second call finds the one that is left.
        Begin(Player, 13003);
        Begin(opponent, 13003);
        var fleetId = Dispatch(Player);
        DestroyGuard(fleetId, 11203);
        DestroyGuard(fleetId, 11203);
        return fleetId;
    }

    /// <summary>
    /// The server announces the run with its own message. Waiting for it ensures that the run
    /// exists when the map is requested.
    /// </summary>
    private static S2CDungeonEnter Begin(FakePlayer player, int dungeonId)
    {
        ServerRig.StartRun(player, TeamType.DUNGEON, dungeonId);
        player.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        return Enter(player);
    }

    /// <summary>
    /// Returns the current state of the map, so tests also call it repeatedly to observe fleets. It
    /// does not mark the map as loaded, which takes a request for a resource list.
    /// </summary>
    private static S2CDungeonEnter Enter(FakePlayer player) =>
        player.SendRequest<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, new C2SDungeonEnter());

    private static TeamInfo GetTeamInfo(FakePlayer player) =>
        player.SendRequest<S2CGetTeamInfo>(ProtoIdDefine.TEAM_INFO, new C2SGetTeamInfo()).teamInfo!;

    /// <summary>
    /// Translates an id from the game's tables into the entity id that an element has in this run.
    /// Throws if the map has no such element.
    /// </summary>
    private static int Find(S2CDungeonEnter map, int defineId) =>
        map.map!.elements.Find(element => element.defineId == defineId)!.entityId;

    /// <summary>Sends the first fleet to the map.</summary>
    private static int Dispatch(FakePlayer player) => player.SendRequest<S2CDispatchFleet>(
        ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;

    /// <summary>
    /// For destinations that are elements of the map, such as planets and the gate. To attack a
    /// fleet, tests set traceEntityId instead.
    /// </summary>
    private static void Move(FakePlayer player, int fleetId, int elementId) => player.SendRequest<S2CMoveFleet>(
        ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet { fleetEntityId = fleetId, eleEntityId = elementId });

    /// <summary>
    /// Expects exactly one change in the message and throws if there are more.
    /// </summary>
    private static UpdateFleets WaitForFleets(FakePlayer player) =>
        player.Wait<S2CDungeonUpdate>(ProtoIdDefine.DUNGEON_UPDATE_FLEETS).fleets.Single();

    private static string? WaitForReplay(FakePlayer player) =>
        player.Wait<S2CFightEnd>(ProtoIdDefine.DUNGEON_FIGHT_END).showInfo!.fightLogHttpAddress;

    /// <summary>
    /// Refusals arrive as a common result and not as the reply that belongs to the request, so the
    /// request is sent without waiting for that reply. If the server accepts the request, no
    /// refusal comes and the wait fails.
    /// </summary>
    private static string? GetRejection(FakePlayer player, int protoId, object request)
    {
        player.Send(protoId, request);
        return player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message;
    }

    /// <summary>
    /// Returns a set that is filled with the ids of all messages of a type that the server sends from now on. A message that the
    /// client doesn't confirm is repeated with the same id.
    /// </summary>
    private HashSet<int> RecordMessageIds(int protoId)
    {
        HashSet<int> messageIds = [];
        rig.Server.FrameObserved += frame =>
        {
            // Some ids, such as that of DUNGEON_ENTER, are used for the request and the reply, so
            // messages from clients are left out.
            if (!frame.IsFromClient && frame.ProtoId == protoId)
            {
                messageIds.Add(frame.MsgId);
            }
        };
        return messageIds;
    }

    /// <summary>Lets the player join a leader's expedition.</summary>
    private void JoinTeam(FakePlayer leader)
    {
        // The leader must already have begun a run, because the last step waits for its
        // announcement. Accepting needs the team and the inviter as named in the invitation.
        leader.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 11 });
        var teamInvite = Player.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        Player.Send(ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter });
        Player.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
    }

    /// <summary>Decides a fight, with replays that name the player from whose side they are.</summary>
    private static MapFightResult WinWithReplays(MapFleet left, MapFleet right) => ServerRig.LetPlayerWin(left, right) with
    {
        LeftReplay = new MapReplay("1", $"of {left.Record.roleId}"),
        RightReplay = new MapReplay("2", $"of {right.Record.roleId}"),
    };

    /// <summary>Attacks a guard until it is destroyed.</summary>
    private void DestroyGuard(int fleetId, int guardId, FakePlayer? player = null)
    {
        player ??= Player;
        // Takes the first guard with this id that is still on the map, and throws if there is
        // none.
        var guardEntityId = Enter(player).fleetlist.Find(candidate => candidate.npcDefineId == guardId)!.entityId;
        player.SendRequest<S2CMoveFleet>(
            ProtoIdDefine.DUNGEON_MOVE_FLEET, new C2SMoveFleet { fleetEntityId = fleetId, traceEntityId = guardEntityId });
        // Covers the trip and the fight. The result is not checked here: it depends on the
        // FightResolver, and without one the fight stays undecided.
        rig.Wait(120);
    }

    /// <summary>
    /// Settles the run, which works once. The groups are joined in order without adding up equal
    /// items, so an item can appear several times, as in (4010001, 800), (4010001, 150).
    /// </summary>
    private List<(int, int)> GetRewards(FakePlayer? player = null) =>
    [
        .. (player ?? Player).SendRequest<S2CSettle>(ProtoIdDefine.DUNGEON_SETTLE, new C2SSettle()).awards
            .SelectMany(static group => group.awards).Select(static award => (award.id, award.num)),
    ];
}
