using PB;

namespace FleetClient.Tests.Server;

/// <summary>War between the players' legion and another one, which recaptures lost galaxies.</summary>
public sealed class LegionRivalryTests : IDisposable
{
    private const long Own = 1;
    private const long Foe = 2;

    private readonly LegionWarRig rig = new();

    private Rival Player => rig.Player;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void EnemyLegionRecapturesGalaxiesUntilItsCapitalsFall()
    {
        var map = Look();
        Assert.Equal((8, 8), (CountOf(map, Own), CountOf(map, Foe)));

        // Open areas are sent only once the client has the map.
        rig.Wait(1);
        Assert.Equal(16, LegionWarRig.WaitUntil<S2CLegionGvgUpdateBigMap, UpdateStellers>(
            Player, ProtoIdDefine.LEGION_GVG_UPDATE_BIG_MAP,
            static update => update.stellars.Find(static group => group.type == MapUpdateType.BIGMAP_UNLOCK_STELLAR))
                .stellars.Count);

        var fleet = Dispatch();
        Take(fleet, 2302);
        Assert.Equal(Own, OwnerOf(2302));
        Player.Ask<S2CLegionGvgSetBornStellar>(
            ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, new C2SLegionGvgSetBornStellar { stellarId = 2302 });

        // The fleet that took the fortress stays there and beats the attackers.
        rig.Wait(700);
        Assert.Equal(Own, OwnerOf(2302));

        // Without a defender the galaxy is lost, and new fleets start at home again.
        Fly(fleet, 2104);
        rig.Wait(700);
        Assert.Equal(Foe, OwnerOf(2302));
        Assert.Equal(map.bornStellarId, Look().bornStellarId);
        var lost = Player.Ask<S2CLegionGvgInnerMapInfo>(
            ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 }).map!;
        var fortress = lost.elements.Single(static element => element.fortress is not null);
        Assert.Equal(fortress.entityId, fortress.fortress!.fleets.Single().anchorEleEntityId); // a garrison, not a guard

        Take(fleet, 2301);
        rig.Restart();
        Assert.Equal(Own, OwnerOf(2301));
        Take(fleet, 2401);
        Player.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        var pay = Player.Ask<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal((1, 12000), (pay.rank, pay.legionRankRewards[0].num)); // the client shows victory or defeat by it
        Assert.Equal(8, CountOf(Look(), Foe)); // a new war has begun
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnemyLegionGivesReturningPlayersTimeToDefendThemselves(bool isClosed)
    {
        Look();
        var fleet = Dispatch();
        Take(fleet, 2302);
        Fly(fleet, 2104);
        rig.Until(() => Find(Player).bossAlive); // the first attack has begun
        using var back = isClosed ? Reopen() : rig.DropConnection(seconds: 1000);
        rig.Wait(300);
        Assert.Equal(Own, OwnerOf());
        rig.Wait(450);
        Assert.Equal(Foe, OwnerOf());

        Rival Reopen()
        {
            rig.Restart();
            rig.Skip(8 * 3600);
            return Player;
        }

        long OwnerOf() => Find(back).legionIntro!.id;

        static Stellar Find(Rival player) => player.Ask<S2CLegionGvgEnter>(
            ProtoIdDefine.LEGION_GVG_ENTER, new C2SLegionGvgEnter()).map!.stellars.Find(static one => one.stellarId == 2302)!;
    }

    [Fact]
    public void FleetFromHomeArrivesInTimeToDefendAGalaxy()
    {
        Look();
        var fleet = Dispatch();
        Take(fleet, 2302);
        Fly(fleet, 2101);
        rig.Until(IsAttacked);
        var fortress = Player.Ask<S2CLegionGvgInnerMapInfo>(
            ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 })
                .map!.elements.Single(static element => element.fortress is not null).entityId;
        Player.Ask<S2CLegionGvgBigMapMoveFleet>(ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET, new C2SLegionGvgBigMapMoveFleet
        {
            fleetEntityId = fleet, toStellarId = 2302, innerMove = new C2SLegionGvgMoveFleet { eleEntityId = fortress },
        });
        rig.Until(() => !IsAttacked());
        Assert.Equal(Own, OwnerOf(2302));

        bool IsAttacked() => Look().map!.stellars.Find(static one => one.stellarId == 2302)!.bossAlive;
    }

    [Fact]
    public void EnemyLegionWinsWithoutADefender()
    {
        var home = Look().bornStellarId;
        Dispatch();
        for (var minute = 0; !rig.Sent(ProtoIdDefine.LEGION_GVG_END); minute++)
        {
            Assert.InRange(minute, 0, 100); // 10 for each of the 8 galaxies
            Look(); // a client that doesn't reply would be disconnected
            rig.Wait(60);
        }

        var pay = Player.Ask<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal((1000, 0), (pay.legionRewards.Single().num, pay.legionRankRewards.Count));
        Assert.InRange(pay.endTimeStamp - pay.beginTimestamp, 3600, 2 * 3600);
        var next = Look();
        Assert.Equal((home, 8), (next.bornStellarId, CountOf(next, Own)));
        Assert.InRange(next.startTime - pay.endTimeStamp, 3600, 24 * 3600);
    }

    /// <summary>With equal numbers of capitals, each side gets half the reward of a victory.</summary>
    [Fact]
    public void WarWithoutAWinnerEndsInADraw()
    {
        Look();
        Dispatch();
        rig.Skip(3 * 24 * 3600);
        Player.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        var pay = Player.Ask<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal((6000, 900), (pay.legionRankRewards.Single().num, pay.legionRewards.Single().num));
    }

    /// <summary>The game was closed shortly before the end of the war, when a fleet attacked a capital.</summary>
    [Fact]
    public void NoCapitalFallsAfterTheEndOfTheWar()
    {
        Look();
        var fleet = Dispatch();
        Fly(fleet, 2301);
        rig.Skip((3 * 24 * 3600) - 170);
        Storm(fleet);
        rig.Restart();
        rig.Skip(8 * 3600);
        Player.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        var pay = Player.Ask<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle());
        Assert.Equal((6000, 3 * 24 * 3600), (pay.legionRankRewards[0].num, pay.endTimeStamp - pay.beginTimestamp)); // a draw
        Assert.InRange(Look().startTime, pay.endTimeStamp + 3600, int.MaxValue); // the next war begins when it is opened
    }

    /// <summary>
    /// Fights take real time. If the game was closed until after the end, the last ones begin when it is opened again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WarWaitsForFightsThatBeganBeforeItsEnd(bool isClosed)
    {
        var start = Look().startTime;
        var fleet = Dispatch();
        Fly(fleet, 2301);
        rig.Skip((3 * 24 * 3600) - 1000);
        Storm(fleet);
        if (isClosed)
        {
            rig.Restart();
        }

        rig.FightResolver = null; // fights don't end
        rig.Wait(isClosed ? 0 : 1000);
        rig.Skip(8 * 3600);
        rig.Wait(2);
        Assert.Equal(start, Look().startTime); // otherwise the next war has begun
    }

    /// <summary>The fight is decided, but clients still show it when another player wins the war.</summary>
    [Fact]
    public void FleetBeatenJustBeforeTheVictoryBringsNoCargoHome()
    {
        using var friend = rig.Join(12);
        Look();
        var (fleet, beaten, fights) = (Dispatch(), Dispatch(friend), 0);
        Fly(beaten, 2302, friend);
        friend.Ask<S2CLegionGvgMoveFleet>(ProtoIdDefine.LEGION_GVG_MOVE_FLEET, new C2SLegionGvgMoveFleet
        {
            fleetEntityId = beaten, eleEntityId = friend.Ask<S2CLegionGvgInnerMapInfo>(
                ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, new C2SLegionGvgInnerMapInfo { stellarId = 2302 })
                .map!.elements.Single(static element => element.fortress is not null).entityId,
        });
        Take(fleet, 2301);
        rig.FightResolver = (left, right) =>
        {
            fights += left.IsGarrison || right.IsGarrison ? 1 : 0;
            (left.IsGuard ? right : left).Record.resources.Add(
                new DungeonResource { itemId = 4010001, status = ResourceStatus.UPLOADED });
            return ServerRig.LetMeWin(left, right);
        };
        Fly(fleet, 2401);
        Storm(fleet);
        rig.Until(() => fights == 3); // the last fight for the capital
        Storm(beaten, friend);
        rig.Wait(20);
        friend.Wait<S2CLegionGvgEnd>(ProtoIdDefine.LEGION_GVG_END);
        Assert.Equal(4, fights);
        Assert.Empty(friend.Ask<S2CLegionGvgSettle>(ProtoIdDefine.LEGION_GVG_SETTLE, new C2SLegionGvgSettle()).taskRewards);
    }

    /// <summary>The client shows one map at a time, and updates of another war would replace it.</summary>
    [Fact]
    public void ReconnectedPlayerReceivesTheWarLastViewed()
    {
        Player.Ask<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, new C2SLDStart());
        Player.Ask<S2CLDBigMapMoveFleet>(ProtoIdDefine.LEIGON_GVE_BIGMAP_MOVE_FLEET, new C2SLDBigMapMoveFleet
        {
            toStellarId = 1103, fleetEntityId = Player.Ask<S2CLDDispatchFleet>(
                ProtoIdDefine.LEGION_GVE_DISPATCH_FLEET, new C2SLDDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId,
        });
        Look();
        Player.Ask<S2CLegionGvgBigMapMoveFleet>(ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET, new C2SLegionGvgBigMapMoveFleet
        {
            toStellarId = 2104, fleetEntityId = Dispatch(),
        });
        using var back = rig.DropConnection(seconds: 30);
        Assert.Equal(8, CountOf(back.Wait<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER), Foe));
        Assert.False(rig.Sent(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO));
    }

    private static int CountOf(S2CLegionGvgEnter map, long legion) =>
        map.map!.stellars.Count(galaxy => galaxy.legionIntro!.id == legion);

    private S2CLegionGvgEnter Look() =>
        Player.Ask<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER, new C2SLegionGvgEnter());

    private int Dispatch(Rival? who = null) => (who ?? Player).Ask<S2CLegionGvgDispatchFleet>(
        ProtoIdDefine.LEGION_GVG_DISPATCH_FLEET, new C2SLegionGvgDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;

    private long OwnerOf(int galaxy) => Look().map!.stellars.Find(one => one.stellarId == galaxy)!.legionIntro!.id;

    private void Fly(int fleet, int galaxy, Rival? who = null)
    {
        (who ?? Player).Ask<S2CLegionGvgBigMapMoveFleet>(
            ProtoIdDefine.LEGION_GVG_BIG_MAP_MOVE_FLEET,
            new C2SLegionGvgBigMapMoveFleet { fleetEntityId = fleet, toStellarId = galaxy });
        rig.Wait(150);
    }

    private void Take(int fleet, int galaxy)
    {
        Fly(fleet, galaxy);
        Storm(fleet);
        rig.Wait(150);
    }

    private void Storm(int fleet, Rival? who = null) => (who ?? Player).Ask<S2CLegionGvgChallengeFortress>(
        ProtoIdDefine.LEGION_GVG_CHALLENGE_FORTRESS, new C2SLegionGvgChallengeFortress { fleetEntityId = fleet });
}
