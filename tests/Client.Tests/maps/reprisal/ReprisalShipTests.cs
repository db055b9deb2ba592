using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>The player's ship on the Reprisal's big map, with the game's own tables. It starts at the first galaxy.</summary>
public sealed class ReprisalShipTests : IDisposable
{
    private const int First = 14001, NeighbourGalaxy = 14002, DistantGalaxy = 14003;

    private readonly BigMapRig rig = new("""
        function CSharpCallLuaPort:ShowModule(id, values) table.insert(heard, id .. " " .. tostring(values[1])) end
        """);

    public ReprisalShipTests()
    {
        ReprisalBigMapDataMgr.Instance.Init();
        View.Init();
        rig.Host.Engine.AddSystem(FramePhase.Update, View.Update);
        ReprisalBigMapDataMgr.Instance.S2CEnterBigMap(new S2CEnterBigMap
        {
            lastGalaxyId = First, nodes = [.. Enumerable.Range(First, 3).Select(static id => new ReprisalNodeInfo { id = id })],
        });
        rig.Host.RunFrames();
    }

    private static ReprisalBigMapManager View => ReprisalBigMapManager.Instance;

    public void Dispose()
    {
        View.Destroy();
        ReprisalBigMapDataMgr.Instance.Destroy();
        rig.Dispose();
    }

    /// <summary>A flight to a neighbour takes 1.5 s. A jump takes two flights of 0.5 s with a 1 s effect between them.</summary>
    [Fact]
    public void ShipFliesToNeighboursAndJumpsToOtherGalaxies()
    {
        var ship = View.MapMoveAgent!;
        ship.TryFirstClick(First);
        rig.Host.RunFrames(2);
        MapRig.TakeCalls();
        ship.MoveShipToGalaxy(First);
        Assert.Equal(["227 14001"], MapRig.TakeCalls());

        AssertTravelTime(NeighbourGalaxy, 14, 3);
        ship.MoveShipToGalaxy(First);
        rig.Host.RunFrames(5, 0.1);
        AssertTravelTime(NeighbourGalaxy, 14, 3); // the ship turns back
        AssertTravelTime(DistantGalaxy, 19, 6);
        ship.MoveShipToGalaxy(99);
        Assert.Empty(MapRig.TakeCalls());
    }

    [Fact]
    public void ShipWithoutPositionReachesEveryGalaxyAtOnce()
    {
        View.MapMoveAgent!.MoveShipToGalaxy(DistantGalaxy);
        Assert.Equal([$"227 {DistantGalaxy}"], MapRig.TakeCalls());
    }

    /// <summary>Scripts may move the ship as soon as the map data arrives, a moment before the ship is created.</summary>
    [Fact]
    public void OrderGivenBeforeTheShipExistsIsKept()
    {
        View.MapMoveAgent!.TryFirstClick(First);
        AssertTravelTime(NeighbourGalaxy, 14, 4);
    }

    /// <param name="galaxy">Target galaxy.</param>
    /// <param name="framesBefore">Time in tenths of a second before which the ship must not arrive.</param>
    /// <param name="framesAfter">Further tenths of a second within which it must arrive.</param>
    private void AssertTravelTime(int galaxy, int framesBefore, int framesAfter)
    {
        View.MapMoveAgent!.MoveShipToGalaxy(galaxy);
        rig.Host.RunFrames(framesBefore, 0.1);
        Assert.Empty(MapRig.TakeCalls());
        rig.Host.RunFrames(framesAfter, 0.1);
        Assert.Equal([$"227 {galaxy}"], MapRig.TakeCalls());
    }
}
