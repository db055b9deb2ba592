/*
 * Exercises LegionEntranceDataMgr, the model behind the big map, by sending it server messages and
 * checking both its answers and the events it raises. The constructor lays out three galaxies in
 * two areas, opens the first area, and only then attaches listeners, so the initial load leaves no
 * trace. The listeners write each event as text into one list, which lets a test compare content
 * and order together. LegionRig supplies the singletons and message helpers, and its Dispose
 * clears them for the next test.
 */
using System.Numerics;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Data of a legion's big map, and the events raised for changes.</summary>
public sealed class LegionModelTests : IDisposable
{
    private readonly LegionRig rig = new();
    private readonly List<string> events = [];

    public LegionModelTests()
    {
        // The roads form a chain, 1101 - 1201 - 1202, and each is entered from both ends. Galaxy
        // 1101 is in area 1, the other two are in area 2, which starts closed.
        LegionRig.Add(1, 1101, 10, 10, 1201);
        LegionRig.Add(2, 1201, 10, 20, 1101, 1202);
        LegionRig.Add(2, 1202, 10, 30, 1201);
        LegionRig.SendMap([1]);
        // The state of area 2 is read while the event is being raised, so the text shows what a
        // listener would see at that moment.
        MapEvents.LegionGalaxyUpdated.Listen(id => events.Add($"galaxy {id} {Model.IsBlockUnlock(2)}"));
        MapEvents.LegionAreaUnlocked.Listen(
            area => events.Add($"area {area.m_areaId}: {string.Join(' ', area.m_galaxyIdSet)}"));
        MapEvents.LegionGalaxiesUpdated.Listen(() => events.Add("all"));
        MapEvents.LegionMoveTaskAdded.Listen(id => events.Add($"flies {id}"));
        MapEvents.LegionMoveTaskRemoved.Listen(id => events.Add($"arrives {id}"));
        MapEvents.LegionGalaxyOpened.Listen(id => events.Add($"opened {id}"));
    }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Dispose() => rig.Dispose();

    /// <summary>The rounding is limited by the shorter side of a corner, and to 100 units.</summary>
    [Fact]
    public void AreaOutlinesHaveSeparateRoundCorners()
    {
        LegionEntranceUtil.InitLegionMapData(EDungeonType.LegionGve);
        var row = new LegionMapBlockData(1024, 1, "[[1, 1], [1, 41], [5, 41], [41, 1]]", [3, 3]);
        // The constructor that takes the border as text leaves the polygon empty; the one that
        // takes borderDataArr fills it.
        Assert.Empty(row.m_polygonPosArr);
        var area = new LegionMapBlockData(1024, 1, row.borderDataArr, [3, 3]);
        var (corners, roundedCorners) = (area.m_polygonPosArr, area.GetRoundPolygon());
        // Four corners with ten points each. Points 0 to 9 belong to the first corner, and point
        // 10 starts the second.
        Assert.Equal(40, roundedCorners.Length);
        Assert.Equal(100f, Vector2.Distance(roundedCorners[0], corners[0]), 0.01f);
        // The second corner ends the short side from [1, 41] to [5, 41], so its rounding starts 26
        // units away instead of 100.
        Assert.Equal(26f, Vector2.Distance(roundedCorners[10], corners[1]), 0.01f);
        // This is the middle of a quadratic curve, which weighs start, corner and end by 1/4, 1/2
        // and 1/4. The end is the midpoint of the short side. Point 15 is therefore halfway, at
        // 5/10 of the second corner's curve.
        var expectedPoint = (roundedCorners[10] + 2f * corners[1] + (corners[1] + corners[2]) / 2f) / 4f;
        Assert.Equal(0f, Vector2.Distance(expectedPoint, roundedCorners[15]), 0.01f);
    }

    [Fact]
    public void AreaOpensWithItsFirstGalaxy()
    {
        LegionRig.Update(MapUpdateType.BIGMAP_UNLOCK_STELLAR, Galaxy(1201), Galaxy(1202), Galaxy(9999));
        // Area 2 already counts as unlocked in the first galaxy's event, so the whole message is
        // applied before events go out. The unknown galaxy 9999 gets its own event but joins no
        // area. The general event comes once, at the end.
        Assert.Equal(["galaxy 1201 True", "galaxy 1202 True", "galaxy 9999 True", "area 2: 1201 1202", "all"], events);
        Assert.True(Model.IsTwoGalaxyCanReach(1101, 1202));

        events.Clear();
        LegionRig.Update(MapUpdateType.BIGMAP_RESOURCE_UPDATE, Galaxy(1201));
        // A message without content adds no event.
        Model.S2CLDBigMapUpdate(new S2CLDBigMapUpdate());
        Assert.Equal(["galaxy 1201 True", "all"], events);
    }

    /// <summary>Only the road that leads into the new area is animated, and only once.</summary>
    [Fact]
    public void RoadIntoANewAreaIsAnimatedOnce()
    {
        LegionRig.Update(MapUpdateType.BIGMAP_UNLOCK_STELLAR, Galaxy(1201), Galaxy(1202));
        // The ends of a road may be given in either order: this asks for (1201, 1101), the last
        // check for (1101, 1201).
        Assert.True(Model.IsNeedOpenPerform() && Model.IsLineNeedOpenPerform((1201, 1101)));
        Assert.False(Model.IsLineNeedOpenPerform((1201, 1202)));
        List<int> fromGalaxies = [], toGalaxies = [];
        Model.TryGetNewOpenPassData(fromGalaxies, toGalaxies);
        // The two lists run in parallel. The only road starts at 1101, in the area that was open
        // before, and ends at 1201.
        Assert.Equal([1101, 1201], fromGalaxies.Concat(toGalaxies));
        events.Clear();
        Model.OnOpenPerformFinished(1101, 1201);
        Assert.Equal(["opened 1201"], events);
        // Unlocking the same galaxy again must not bring the finished animation back.
        LegionRig.Update(MapUpdateType.BIGMAP_UNLOCK_STELLAR, Galaxy(1201));
        Assert.False(Model.IsNeedOpenPerform() || Model.IsLineNeedOpenPerform((1101, 1201)));
    }

    [Fact]
    public void LegionFleetsAreAddedAndRemoved()
    {
        // The scripts report role 7 as the player, so fleet 1 is the player's own and fleet 2 is
        // someone else's.
        var (playerFleet, otherFleet) = (CreateFleet(1, roleId: 7), CreateFleet(2, roleId: 8));
        LegionRig.Update(MapUpdateType.FLEET_ADD, playerFleet, otherFleet);
        Model.S2CLDBigMapUpdate(new S2CLDBigMapUpdate
        {
            stellars = { new UpdateStellers { stellars = { new Stellar { stellarId = 1101, fleetEntityId = [1, 2, 3] } } } },
        });
        // The galaxy lists three fleet ids, but fleet 2 has another owner and fleet 3 is unknown,
        // which leaves one.
        Assert.Equal(1, Model.GetMyFleetCntInGalaxy(1101));
        List<DungeonFleet> playerFleets = [];
        IBigMapFleets.Current.GetAllMyFleetList(playerFleets);
        Assert.Equal([playerFleet], playerFleets);
        Assert.Equal(11, IBigMapFleets.Current.GetBirthGateEntityId());

        LegionRig.Update(MapUpdateType.FLEET_REMOVE_ON_FIGHT_FAILED, playerFleet);
        // A lost fight alone does not remove the player's fleet; it goes once its status is
        // DESTROY as well.
        Assert.True(Model.IsMyOwnFleet(1));
        playerFleet.status = FleetStatus.DESTROY;
        LegionRig.Update(MapUpdateType.FLEET_REMOVE_ON_FIGHT_FAILED, playerFleet);
        LegionRig.Update(MapUpdateType.FLEET_REMOVE_ON_MOVE, otherFleet);
        Assert.Null(Model.GetDungeonFleet(1) ?? Model.GetDungeonFleet(2));
    }

    [Fact]
    public void LegionFleetArrivesAfterItsLastSecond()
    {
        var fleet = CreateFleet(1, roleId: 7);
        fleet.bigMapMoveTask = new BigMapMoveTask { fleetEntityId = 1, endTime = 1000 };
        // Only fleet 1 carries a move task, so fleet 2 raises no event.
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet, CreateFleet(2, roleId: 7));
        // The end time is in seconds and the server clock in milliseconds. At 1,000,999 the clock
        // is still within second 1000, so the fleet is flying; at 1,001,000 that second is over
        // and it arrives.
        HeartBeatManager.Instance.ServerTpMsec = 1_000_999;
        FrameOptimizeManager.Instance.Init();
        RunFourFrames();
        Assert.Equal(["flies 1"], events);
        HeartBeatManager.Instance.ServerTpMsec = 1_001_000;
        RunFourFrames();
        Assert.Equal(["flies 1", "arrives 1"], events);
        LegionRig.Update(MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, fleet);
        // The server's removal of a task that has already ended is not announced again.
        Assert.Equal(2, events.Count);
        FrameOptimizeManager.Instance.Destroy();
        HeartBeatManager.Instance.ServerTpMsec = 0;
    }

    /// <summary>Wars between legions have their own messages, home galaxies and map grid.</summary>
    [Fact]
    public void LegionVersusLegionWarBeginsWithABirthGate()
    {
        Model.S2CLegionGvgEnter(new S2CLegionGvgEnter { bornStellarId = 5, map = new GalaxyMap() });
        // Without a birth gate the first message leaves galaxy 1101 reachable; the second one,
        // with gate 51, changes that.
        Assert.True(Model.IsGalaxyCanReach(1101));
        Model.S2CLegionGvgEnter(new S2CLegionGvgEnter { bornStellarId = 5, birthGateId = { 51 } });
        Assert.False(Model.IsGalaxyCanReach(1101));
        Assert.Equal((1, 11), (Model.GetBornGalaxyId(), Model.GetBirthGateEntityId()));

        // The column comes first: 30 is the largest column and 10 the largest row.
        Assert.Equal((30, 10), Model.MapMaxPos);
        Model.ClearLEMapData();
        List<int> galaxies = [42];
        Model.GetBlockGalaxyIds(2, galaxies);
        // The method adds to the list it is given and does not clear it, so 42 stays although the
        // area has no galaxies left.
        Assert.Equal([42], galaxies);
        Assert.Equal((0, 0), Model.MapMaxPos);
    }

    private void RunFourFrames()
    {
        for (var i = 0; i < 4; i++)
        {
            // Four frames of 0.1 ms stay below the 1 ms that is missing in the arrival test, so
            // the frames themselves cannot carry the clock past the end. The two managers are not
            // registered with the engine here and are updated by hand.
            rig.Map.Run(seconds: 0.0001);
            FrameOptimizeManager.Instance.Update();
            Model.Update();
        }
    }

    private static Stellar Galaxy(int id) => new() { stellarId = id, unlock = true };

    private static DungeonFleet CreateFleet(int id, long roleId) => new() { entityId = id, roleId = roleId };
}
