using PB;

namespace FleetClient.Tests.Server;

/// <summary>A legion war against the computer, with simulated players. Tests advance the server's clock.</summary>
public sealed class LegionWarTests : IDisposable
{
    private readonly LegionWarRig rig = new();

    private Rival Player => rig.Player;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void LegionWarIsWonByCapitalsAndRewardedOnce()
    {
        Assert.False(Look().openNow);
        var map = Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart()).mapInfo!;
        Assert.Equal((16, 1101), (map.map!.stellars.Count, map.bornStellarId));
        Assert.Equal([1], map.openedAreaIds);
        Assert.Equal("无法前往该星系。", rig.Refuse(
            ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, new C2SLDGetInnerMapInfo { stellarId = 1201 }));

        // Take the first capital while viewing its galaxy: newly opened areas are sent only on the big map.
        var fleet = Dispatch();
        var galaxy = Enter(1101);
        var core = galaxy.map!.elements.Single(static element => element.type == MapEntityType.FORTRESS_CORE);
        Assert.Equal(core.fortress!.durability, core.fortress.fleets.Sum(static one => one.ships.Sum(static ship => ship.hp)));
        Assert.Contains(galaxy.map.elements, element => element.entityId == map.birthGateEntityId);
        Stand(galaxy);
        Storm(fleet);
        var fighters = WaitForFight().fleets;
        Assert.Equal(FleetStatus.FIGHT, fighters[0].status);
        var begin = Player.Wait<S2CLDFightBegin>(ProtoIdDefine.LEGION_GVE_FIGHT_BEGIN);
        Assert.Equal(fighters.Select(static one => one.entityId), [begin.entityId1, begin.entityId2]);
        rig.Wait(60);
        Assert.Contains("晨星军团", WaitForElement(MapUpdateType.FORTRESS_OCCUPY_LEGION_UPDATE).fortressData!.occupyLegionName);
        Assert.Equal(2, Player.Wait<S2CRoleUpdate>(ProtoIdDefine.ROLE_UPDATE).level);
        Assert.Equal([1], Look().openedAreaIds);
        rig.Wait(1);
        Assert.Equal(
            [2, 3],
            WaitForStellars(MapUpdateType.BIGMAP_UNLOCK_STELLAR).Select(static one => (one.stellarId / 100) - 10).Distinct());

        // Resources and victories are paid at once.
        var before = rig.Alloy;
        Assert.Equal(600 + 450 + 250, before);
        Player.Ask<S2CLDSetAutoOption>(ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption
        {
            fleetEntityId = fleet, autoUpload = true, autoBack = true,
        });
        Player.Ask<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet
        {
            fleetEntityId = fleet,
            eleEntityId = galaxy.map.elements.First(static element => element.resources.Count > 0).entityId,
        });
        rig.Until(() => Look().map!.fleets.Count == 0);
        Assert.Equal((true, before + 1200), (rig.Sent(ProtoIdDefine.LEGION_GVE_FLOAT_REWARDS), rig.Alloy));
        fleet = Dispatch();

        // The other capitals, with server restarts in between.
        foreach (var capital in new[] { 1201, 1301 })
        {
            Fly(fleet, capital);
            rig.Restart();
            rig.Wait(100);
            Assert.Equal(capital, Look().map!.fleets.Single().stellarId);
            Storm(fleet);
            rig.Wait(150);
        }

        Assert.Equal([1, 2, 3, 4], Look().openedAreaIds.Order());
        Fly(fleet, 1401);
        rig.Wait(100);
        rig.FightResolver = static (left, right) =>
        {
            // Queued resources aren't brought home at the end.
            (left.IsGuard ? right : left).Record.resources.Add(
                new DungeonResource { itemId = 4010001, status = ResourceStatus.QUEUE });
            return ServerRig.LetMeWin(left, right);
        };
        Storm(fleet);
        rig.Wait(150);
        Assert.True(Player.Wait<S2CLDDungeonOver>(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER).isParticipate);
        rig.Restart();
        Assert.True(rig.Sent(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER));
        rig.CrashAfter(() => Settle());
        before = rig.Alloy;
        var pay = Settle();
        Assert.Equal((1, 12000, before), (pay.rank, pay.legionRankRewards[0].num, rig.Alloy));
        Assert.Empty(pay.taskRewards); // resources have been paid already
        Assert.Equal(3006, rig.Bag.captain[^1].id); // prize for the first victory
        Assert.Equal("没有可领取的奖励。", rig.Refuse(ProtoIdDefine.LEGION_GVE_SETTLE, new C2SLDSettle()));

        // The next war begins after a pause, with stronger garrisons.
        map = Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart()).mapInfo!;
        Assert.Equal([1], map.openedAreaIds);
        Assert.Equal("新的战争尚未开始。", rig.Refuse(
            ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }));
        var next = Enter(1101).map!.elements.Single(static element => element.type == MapEntityType.FORTRESS_CORE);
        Assert.InRange(next.fortress!.fleets[0].power, core.fortress.fleets[0].power + 1, int.MaxValue);
        rig.Skip(24 * 3600);
        Dispatch();

        S2CLDSettle Settle() => Player.Ask<S2CLDSettle>(ProtoIdDefine.LEGION_GVE_SETTLE, new C2SLDSettle());
    }

    /// <summary>While somebody plays, the enemy takes what nobody defends. It waits while nobody does.</summary>
    [Fact]
    public void WarIsLostWithTheLastGalaxy()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Dispatch();
        rig.Skip(7 * 24 * 3600);
        rig.Wait(1100);
        Assert.Equal([1104], Look().occupyFortressStellarId);
        Player.Ask<S2CLDJumpOut>(ProtoIdDefine.LEGION_GVE_JUMP_OUT, new C2SLDJumpOut { bigMap = true });
        rig.Wait(300);
        Assert.Equal(1104, Player.Wait<S2CLDFortressOccupyUpdate>(
            ProtoIdDefine.LEGION_GVE_FORTRESS_OCCUPY_UPDATE).stellarId);
        Assert.Empty(Look().occupyFortressStellarId);
        rig.Wait(1100); // time to recapture a galaxy
        Assert.True(Player.Wait<S2CLDDungeonOver>(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER).isParticipate);
        var pay = Player.Ask<S2CLDSettle>(ProtoIdDefine.LEGION_GVE_SETTLE, new C2SLDSettle());
        Assert.Equal((1000, 0), (pay.legionRewards.Single().num, pay.legionRankRewards.Count)); // the client shows a defeat
    }

    /// <summary>The game was closed, or the computer was in standby.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FleetsCarryOutTheirOrdersWhileNobodyPlays(bool isClosed)
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var (fleet, before) = (Dispatch(), rig.Alloy);
        Player.Ask<S2CLDSetAutoOption>(ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption
        {
            fleetEntityId = fleet, autoUpload = true, autoBack = true,
        });
        if (isClosed)
        {
            rig.Restart();
        }

        Player.Ask<S2CLDMoveFleet>(ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet
        {
            fleetEntityId = fleet,
            eleEntityId = Enter(1101).map!.elements.First(static element => element.resources.Count > 0).entityId,
        });
        if (isClosed)
        {
            rig.Restart();
        }

        rig.Skip(8 * 3600);
        Assert.Empty(Look().map!.fleets);
        Assert.InRange(rig.Alloy, before + 600, int.MaxValue); // guards on the way pay as well
    }

    /// <summary>The fleet flies to another galaxy, loads there and goes home, all while the game is closed.</summary>
    [Fact]
    public void FleetsFlyToOtherGalaxiesWhileNobodyPlays()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var (fleet, before) = (Dispatch(), rig.Alloy);
        Player.Ask<S2CLDSetAutoOption>(ProtoIdDefine.LEGION_GVE_SET_AUTO_OPTION, new C2SLDSetAutoOption
        {
            fleetEntityId = fleet, autoUpload = true, autoBack = true,
        });
        var planet = Enter(1103).map!.elements.First(static element => element.resources.Count > 0).entityId;
        Player.Ask<S2CLDBigMapMoveFleet>(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            fleetEntityId = fleet, toStellarId = 1103, moveFleetReq = new C2SLDMoveFleet { eleEntityId = planet },
        });
        rig.Restart();
        rig.Skip(8 * 3600);
        Assert.Empty(Look().map!.fleets);
        Assert.InRange(rig.Alloy, before + 600, int.MaxValue);
    }

    [Fact]
    public void SavedWarContinuesWithoutRemovedGalaxies()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Fly(Dispatch(), 1103);
        rig.Wait(12);
        rig.RestartAfterUpdate("legion/Gve", ("\"BornId\":1101", "\"BornId\":9"), ("[1101,1103]", "[1101,9]"));
        rig.Wait(10);
        var map = Look();
        Assert.Equal((1101, 0, true), (map.bornStellarId, map.slots[0].fleetEntityId, map.slots[0].isValid));
        Dispatch();
    }

    [Fact]
    public void FleetMovesAreSentToAllPlayers()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        using var friend = rig.Join(12);
        friend.Ask<S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, new C2SLDGetBigMapInfo());
        var fleet = Dispatch();
        var task = Fly(fleet, 1103);
        Assert.Equal([1101, 1103], task.pathList);

        // Ten seconds of preparation, then 5.8 cells at one cell per second.
        Assert.Equal((10, 6), (task.startTime - task.beginTime, task.endTime - task.startTime));
        Assert.Equal("舰队正在准备跃迁。", rig.Refuse(
            ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet { fleetEntityId = fleet, toPos = new DungeonPos() }));
        rig.Wait(20);
        foreach (var (type, status, galaxy) in new[]
        {
            (MapUpdateType.BIGMAP_ADD_FLEET, FleetStatus.ANCHOR, 1101),
            (MapUpdateType.FLEET_BEGIN_JUMPING, FleetStatus.JUMPING, 1101),
            (MapUpdateType.BIGMAP_ADD_MOVE_TASK, FleetStatus.BIG_MAP_MOVE, 1101),
            (MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, FleetStatus.IDLE, 1103),
        })
        {
            var told = LegionWarRig.WaitForFleets(friend, type);
            Assert.Equal((fleet, status, galaxy), (told.entityId, told.status, told.stellarId));
        }

        // The task has already told players in that galaxy where the fleet arrives.
        Assert.Equal((OnlyFleet.pos!.x, OnlyFleet.pos.y), (task.moveTask!.toPos!.x, task.moveTask.toPos.y));

        foreach (var way in new List<int>[] { [1103, 1102], [.. Enumerable.Range(0, 18).Select(static i => 1103 - (i % 2 * 2))] })
        {
            Assert.Equal("没有通往那里的航线。", rig.Refuse(
                ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
                new C2SLDBigMapMoveFleet { fleetEntityId = fleet, toStellarId = way[^1], pathList = way }));
        }

        friend.Send(
            ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
            new C2SLDBigMapMoveFleet { fleetEntityId = fleet, toStellarId = 1101 });
        Assert.Equal("这不是您的舰队。", friend.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message);

        // The friend's fleet is destroyed, because only the player wins here. It can be sent again later.
        fleet = friend.Ask<S2CLDDispatchFleet>(
            ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
        friend.Ask<S2CLDChallengeFortress>(
            ProtoIdDefine.LEGION_GVE_CHALLENGE_FORTRESS, new C2SLDChallengeFortress { fleetEntityId = fleet });
        rig.Wait(60);
        var fallen = LegionWarRig.WaitForFleets(friend, MapUpdateType.BIGMAP_REMOVE_FLEET);
        Assert.Equal((1, FleetStatus.DESTROY), (fallen.fleetIndex, fallen.status));
        Assert.False(LookAs(friend).slots[0].isValid);
        rig.Wait(60);
        Assert.True(LookAs(friend).slots[0] is { isValid: true, fleetEntityId: 0 });
    }

    /// <summary>Orders for the time after the arrival: on to another galaxy, and to an element there.</summary>
    [Fact]
    public void FlyingFleetTakesOrdersForItsArrival()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        var fleet = Dispatch();
        Fly(fleet, 1103);
        rig.Wait(12);
        Assert.Equal("舰队正在航行。", rig.Refuse(
            ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet { fleetEntityId = fleet, toStellarId = 1102 }));

        // An order that can't be saved must not end the war for everybody.
        Assert.Equal("无法飞往那里。", rig.Refuse(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            fleetEntityId = fleet, toStellarId = 1102, continueMove = true,
            moveFleetReq = new C2SLDMoveFleet { toPos = new DungeonPos { x = float.NaN } },
        }));
        var gate = Enter(1102).birthEntityId;
        var first = Player.Ask<S2CLDBigMapMoveFleet>(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            fleetEntityId = fleet, toStellarId = 1102, continueMove = true,
            moveFleetReq = new C2SLDMoveFleet { eleEntityId = gate },
        });
        Assert.Equal([1101, 1103], first.task!.pathList);
        rig.Restart();
        rig.Wait(150);
        Assert.Equal((1102, gate), (OnlyFleet.stellarId, OnlyFleet.anchorEleEntityId));

        // The same for a fleet that is ordered from another galaxy.
        Assert.Null(Player.Ask<S2CLDMoveFleet>(
            ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet { fleetEntityId = fleet, toStellarId = 1101 }).task);
        rig.Wait(60);
        Assert.Equal(1101, OnlyFleet.stellarId);
    }

    /// <summary>The client needs this message: until it arrives, the fleet's icon on the big map blinks.</summary>
    [Fact]
    public void BigMapReportsTheEndOfMovesInsideAGalaxy()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Player.Ask<S2CLDMoveFleet>(
            ProtoIdDefine.LEGION_GVE_MOVE_FLEET, new C2SLDMoveFleet { fleetEntityId = Dispatch(), toPos = new DungeonPos() });
        Assert.Equal(FleetStatus.MOVE, OnlyFleet.status);
        rig.Wait(60);
        Assert.NotEqual(FleetStatus.MOVE, LegionWarRig.WaitForFleets(Player, MapUpdateType.MOVE_END).status);
    }

    private DungeonFleet OnlyFleet => Look().map!.fleets.Single();

    private S2CLDGetBigMapInfo Look() => LookAs(Player);

    private static S2CLDGetBigMapInfo LookAs(Rival player) =>
        player.Ask<S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, new C2SLDGetBigMapInfo());

    private S2CLDGetInnerMapInfo Enter(int galaxy) => Player.Ask<S2CLDGetInnerMapInfo>(
        ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, new C2SLDGetInnerMapInfo { stellarId = galaxy });

    private void Stand(S2CLDGetInnerMapInfo galaxy) => Player.Ask<S2CLDGetResourcesList>(
        ProtoIdDefine.LEGION_GVE_GET_RESOURCESLIST,
        new C2SLDGetResourcesList { stellarId = galaxy.stellarId, eleEntityId = galaxy.birthEntityId });

    private int Dispatch() => Player.Ask<S2CLDDispatchFleet>(
        ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;

    private void Storm(int fleet) => Player.Ask<S2CLDChallengeFortress>(
        ProtoIdDefine.LEGION_GVE_CHALLENGE_FORTRESS, new C2SLDChallengeFortress { fleetEntityId = fleet });

    private BigMapMoveTask Fly(int fleet, int galaxy) => Player.Ask<S2CLDBigMapMoveFleet>(
        ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET,
        new C2SLDBigMapMoveFleet { fleetEntityId = fleet, toStellarId = galaxy }).task!;

    private UpdateFleets WaitForFight()
    {
        var hasBegun = false;
        rig.FightResolver = (left, right) =>
        {
            hasBegun = true;
            return ServerRig.LetMeWin(left, right);
        };
        rig.Until(() => hasBegun);
        return LegionWarRig.WaitUntil<S2CLDDungeonUpdate, UpdateFleets>(
            Player, ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS,
            static update => update.fleets.Find(static group => group.type == MapUpdateType.FIGHT_BEGIN));
    }

    private UpdateMapElements WaitForElement(MapUpdateType type) =>
        LegionWarRig.WaitUntil<S2CLDDungeonUpdate, UpdateMapElements>(
            Player, ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS, update => update.mapElements.Find(change => change.type == type));

    private List<Stellar> WaitForStellars(MapUpdateType type) => LegionWarRig.WaitUntil<S2CLDBigMapUpdate, UpdateStellers>(
        Player, ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH,
        update => update.stellars.Find(group => group.type == type)).stellars;
}
