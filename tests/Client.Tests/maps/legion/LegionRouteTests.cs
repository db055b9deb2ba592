/*
 * Checks how map cells become world positions, and how routes, travel times and arrival points are
 * found on small maps made up for the purpose. A route test first adds galaxies through LegionRig,
 * then sends the list of open areas, and only then asks the model, whose answers depend on both.
 */
using System.Numerics;
using Orv.Config;

namespace FleetClient.Tests.Maps;

/// <summary>
/// Positions of galaxies and routes between them. Fleets need 10 seconds to leave a galaxy, then fly 2 cells per second.
/// </summary>
public sealed class LegionRouteTests : IDisposable
{
    private const int S = 1, A = 2, B = 3, C = 4, D = 5, E = 6;

    private readonly LegionRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData(EDungeonType.LegionGve, 1, 1, -507f, 312f)]
    [InlineData(EDungeonType.LegionGve, 50, 80, 520f, -325f)]
    [InlineData(EDungeonType.LegionGvg, 1, 1, -108f, 98f)]
    [InlineData(EDungeonType.LegionGvg, 100, 110, 110f, -100f)]
    public void MapCellsConvertToWorldPositions(EDungeonType type, int row, int column, float x, float z)
    {
        // The map type has to be set first, as both conversions depend on it. The data imply cells
        // of 13 units for the first type, since (520 + 507) / 79 = 13, and of 2 for the second. z
        // falls as the row grows.
        LegionEntranceUtil.InitLegionMapData(type);
        Assert.Equal(new Vector3(x, 0f, z), LegionEntranceUtil.GetMapWorlVector3ByIndex(row, column));
        Assert.Equal(new Vector2(x, z), LegionEntranceUtil.GetMapBlockWorldVector2ByIndex(row, column));
    }

    [Fact]
    public void RouteFollowsTheGalaxyNearestToItsTarget()
    {
        AddGalaxies();
        LegionRig.SendMap([1]);
        // From S, galaxy A is 5 cells away from E and B about 10.8, so A comes first although the
        // route over B has fewer stops. The roads add up to 5 + 2 + 1 + 2 = 10 cells, which takes
        // 10 + 10 / 2 = 15 seconds.
        Assert.Equal([S, A, C, D, E], LegionRig.Model.GetFindPathList(S, E));
        Assert.Equal(15f, LegionRig.Model.GetFindPath2GalaxyTimes(S, E));

        // A road may be listed at one end only. It can then be used only if it is the whole route.
        LegionRig.Add(1, 7, 20, 20, S);
        Assert.Equal([S, 7], LegionRig.Model.GetFindPathList(S, 7));
        Assert.Empty(LegionRig.Model.GetFindPathList(A, 7));
        Assert.Empty(LegionRig.Model.GetFindPathList(S, S));
        Assert.Empty(LegionRig.Model.GetFindPathList(S, 99));
        Assert.Equal(0f, LegionRig.Model.GetFindPath2GalaxyTimes(S, 99));
    }

    [Fact]
    public void RoutesAvoidClosedAreas()
    {
        AddGalaxies();
        // C is now in area 2, which stays closed. A thus becomes a dead end, and the route has to
        // go over B.
        LegionRig.Add(2, C, 10, 17, A, D);
        LegionRig.SendMap([1]);
        Assert.Equal([S, B, E], LegionRig.Model.GetFindPathList(S, E));
        Assert.Empty(LegionRig.Model.GetFindPathList(A, C));
        LegionRig.SendMap([]);
        Assert.Empty(LegionRig.Model.GetFindPathList(S, A));
    }

    [Fact]
    public void FleetArrivesAtTheEntranceOfItsLastRoad()
    {
        AddGalaxies();
        LegionRig.SendMap([1]);
        // Entrances belong to connectGalaxyList by index: the route reaches E from D, the second
        // entry, so the second position counts. The position of A is incomplete, which gives the
        // default vector but still a time.
        ClientServicesFixture.Load<LegionGveGalaxyCategory, LegionGveGalaxy>(
            new LegionGveGalaxy { gveGalaxyId = E, connectGalaxyList = [B, D], entrancePosition = "[[1, 2], [-772, 463]]" },
            new LegionGveGalaxy { gveGalaxyId = A, connectGalaxyList = [S], entrancePosition = "[[1]]" });
        Assert.Equal(15f, LegionRig.Model.GetFindPathTimesWithPassPosition(S, E, out var position));
        Assert.Equal(new Vector3(-772f, 0f, 463f), position);
        Assert.Equal(12.5f, LegionRig.Model.GetFindPathTimesWithPassPosition(S, A, out position));
        Assert.Equal(default, position);
    }

    private static void AddGalaxies()
    {
        LegionRig.Add(1, S, 10, 10, A, B);
        LegionRig.Add(1, A, 10, 15, S, C);
        LegionRig.Add(1, B, 14, 10, S, E);
        LegionRig.Add(1, C, 10, 17, A, D);
        LegionRig.Add(1, D, 10, 18, C, E);
        LegionRig.Add(1, E, 10, 20, D, B);
    }
}
