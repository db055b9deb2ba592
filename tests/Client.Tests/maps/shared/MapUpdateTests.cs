using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Updates of fleets and elements on an open map.</summary>
public sealed class MapUpdateTests : IDisposable
{
    private readonly FleetRig rig = new();
    private readonly List<string> told = [];

    public MapUpdateTests() => Listen(isAdd: true);

    public void Dispose()
    {
        Listen(isAdd: false);
        rig.Dispose();
    }

    /// <summary>The winner is updated, the loser explodes, and the result is reported once for both.</summary>
    [Fact]
    public void FleetFightEndsOnceForBothFleets()
    {
        var show = new FightShowInfo { fleetEngtityId1 = 1, fleetEngtityId2 = 2 };
        DungeonFleet left = FleetRig.Fleet(1), right = FleetRig.Fleet(2, status: FleetStatus.DESTROY, hp: 0);
        Tell(MapUpdateType.FLEET_ADD, FleetRig.Fleet(1), FleetRig.Fleet(2));
        Tell(MapUpdateType.FLEET_ADD, FleetRig.Fleet(1));
        (left.showInfo, right.showInfo) = (show, show);
        told.Clear();
        Tell(MapUpdateType.FIGHT_SHOW_END, left, right);
        Assert.Equal(["updated 1", "decided"], told);
        rig.Run(3);
        Assert.Equal(["+1", "+2", "-2"], rig.News);
    }

    [Fact]
    public void FightAgainstABossReportsNoVictory()
    {
        var boss = FleetRig.AddBoss(50);
        Tell(MapUpdateType.FLEET_ADD, FleetRig.Fleet(1));
        var record = FleetRig.Fleet(1);
        record.showInfo = new FightShowInfo { fleetEngtityId1 = 1, fleetEngtityId2 = boss.m_entityId };
        Tell(MapUpdateType.FIGHT_SHOW_END, record);
        Assert.DoesNotContain("decided", told);
    }

    [Theory]
    [InlineData(MapUpdateType.MOVE_BEGIN, true)]
    [InlineData(MapUpdateType.FLEET_BUFF_CHANGED, true)]
    [InlineData(MapUpdateType.FLEET_REMOVE_ON_FIGHT_FAILED, true)]
    [InlineData((MapUpdateType)99, true)]
    [InlineData(MapUpdateType.FLEET_TELEPORT, false)]
    [InlineData(MapUpdateType.FIGHT_RESULT, false)]
    public void FleetUpdateTypesRefreshExistingFleets(MapUpdateType type, bool isRefreshed)
    {
        Tell(MapUpdateType.FLEET_ADD, FleetRig.Fleet(1));
        told.Clear();
        Tell(type, FleetRig.Fleet(1), FleetRig.Fleet(5));
        Assert.Equal(isRefreshed ? ["updated 1"] : [], told);
        Assert.NotNull(FleetRig.Fleets.GetDFleet(1));
    }

    private static void Tell(MapUpdateType type, params DungeonFleet[] fleets) =>
        MapUpdateHandler.Apply([new UpdateFleets { type = type, fleets = [.. fleets] }], []);

    private void Listen(bool isAdd)
    {
        MapEvents.FleetUpdated.Listen(OnUpdated, isAdd);
        MapEvents.FightEnded.Listen(OnDecided, isAdd);
    }

    private void OnUpdated(int id) => told.Add($"updated {id}");

    private void OnDecided(FightShowInfo show) => told.Add("decided");
}
