/*
 * Plays a legion war through protocol messages and checks the replies, the pushed updates and the
 * player's currency. Tests start the war with LEGION_GVE_START, dispatch a fleet, give it orders
 * and then let time pass, since flights, loading and fights progress with the rig's clock.
 * rig.Wait lets seconds go by one after another, while AdvanceClock and Restart stand for time
 * without play and a closed game. The server pushes updates according to the map a player looks
 * at, so GetMap and Enter also switch the view, and their place in a test matters. The helpers at
 * the end wrap the requests and skip pushed messages until the wanted one arrives.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>A legion war against the computer, with simulated players. Tests advance the server's clock.</summary>
public sealed class LegionWarTests : IDisposable
{
    private readonly LegionWarRig rig = new();

    /// <summary>
    /// Asks the rig at each use, so that code after rig.Restart() works with the rig's current
    /// player instead of a stored one.
    /// </summary>
    private FakePlayer Player => rig.Player;

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Plays a war from start to settlement: four capitals are taken in turn, with restarts in
    /// between, then the reward is claimed. It ends by checking that the following war starts later
    /// and with stronger enemies. The steps build on each other, so fleetId and alloyBefore are
    /// renewed along the way.
    /// </summary>
    [Fact]
    public void LegionWarIsWonByCapitalsAndRewardedOnce()
    {
        Assert.False(GetMap().openNow);
        var map = Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart()).mapInfo!;
        Assert.Equal((16, 1101), (map.map!.stellars.Count, map.bornStellarId));
        // Area 1 alone is open at first, which is why the request for galaxy 1201 in area 2 is
        // refused next.
        Assert.Equal([1], map.openedAreaIds);
        Assert.Equal("无法前往该星系。", rig.GetRejection(
            ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, new C2SLDGetInnerMapInfo { stellarId = 1201 }));

        // Take the first capital while viewing its galaxy: newly opened areas are sent only on the big map.
        var fleetId = Dispatch();
        var galaxyMap = Enter(1101);
        var coreFortress = galaxyMap.map!.elements.Single(static element => element.type == MapEntityType.FORTRESS_CORE);
        // A fortress has no hit points of its own here: its durability is the sum of the hp of its
        // garrison's ships.
        Assert.Equal(
            coreFortress.fortress!.durability,
            coreFortress.fortress.fleets.Sum(static candidate => candidate.ships.Sum(static ship => ship.hp)));
        Assert.Contains(galaxyMap.map.elements, element => element.entityId == map.birthGateEntityId);
        ConfirmMapBuilt(galaxyMap);
        // The target is the fleet's own position, so the skill is used without moving the fleet
        // away from the fortress.
        Player.SendRequest<S2CUseFlagSkill>(ProtoIdDefine.DUNGEON_USE_FLAG_SKILL, new C2SUseFlagSkill
        {
            doingType = DoingType.DT_LegionGve, fleetEntityId = fleetId,
            toPos = galaxyMap.fleetlist.Find(fleet => fleet.entityId == fleetId)!.pos,
        });
        AttackFortress(fleetId);
        // Call this after the attack order: it advances the clock until the first fight is being
        // decided.
        var fightingFleets = WaitForFight().fleets;
        Assert.Equal(FleetStatus.FIGHT, fightingFleets[0].status);
        var fightMessage = Player.Wait<S2CLDFightBegin>(ProtoIdDefine.LEGION_GVE_FIGHT_BEGIN);
        // The fight message must name the same two fleets, in the same order, as the FIGHT_BEGIN
        // update.
        Assert.Equal(
            fightingFleets.Select(static candidate => candidate.entityId), [fightMessage.entityId1, fightMessage.entityId2]);
        rig.Wait(60);
        Assert.Contains("晨星军团", WaitForElement(MapUpdateType.FORTRESS_OCCUPY_LEGION_UPDATE).fortressData!.occupyLegionName);
        Assert.Equal(2, Player.Wait<S2CRoleUpdate>(ProtoIdDefine.ROLE_UPDATE).level);
        // This request returns the player to the big map. Area 1 is still the only one open; the
        // others follow in the next second, hence the wait of 1.
        Assert.Equal([1], GetMap().openedAreaIds);
        rig.Wait(1);
        // The hundreds of a galaxy id give its area: 1201 / 100 is 12 in integer division, minus
        // 10 is 2, and 1301 gives 3.
        Assert.Equal(
            [2, 3],
            WaitForGalaxies(MapUpdateType.BIGMAP_UNLOCK_STELLAR).Select(
                static stellar => (stellar.stellarId / 100) - 10).Distinct());

        // Resources and victories are paid at once.
        var alloyBefore = rig.Alloy;
        // The balance is 1300 at this point and is the baseline for the cargo that follows.
        Assert.Equal(600 + 450 + 250, alloyBefore);
        // With both options set, the fleet loads and flies home without further orders, which the
        // wait below recognizes by an empty fleet list.
        Player.SendRequest<S2CLDSetAutoOption>(ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption
        {
            fleetEntityId = fleetId, autoUpload = true, autoBack = true,
        });
        Player.SendRequest<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet
        {
            fleetEntityId = fleetId,
            eleEntityId = galaxyMap.map.elements.First(static element => element.resources.Count > 0).entityId,
        });
        rig.WaitUntil(() => GetMap().map!.fleets.Count == 0);
        // The cargo adds 1200 to the 1300, so 2500 is expected, along with a message announcing
        // the reward.
        Assert.Equal((true, alloyBefore + 1200), (rig.HasSent(ProtoIdDefine.LEGION_GVE_FLOAT_REWARDS), rig.Alloy));
        var homeGalaxy = GetMap().map!.stellars.Find(static stellar => stellar.stellarId == 1101)!;
        Assert.Equal(6, homeGalaxy.totalResources - homeGalaxy.remainResources);
        // The fleet that went home has left the map, so a new dispatch is needed and its id
        // replaces the old one.
        fleetId = Dispatch();

        // The other capitals, with server restarts in between.
        foreach (var capitalId in new[] { 1201, 1301 })
        {
            FlyToGalaxy(fleetId, capitalId);
            // Closes the server during the flight: the fleet has to come back from the store and
            // still arrive.
            rig.Restart();
            rig.Wait(100);
            // Single also fails if loading had lost or doubled the fleet.
            Assert.Equal(capitalId, GetMap().map!.fleets.Single().stellarId);
            rig.Restart();
            // A restart ends the earlier view, so the galaxy is entered again to receive updates
            // about its fortress.
            ConfirmMapBuilt(Enter(capitalId));
            AttackFortress(fleetId);
            rig.Wait(150);

            // After the first victory over one of the garrison's fleets, the others still hold the fortress.
            var damagedFortress = WaitForElement(MapUpdateType.FORTRESS_DURABILITY_UPDATE).fortressData!;
            Assert.InRange(damagedFortress.fortressDurability, 1, int.MaxValue);
            // Back to the big map before the next second passes, as with the first capital,
            // because opened areas are announced there.
            GetMap();
            rig.Wait(1);
        }

        Assert.Equal([1, 2, 3, 4], GetMap().openedAreaIds.Order());
        FlyToGalaxy(fleetId, 1401);
        rig.Wait(100);
        // Set after the last restart before the attack, since a restart installs the rig's
        // standard resolver again.
        rig.FightResolver = static (left, right) =>
        {
            // Queued resources aren't brought home at the end.
            (left.IsGuard ? right : left).Record.resources.Add(
                new DungeonResource { itemId = 4010001, status = ResourceStatus.QUEUE });
            return ServerRig.LetPlayerWin(left, right);
        };
        AttackFortress(fleetId);
        rig.Wait(150);
        Assert.True(Player.Wait<S2CLDDungeonOver>(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER).isParticipate);
        rig.Restart();
        // The restart began a new record of sent messages, so this proves that the end of the war
        // is announced again to a returning player.
        Assert.True(rig.HasSent(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER));
        // Settles once, then puts the saved war back to its state before that. The player's
        // payment isn't rolled back, so the server has to notice that it was already made.
        rig.CrashAfter(() => GetSettlement());
        alloyBefore = rig.Alloy;
        var settlement = GetSettlement();
        // The second settlement shows the same rank and reward, but the balance stays as it was
        // after the first.
        Assert.Equal((1, 12000, alloyBefore), (settlement.rank, settlement.legionRankRewards[0].num, rig.Alloy));
        Assert.Empty(settlement.taskRewards); // resources have been paid already
        Assert.Equal(3006, rig.Bag.captain[^1].id); // prize for the first victory
        // Once the settlement has gone through without a crash, there is nothing left to claim.
        Assert.Equal("没有可领取的奖励。", rig.GetRejection(ProtoIdDefine.LEGION_GVE_SETTLE, new C2SLDSettle()));

        // The next war begins after a pause, with stronger garrisons.
        map = Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart()).mapInfo!;
        Assert.Equal([1], map.openedAreaIds);
        // The map of the new war can be opened during the pause, but fleets can't be sent yet.
        Assert.Equal("新的战争尚未开始。", rig.GetRejection(
            ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }));
        var nextCore = Enter(1101).map!.elements.Single(static element => element.type == MapEntityType.FORTRESS_CORE);
        // The lower bound is the first war's power plus 1, so an equal garrison would fail.
        Assert.InRange(nextCore.fortress!.fleets[0].power, coreFortress.fortress.fleets[0].power + 1, int.MaxValue);
        // A day is enough to get past the pause; the dispatch after it would otherwise be refused.
        rig.AdvanceClock(24 * 3600);
        Dispatch();

        // So are its raiders.
        const int Raider = 11213;
        // WaitUntil gives up after about 600 seconds, so most of the time until the raid passes
        // here.
        rig.Wait(1000);
        DungeonFleet? raider = null;
        rig.WaitUntil(() => (raider = Enter(1104).fleetlist.Find(static fleet => fleet.npcDefineId == Raider)) is not null);
        var row = MapTables.FindElement(Raider)!;
        // The table row gives the raider's power without any increase, and the one on the map must
        // exceed it by at least 1.
        Assert.InRange(
            raider!.power, FleetPower.CalculateNpcFleet(row.spaceships, row.difficultyGroupId) + 1, int.MaxValue);

        S2CLDSettle GetSettlement() => Player.SendRequest<S2CLDSettle>(ProtoIdDefine.LEGION_GVE_SETTLE, new C2SLDSettle());
    }

    /// <summary>While somebody plays, the enemy takes what nobody defends. It waits while nobody does.</summary>
    [Fact]
    public void WarIsLostWithTheLastGalaxy()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Dispatch();
        // A week without play costs nothing by itself; the losses come in the 1100 seconds that
        // are played afterwards.
        rig.AdvanceClock(7 * 24 * 3600);
        rig.Wait(1100);
        // 1104 is the last galaxy the players hold, and it falls within the next 300 seconds.
        Assert.Equal([1104], GetMap().occupyFortressStellarId);
        // Leaves the big map, so the loss of 1104 has to reach a player who no longer looks at it.
        Player.SendRequest<S2CLDJumpOut>(ProtoIdDefine.LEGION_GVE_JUMP_OUT, new C2SLDJumpOut { bigMap = true });
        rig.Wait(300);
        Assert.Equal(1104, Player.Wait<S2CLDFortressOccupyUpdate>(
            ProtoIdDefine.LEGION_GVE_FORTRESS_OCCUPY_UPDATE).stellarId);
        Assert.Empty(GetMap().occupyFortressStellarId);
        rig.Wait(1100); // time to recapture a galaxy
        // Losing the last galaxy doesn't end the war at once: it ends when none has been retaken
        // in the time that follows.
        Assert.True(Player.Wait<S2CLDDungeonOver>(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER).isParticipate);
        var settlement = Player.SendRequest<S2CLDSettle>(ProtoIdDefine.LEGION_GVE_SETTLE, new C2SLDSettle());
        // the client shows a defeat
        Assert.Equal((100, 0), (settlement.legionRewards.Single().num, settlement.legionRankRewards.Count));
    }

    /// <summary>The game was closed, or the computer was in standby.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FleetsCarryOutTheirOrdersWhileNobodyPlays(bool isClosed)
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        // Tuple elements are evaluated from left to right, so the balance is read after the
        // dispatch.
        var (fleetId, alloyBefore) = (Dispatch(), rig.Alloy);
        Player.SendRequest<S2CLDSetAutoOption>(ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption
        {
            fleetEntityId = fleetId, autoUpload = true, autoBack = true,
        });
        if (isClosed)
        {
            // This restart checks that the automatic options are saved; the second one, below,
            // does the same for the flight order.
            rig.Restart();
        }

        Player.SendRequest<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet
        {
            fleetEntityId = fleetId,
            eleEntityId = Enter(1101).map!.elements.First(static element => element.resources.Count > 0).entityId,
        });
        if (isClosed)
        {
            rig.Restart();
        }

        rig.AdvanceClock(8 * 3600);
        var announcedAlloy = Player.Wait<S2CLDFloatRewards>(ProtoIdDefine.LEGION_GVE_FLOAT_REWARDS).awards
            .Where(static award => award.id == 4010001).Sum(static award => award.num);
        Assert.Empty(GetMap().map!.fleets);
        Assert.InRange(announcedAlloy, 600, int.MaxValue); // guards on the way pay as well
        // The announced sum must match the change of the balance exactly, so cargo is neither paid
        // twice nor left out.
        Assert.Equal(alloyBefore + announcedAlloy, rig.Alloy);
    }

    /// <summary>The fleet flies to another galaxy, loads there and goes home, all while the game is closed.</summary>
    [Fact]
    public void FleetsFlyToOtherGalaxiesWhileNobodyPlays()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var (fleetId, alloyBefore) = (Dispatch(), rig.Alloy);
        Player.SendRequest<S2CLDSetAutoOption>(ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption
        {
            fleetEntityId = fleetId, autoUpload = true, autoBack = true,
        });
        // Galaxy 1103 is entered just to learn the id of an element with resources; the fleet is
        // still at home.
        var planetId = Enter(1103).map!.elements.First(static element => element.resources.Count > 0).entityId;
        // moveFleetReq is the order for after the arrival. It has to be saved with the flight,
        // because the game is closed right away.
        Player.SendRequest<S2CLDBigMapMoveFleet>(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            fleetEntityId = fleetId, toStellarId = 1103, moveFleetReq = new C2SLDMoveFleet { eleEntityId = planetId },
        });
        rig.Restart();
        rig.AdvanceClock(8 * 3600);
        Assert.Empty(GetMap().map!.fleets);
        Assert.InRange(rig.Alloy, alloyBefore + 600, int.MaxValue);
    }

    /// <summary>
    /// Loads a saved war that refers to a galaxy which no longer exists, as after a change of the
    /// map tables. The war must go on, without the fleet that was flying there.
    /// </summary>
    [Fact]
    public void SavedWarContinuesWithoutRemovedGalaxies()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        FlyToGalaxy(Dispatch(), 1103);
        // After 12 seconds the ten of preparation are over and the flight of six isn't, so the
        // saved fleet is between two galaxies.
        rig.Wait(12);
        // Galaxy 9 isn't on the map. It replaces both the start galaxy and the destination of the
        // route in the saved text.
        rig.RestartAfterUpdate("legion/Gve", ("\"BornId\":1101", "\"BornId\":9"), ("[1101,1103]", "[1101,9]"));
        rig.Wait(10);
        var map = GetMap();
        // The start falls back to 1101, and the fleet is gone: its slot is empty (0) and valid, so
        // the dispatch below works.
        Assert.Equal((1101, 0, true), (map.bornStellarId, map.slots[0].fleetEntityId, map.slots[0].isValid));
        Dispatch();
    }

    /// <summary>
    /// Follows one flight through the updates that a second player receives, then checks which
    /// orders are refused and what happens to a destroyed fleet.
    /// </summary>
    [Fact]
    public void FleetMovesAreSentToAllPlayers()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        using var friend = rig.Join(12);
        // The friend has to open the big map first in order to receive its updates.
        friend.SendRequest<S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, new C2SLDGetBigMapInfo());
        var fleetId = Dispatch();
        var flightTask = FlyToGalaxy(fleetId, 1103);
        Assert.Equal([1101, 1103], flightTask.pathList);

        // Ten seconds of preparation, then 5.8 cells at one cell per second.
        Assert.Equal((10, 6), (flightTask.startTime - flightTask.beginTime, flightTask.endTime - flightTask.startTime));
        Assert.Equal("舰队正在准备跃迁。", rig.GetRejection(
            ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet { fleetEntityId = fleetId, toPos = new DungeonPos() }));
        rig.Wait(20);
        // Waiting skips other messages, so these updates must arrive in this order. The fleet
        // counts as being in 1101 until its move task is removed, and in 1103 from then on.
        foreach (var (type, status, galaxyId) in new[]
        {
            (MapUpdateType.BIGMAP_ADD_FLEET, FleetStatus.ANCHOR, 1101),
            (MapUpdateType.FLEET_BEGIN_JUMPING, FleetStatus.JUMPING, 1101),
            (MapUpdateType.BIGMAP_ADD_MOVE_TASK, FleetStatus.BIG_MAP_MOVE, 1101),
            (MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, FleetStatus.IDLE, 1103),
        })
        {
            var update = LegionWarRig.WaitForFleet(friend, type);
            Assert.Equal((fleetId, status, galaxyId), (update.entityId, update.status, update.stellarId));
        }

        // The fleet arrives where maps show the end of this route. The task has already told players in that galaxy.
        foreach (var position in new[] { OnlyFleet.pos!, flightTask.moveTask!.toPos! })
        {
            Assert.Equal((-340, -612), (position.x, position.y));
        }

        // Both routes start where the fleet is now. The first has no lane to 1102; the second goes
        // back and forth, 1103, 1101, 1103 and so on, for 18 entries, and is refused although the
        // fleet has just flown between these two.
        List<int>[] routes = [[1103, 1102], [.. Enumerable.Range(0, 18).Select(static i => 1103 - (i % 2 * 2))]];
        foreach (var route in routes)
        {
            // The destination equals the end of the route, so it is the route itself that gets
            // refused.
            Assert.Equal("没有通往那里的航线。", rig.GetRejection(
                ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
                new C2SLDBigMapMoveFleet { fleetEntityId = fleetId, toStellarId = route[^1], pathList = route }));
        }

        friend.Send(
            ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
            new C2SLDBigMapMoveFleet { fleetEntityId = fleetId, toStellarId = 1101 });
        Assert.Equal("这不是您的舰队。", friend.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message);

        // The friend's fleet is destroyed, because only the player wins here. It can be sent again later.
        fleetId = friend.SendRequest<S2CLDDispatchFleet>(
            ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
        friend.SendRequest<S2CLDChallengeFortress>(
            ProtoIdDefine.LEGION_GVE_CHALLENGE_FORTRESS, new C2SLDChallengeFortress { fleetEntityId = fleetId });
        rig.Wait(60);
        var destroyedFleet = LegionWarRig.WaitForFleet(friend, MapUpdateType.BIGMAP_REMOVE_FLEET);
        Assert.Equal((1, FleetStatus.DESTROY), (destroyedFleet.fleetIndex, destroyedFleet.status));
        // The slot stays blocked for a while after the loss; a minute later it is valid again and
        // holds no fleet.
        Assert.False(GetPlayerMap(friend).slots[0].isValid);
        rig.Wait(60);
        Assert.True(GetPlayerMap(friend).slots[0] is { isValid: true, fleetEntityId: 0 });
    }

    /// <summary>Orders for the time after the arrival: on to another galaxy, and to an element there.</summary>
    [Fact]
    public void FlyingFleetTakesOrdersForItsArrival()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var fleetId = Dispatch();
        FlyToGalaxy(fleetId, 1103);
        // Twelve seconds lie between the end of the preparation (10) and the arrival (16), so the
        // fleet is in flight.
        rig.Wait(12);
        Assert.Equal("舰队正在航行。", rig.GetRejection(
            ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
            new C2SLDBigMapMoveFleet { fleetEntityId = fleetId, toStellarId = 1102 }));

        // An order that can't be saved must not end the war for everybody.
        Assert.Equal("无法飞往那里。", rig.GetRejection(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            fleetEntityId = fleetId, toStellarId = 1102, continueMove = true,
            moveFleetReq = new C2SLDMoveFleet { toPos = new DungeonPos { x = float.NaN } },
        }));
        // The gate of 1102 serves as the target inside the galaxy, and its id is known only after
        // entering.
        var gateId = Enter(1102).birthEntityId;
        var moveReply =
            Player.SendRequest<S2CLDBigMapMoveFleet>(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            fleetEntityId = fleetId, toStellarId = 1102, continueMove = true,
            moveFleetReq = new C2SLDMoveFleet { eleEntityId = gateId },
        });
        // The reply still describes the current flight to 1103; the continuation to 1102 isn't
        // part of its path.
        Assert.Equal([1101, 1103], moveReply.task!.pathList);
        // The order for later has to survive a restart, not just the flight under way.
        rig.Restart();
        rig.Wait(150);
        Assert.Equal((1102, gateId), (OnlyFleet.stellarId, OnlyFleet.anchorEleEntityId));

        // The same for a fleet that is ordered from another galaxy.
        Assert.Null(Player.SendRequest<S2CLDMoveFleet>(
            ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet { fleetEntityId = fleetId, toStellarId = 1101 }).task);
        rig.Wait(60);
        Assert.Equal(1101, OnlyFleet.stellarId);
    }

    /// <summary>The client needs this message: until it arrives, the fleet's icon on the big map blinks.</summary>
    [Fact]
    public void BigMapReportsTheEndOfMovesInsideAGalaxy()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Player.SendRequest<S2CLDMoveFleet>(
            ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet { fleetEntityId = Dispatch(), toPos = new DungeonPos() });
        Assert.Equal(FleetStatus.MOVE, OnlyFleet.status);
        rig.Wait(60);
        // The update must already carry the status after the move; with MOVE in it, the fleet
        // would still seem to fly.
        Assert.NotEqual(FleetStatus.MOVE, LegionWarRig.WaitForFleet(Player, MapUpdateType.MOVE_END).status);
    }

    /// <summary>After a draw, a fleet at a fortress waits until it can attack again.</summary>
    [Fact]
    public void StoppedFortressAttackIsNotResumed()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var fleetId = Dispatch();
        // A result without any ships is a draw, so the fleet stays at the fortress and waits for
        // its next attack.
        rig.FightResolver = static (_, _) => new MapFightResult(new Dictionary<int, int>());
        AttackFortress(fleetId);
        rig.WaitUntil(() => OnlyFleet.status == FleetStatus.FORTRESS_FIGHT_WAIT);
        // Sent without waiting for a direct reply: the cancellation is read from the big map
        // update instead.
        Player.Send(
            ProtoIdDefine.LEGION_GVE_CHALLENGE_FORTRESS, new C2SLDChallengeFortress { fleetEntityId = fleetId, stop = true });
        Assert.Equal(
            FleetStatus.IDLE, LegionWarRig.WaitForFleet(Player, MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT_CANCEL).status);
        // Long enough for another attack to begin if the stop had been ignored.
        rig.Wait(60);
        Assert.Equal(FleetStatus.IDLE, OnlyFleet.status);
    }

    /// <summary>
    /// With autoUpload but not autoBack, a fleet fills its hold and then stays anchored at the
    /// resources instead of flying home.
    /// </summary>
    [Fact]
    public void FleetThatOnlyLoadsAutomaticallyWaitsWithItsCargo()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var fleetId = Dispatch();
        Player.SendRequest<S2CLDSetAutoOption>(
            ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption { fleetEntityId = fleetId, autoUpload = true });
        Player.SendRequest<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet
        {
            fleetEntityId = fleetId,
            eleEntityId = Enter(1101).map!.elements.First(static element => element.resources.Count > 0).entityId,
        });
        rig.Wait(300);
        // A full hold shows that loading was finished, not interrupted.
        Assert.Equal((FleetStatus.ANCHOR, OnlyFleet.maxVolume), (OnlyFleet.status, OnlyFleet.volume));
    }

    /// <summary>
    /// Sends a new request at each use, so the state is current, and switches the player to the big
    /// map. Throws unless exactly one fleet is there.
    /// </summary>
    private DungeonFleet OnlyFleet => GetMap().map!.fleets.Single();

    private S2CLDGetBigMapInfo GetMap() => GetPlayerMap(Player);

    private static S2CLDGetBigMapInfo GetPlayerMap(FakePlayer player) =>
        player.SendRequest<S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, new C2SLDGetBigMapInfo());

    /// <summary>
    /// Makes the galaxy the player's current view, so its fleet and element updates are sent from
    /// then on; GetMap switches back.
    /// </summary>
    private S2CLDGetInnerMapInfo Enter(int galaxyId) => Player.SendRequest<S2CLDGetInnerMapInfo>(
        ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, new C2SLDGetInnerMapInfo { stellarId = galaxyId });

    private void ConfirmMapBuilt(S2CLDGetInnerMapInfo galaxyMap) => Player.SendRequest<S2CLDGetResourcesList>(
        ProtoIdDefine.LEGION_GVE_GET_RESOURCESLIST,
        new C2SLDGetResourcesList { stellarId = galaxyMap.stellarId, eleEntityId = galaxyMap.birthEntityId });

    /// <summary>
    /// Fleet index 1 belongs to the first slot, where the reply holds the id that later orders
    /// need.
    /// </summary>
    private int Dispatch() => Player.SendRequest<S2CLDDispatchFleet>(
        ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;

    private void AttackFortress(int fleetId) => Player.SendRequest<S2CLDChallengeFortress>(
        ProtoIdDefine.LEGION_GVE_CHALLENGE_FORTRESS, new C2SLDChallengeFortress { fleetEntityId = fleetId });

    /// <summary>
    /// Returns at once with the planned flight; the fleet moves when the test advances the clock.
    /// </summary>
    private BigMapMoveTask FlyToGalaxy(int fleetId, int galaxyId) => Player.SendRequest<S2CLDBigMapMoveFleet>(
        ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
        new C2SLDBigMapMoveFleet { fleetEntityId = fleetId, toStellarId = galaxyId }).task!;

    /// <summary>
    /// Advances the clock until the server asks for the first decision, then returns the update
    /// that announced the fight. The resolver set here stays in place until it is replaced or the
    /// server restarts, and lets the player win like the standard one.
    /// </summary>
    private UpdateFleets WaitForFight()
    {
        var hasStarted = false;
        rig.FightResolver = (left, right) =>
        {
            hasStarted = true;
            return ServerRig.LetPlayerWin(left, right);
        };
        rig.WaitUntil(() => hasStarted);
        // The same protocol id carries many kinds of change, so messages without a FIGHT_BEGIN
        // group are passed over.
        return LegionWarRig.WaitForPart<S2CLDDungeonUpdate, UpdateFleets>(
            Player, ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS,
            static update => update.fleets.Find(static group => group.type == MapUpdateType.FIGHT_BEGIN));
    }

    /// <summary>
    /// Consumes messages up to the first with such a change; earlier ones can't be waited for
    /// afterwards.
    /// </summary>
    private UpdateMapElements WaitForElement(MapUpdateType type) =>
        LegionWarRig.WaitForPart<S2CLDDungeonUpdate, UpdateMapElements>(
            Player, ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS, update => update.mapElements.Find(change => change.type == type));

    private List<Stellar> WaitForGalaxies(MapUpdateType type) => LegionWarRig.WaitForPart<S2CLDBigMapUpdate, UpdateStellers>(
        Player, ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH,
        update => update.stellars.Find(group => group.type == type)).stellars;
}
