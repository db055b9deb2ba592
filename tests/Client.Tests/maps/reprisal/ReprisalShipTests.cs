using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>The player's ship on the Reprisal's big map, with the game's own tables. It starts at the first galaxy.</summary>
public sealed class ReprisalShipTests : IDisposable
{
    private const int First = 14001, Neighbour = 14002, FarAway = 14003;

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
        MapRig.Heard();
        ship.MoveShipToGalaxy(First);
        Assert.Equal(["227 14001"], MapRig.Heard());

        Travel(Neighbour, 14, 3);
        ship.MoveShipToGalaxy(First);
        rig.Host.RunFrames(5, 0.1);
        Travel(Neighbour, 14, 3); // the ship turns back
        Travel(FarAway, 19, 6);
        ship.MoveShipToGalaxy(99);
        Assert.Empty(MapRig.Heard());
    }

    [Fact]
    public void ShipWithoutPositionReachesEveryGalaxyAtOnce()
    {
        View.MapMoveAgent!.MoveShipToGalaxy(FarAway);
        Assert.Equal([$"227 {FarAway}"], MapRig.Heard());
    }

    /// <summary>Scripts may move the ship as soon as the map data arrives, a moment before the ship is created.</summary>
    [Fact]
    public void OrderGivenBeforeTheShipExistsIsKept()
    {
        View.MapMoveAgent!.TryFirstClick(First);
        Travel(Neighbour, 14, 4);
    }

    /// <param name="galaxy">Target galaxy.</param>
    /// <param name="tenths">Time in tenths of a second before which the ship must not arrive.</param>
    /// <param name="more">Further tenths of a second within which it must arrive.</param>
    private void Travel(int galaxy, int tenths, int more)
    {
        View.MapMoveAgent!.MoveShipToGalaxy(galaxy);
        rig.Host.RunFrames(tenths, 0.1);
        Assert.Empty(MapRig.Heard());
        rig.Host.RunFrames(more, 0.1);
        Assert.Equal([$"227 {galaxy}"], MapRig.Heard());
    }
}
