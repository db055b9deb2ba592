using PB;

namespace FleetClient.Tests.Server;

/// <summary>War between the players' legion and another one, which recaptures lost galaxies.</summary>
public sealed class LegionRivalryTests : IDisposable
{
    private const long Own = 1;
    private const long Foe = 2;

    private readonly LegionWarRig rig = new();

    private FakePlayer Player => rig.Player;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void EnemyLegionRecapturesGalaxiesUntilItsCapitalsFall()
    {
        var map = EnterWar();
        Assert.Equal((8, 8), (CountGalaxies(map, Own), CountGalaxies(map, Foe)));

        // Open areas are sent only once the client has the map.
        rig.Wait(1);
        Assert.Equal(16, LegionWarRig.WaitForPart<S2CLegionGvgUpdateBigMap, UpdateStellers>(
            Player, ProtoIdDefine.LEGION_GVG_UPDATE_BIG_MAP,
            static update => update.stellars.Find(static group => group.type == MapUpdateType.BIGMAP_UNLOCK_STELLAR))
                .stellars.Count);

        // Inside a galaxy, the player can let a fleet jump, and sees it.
        var fleetId = Dispatch();
        var homeMap = Player.SendRequest<S2CLegionGvgInnerMapInfo>(
            ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = map.bornStellarId });
        Player.SendRequest<S2CLegionGvgGetResourcesList>(
            ProtoIdDefine.LEGION_GVG_GET_RESOURCES_LIST, new C2SLegionGvgGetResourcesList { stellarId = map.bornStellarId });
        Player.Send(ProtoIdDefine.DUNGEON_USE_FLAG_SKILL, new C2SUseFlagSkill
        {
            doingType = DoingType.DT_LegionGvg, fleetEntityId = fleetId,
            toPos = homeMap.fleets.Find(fleet => fleet.entityId == fleetId)!.pos,
        });
        Assert.Equal(fleetId, LegionWarRig.WaitForPart<S2CLegionGvgUpdateStellar, UpdateFleets>(
            Player, ProtoIdDefine.LEGION_GVG_UPDATE_STELLAR,
            static update => update.fleets.Find(static group => group.type == MapUpdateType.FLEET_TELEPORT))
                .fleets[0].entityId);

        CaptureGalaxy(fleetId, 2302);
        Assert.Equal(Own, GetOwner(2302));
        Player.SendRequest<S2CLegionGvgSetBornStellar>(
            ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, new C2SLegionGvgSetBornStellar { stellarId = 2302 });

        // Clients need the new gate to build the map of a galaxy, and only the message of the big map contains it.
        Player.Send(ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 });
        Assert.Equal(2302, Player.Wait<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER).bornStellarId);

        // The fleet that took the fortress stays there and beats the attackers.
        rig.Wait(700);
        Assert.Equal(Own, GetOwner(2302));

        // Without a defender the galaxy is lost, and new fleets start at home again.
        FlyToGalaxy(fleetId, 2104);
        Assert.Equal(2302, EnterWar().bornStellarId);
        rig.Wait(700);
        Assert.Equal(map.bornStellarId, Player.Wait<S2CLegionGvgSetBornStellar>(
            ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR).stellarId);
        Assert.Equal(Foe, GetOwner(2302));
        Assert.Equal(map.bornStellarId, EnterWar().bornStellarId);
        var innerMap = Player.SendRequest<S2CLegionGvgInnerMapInfo>(
            ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 }).map!;
        var fortress = innerMap.elements.Single(static element => element.fortress is not null);
        Assert.Equal(fortress.entityId, fortress.fortress!.fleets.Single().anchorEleEntityId); // a garrison, not a guard

        CaptureGalaxy(fleetId, 2301);
        rig.Restart();
        Assert.Equal(Own, GetOwner(2301));
        CaptureGalaxy(fleetId, 2401);
        Player.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        var settlement = Player.SendRequest<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        // the client shows victory or defeat by it
        Assert.Equal((1, 12000), (settlement.rank, settlement.legionRankRewards[0].num));
        Assert.Equal(8, CountGalaxies(EnterWar(), Foe)); // a new war has begun
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnemyLegionGivesReturningPlayersTimeToDefendThemselves(bool isClosed)
    {
        EnterWar();
        var fleetId = Dispatch();
        CaptureGalaxy(fleetId, 2302);
        FlyToGalaxy(fleetId, 2104);
        rig.WaitUntil(() => Find(Player).bossAlive); // the first attack has begun
        using var reconnected = isClosed ? ReopenServer() : rig.DropConnection(seconds: 1000);
        rig.Wait(300);
        Assert.Equal(Own, GetOwner());
        rig.Wait(450);
        Assert.Equal(Foe, GetOwner());

        FakePlayer ReopenServer()
        {
            rig.Restart();
            rig.AdvanceClock(8 * 3600);
            return Player;
        }

        long GetOwner() => Find(reconnected).legionIntro!.id;

        static Stellar Find(FakePlayer player) => player.SendRequest<S2CLegionGvgEnter>(
            ProtoIdDefine.LEGION_GVG_ENTER, new C2SLegionGvgEnter()).map!.stellars.Find(
                static galaxy => galaxy.stellarId == 2302)!;
    }

    [Fact]
    public void FleetFromHomeArrivesInTimeToDefendAGalaxy()
    {
        EnterWar();
        var fleetId = Dispatch();
        CaptureGalaxy(fleetId, 2302);
        FlyToGalaxy(fleetId, 2101);
        rig.WaitUntil(IsAttacked);
        var fortress = Player.SendRequest<S2CLegionGvgInnerMapInfo>(
            ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 })
                .map!.elements.Single(static element => element.fortress is not null).entityId;
        Player.SendRequest<S2CLegionGvgBigMapMoveFleet>(
            ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET, new C2SLegionGvgBigMapMoveFleet
        {
            fleetEntityId = fleetId, toStellarId = 2302, innerMove = new C2SLegionGvgMoveFleet { eleEntityId = fortress },
        });
        rig.WaitUntil(() => !IsAttacked());
        Assert.Equal(Own, GetOwner(2302));

        bool IsAttacked() => EnterWar().map!.stellars.Find(static galaxy => galaxy.stellarId == 2302)!.bossAlive;
    }

    [Fact]
    public void EnemyLegionWinsWithoutADefender()
    {
        var homeGalaxy = EnterWar().bornStellarId;
        Dispatch();
        for (var minute = 0; !rig.HasSent(ProtoIdDefine.LEGION_GVG_END); minute++)
        {
            Assert.InRange(minute, 0, 100); // 10 for each of the 8 galaxies
            EnterWar(); // a client that doesn't reply would be disconnected
            rig.Wait(60);
        }

        var settlement = Player.SendRequest<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal((100, 0), (settlement.legionRewards.Single().num, settlement.legionRankRewards.Count));
        Assert.InRange(settlement.endTimeStamp - settlement.beginTimestamp, 3600, 2 * 3600);
        var nextWar = EnterWar();
        Assert.Equal((homeGalaxy, 8), (nextWar.bornStellarId, CountGalaxies(nextWar, Own)));
        Assert.InRange(nextWar.startTime - settlement.endTimeStamp, 3600, 24 * 3600);
    }

    /// <summary>A draw pays half as much as a victory, but little to players who have only sent a fleet.</summary>
    [Fact]
    public void DrawPaysLittleWithoutAFight()
    {
        EnterWar();
        Dispatch();
        rig.AdvanceClock(3 * 24 * 3600);
        Player.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        var settlement = Player.SendRequest<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal((600, 90), (settlement.legionRankRewards.Single().num, settlement.legionRewards.Single().num));
    }

    /// <summary>The game was closed shortly before the end of the war, when a fleet attacked a capital.</summary>
    [Fact]
    public void NoCapitalFallsAfterTheEndOfTheWar()
    {
        EnterWar();
        var fleetId = Dispatch();
        FlyToGalaxy(fleetId, 2301);
        rig.AdvanceClock((3 * 24 * 3600) - 190);
        AttackFortress(fleetId);
        rig.Restart();
        rig.AdvanceClock(8 * 3600);
        Player.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        var settlement = Player.SendRequest<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal(
            // a draw
            (6000, 3 * 24 * 3600), (settlement.legionRankRewards[0].num, settlement.endTimeStamp - settlement.beginTimestamp));
        // the next war begins when it is opened
        Assert.InRange(EnterWar().startTime, settlement.endTimeStamp + 3600, int.MaxValue);
    }

    /// <summary>
    /// Fights take real time. If the game was closed until after the end, the last ones begin when it is opened again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WarWaitsForFightsThatBeganBeforeItsEnd(bool isClosed)
    {
        var startTime = EnterWar().startTime;
        var fleetId = Dispatch();
        FlyToGalaxy(fleetId, 2301);
        rig.AdvanceClock((3 * 24 * 3600) - 1000);
        AttackFortress(fleetId);
        if (isClosed)
        {
            rig.Restart();
        }

        rig.FightResolver = null; // fights don't end
        rig.Wait(isClosed ? 0 : 1000);
        rig.AdvanceClock(8 * 3600);
        rig.Wait(2);
        Assert.Equal(startTime, EnterWar().startTime); // otherwise the next war has begun
    }

    /// <summary>The fight is decided, but clients still show it when another player wins the war.</summary>
    [Fact]
    public void FleetBeatenJustBeforeTheVictoryBringsNoCargoHome()
    {
        using var friend = rig.Join(12);
        EnterWar();
        var (fleetId, allyFleetId, fights) = (Dispatch(), Dispatch(friend), 0);
        FlyToGalaxy(allyFleetId, 2302, friend);
        friend.SendRequest<S2CLegionGvgMoveFleet>(ProtoIdDefine.LEGION_GVG_MOVE_FLEET, new C2SLegionGvgMoveFleet
        {
            fleetEntityId = allyFleetId, eleEntityId = friend.SendRequest<S2CLegionGvgInnerMapInfo>(
                ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 })
                .map!.elements.Single(static element => element.fortress is not null).entityId,
        });
        CaptureGalaxy(fleetId, 2301);
        rig.FightResolver = (left, right) =>
        {
            fights += left.IsGarrison || right.IsGarrison ? 1 : 0;
            (left.IsGuard ? right : left).Record.resources.Add(
                new DungeonResource { itemId = 4010001, status = ResourceStatus.UPLOADED });
            return ServerRig.LetPlayerWin(left, right);
        };
        FlyToGalaxy(fleetId, 2401);
        AttackFortress(fleetId);
        rig.WaitUntil(() => fights == 3); // the last fight for the capital
        AttackFortress(allyFleetId, friend);
        rig.Wait(20);
        friend.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        Assert.Equal(4, fights);
        Assert.Empty(
            friend.SendRequest<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle()).taskRewards);

        // The friend still has the map open, and is told that the player has opened the next war.
        EnterWar();
        friend.Wait<S2CLegionGvgStart>(ProtoIdDefine.LEGION_GVG_START);
    }

    /// <summary>The client shows one map at a time, and updates of another war would replace it.</summary>
    [Fact]
    public void ReconnectedPlayerReceivesTheWarLastViewed()
    {
        Player.SendRequest<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Player.SendRequest<S2CLDBigMapMoveFleet>(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            toStellarId = 1103, fleetEntityId = Player.SendRequest<S2CLDDispatchFleet>(
                ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId,
        });
        EnterWar();
        Player.SendRequest<S2CLegionGvgBigMapMoveFleet>(
            ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET, new C2SLegionGvgBigMapMoveFleet
        {
            toStellarId = 2104, fleetEntityId = Dispatch(),
        });
        using var reconnected = rig.DropConnection(seconds: 30);
        Assert.Equal(8, CountGalaxies(reconnected.Wait<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER), Foe));
        Assert.False(rig.HasSent(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO));
    }

    private static int CountGalaxies(S2CLegionGvgEnter map, long legionId) =>
        map.map!.stellars.Count(galaxy => galaxy.legionIntro!.id == legionId);

    private S2CLegionGvgEnter EnterWar() =>
        Player.SendRequest<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER, new C2SLegionGvgEnter());

    private int Dispatch(FakePlayer? player = null) => (player ?? Player).SendRequest<S2CLegionGvgDispatchFleet>(
        ProtoIdDefine.LEGION_GVG_DISPATCH_FLEET, new C2SLegionGvgDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;

    private long GetOwner(int galaxyId) =>
        EnterWar().map!.stellars.Find(stellar => stellar.stellarId == galaxyId)!.legionIntro!.id;

    private void FlyToGalaxy(int fleetId, int galaxyId, FakePlayer? player = null)
    {
        (player ?? Player).SendRequest<S2CLegionGvgBigMapMoveFleet>(
            ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET,
            new C2SLegionGvgBigMapMoveFleet { fleetEntityId = fleetId, toStellarId = galaxyId });
        rig.Wait(150);
    }

    private void CaptureGalaxy(int fleetId, int galaxyId)
    {
        FlyToGalaxy(fleetId, galaxyId);
        AttackFortress(fleetId);
        rig.Wait(150);
    }

    private void AttackFortress(int fleetId, FakePlayer? player = null) =>
        (player ?? Player).SendRequest<S2CLegionGvgChallengeFortress>(
        ProtoIdDefine.LEGION_GVG_CHALLENGE_FORTRESS, new C2SLegionGvgChallengeFortress { fleetEntityId = fleetId });
}
