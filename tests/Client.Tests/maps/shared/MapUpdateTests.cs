/*
 * Sends batches of fleet updates through MapUpdateHandler.Apply and checks which events the map
 * raises in response. The constructor subscribes to fleet updates and fight ends after the rig is
 * built, and Dispose unsubscribes before the rig is torn down. Two records are compared: events
 * holds updates and decided fights, while rig.News holds added and removed fleets.
 */
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Updates of fleets and elements on an open map.</summary>
public sealed class MapUpdateTests : IDisposable
{
    private readonly FleetRig rig = new();
    private readonly List<string> events = [];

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
        // Both fleets carry the same fight, so handling them one by one could report the result
        // twice.
        var fightInfo = new FightShowInfo { fleetEngtityId1 = 1, fleetEngtityId2 = 2 };
        DungeonFleet winner = FleetRig.CreateFleet(1), loser = FleetRig.CreateFleet(2, status: FleetStatus.DESTROY, hp: 0);
        SendUpdate(MapUpdateType.FLEET_ADD, FleetRig.CreateFleet(1), FleetRig.CreateFleet(2));
        // Fleet 1 is added a second time, yet News must still hold a single "+1" at the end.
        SendUpdate(MapUpdateType.FLEET_ADD, FleetRig.CreateFleet(1));
        (winner.showInfo, loser.showInfo) = (fightInfo, fightInfo);
        events.Clear();
        SendUpdate(MapUpdateType.FIGHT_SHOW_END, winner, loser);
        Assert.Equal(["updated 1", "decided"], events);
        // The loser is removed with a delay, so "-2" is checked after another 30 frames.
        rig.Run(3);
        Assert.Equal(["+1", "+2", "-2"], rig.News);
    }

    [Fact]
    public void FightAgainstABossReportsNoVictory()
    {
        var boss = FleetRig.AddBoss(50);
        SendUpdate(MapUpdateType.FLEET_ADD, FleetRig.CreateFleet(1));
        var fleet = FleetRig.CreateFleet(1);
        // The enemy here is fleet 91, which AddBoss creates with an npcDefineId.
        fleet.showInfo = new FightShowInfo { fleetEngtityId1 = 1, fleetEngtityId2 = boss.m_entityId };
        SendUpdate(MapUpdateType.FIGHT_SHOW_END, fleet);
        Assert.DoesNotContain("decided", events);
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
        SendUpdate(MapUpdateType.FLEET_ADD, FleetRig.CreateFleet(1));
        events.Clear();
        // Fleet 5 was not added before. The expected list names fleet 1 alone, so an update for an
        // unknown fleet must raise no event.
        SendUpdate(type, FleetRig.CreateFleet(1), FleetRig.CreateFleet(5));
        Assert.Equal(isRefreshed ? ["updated 1"] : [], events);
        // Even FLEET_REMOVE_ON_FIGHT_FAILED must leave the fleet on the map.
        Assert.NotNull(FleetRig.Fleets.GetDFleet(1));
    }

    private static void SendUpdate(MapUpdateType type, params DungeonFleet[] fleets) =>
        MapUpdateHandler.Apply([new UpdateFleets { type = type, fleets = [.. fleets] }], []);

    /// <summary>
    /// One method adds and removes the same pairs, so the two sides can't drift apart. Delegates
    /// made from the same method and instance compare equal, so none has to be stored.
    /// </summary>
    private void Listen(bool isAdd)
    {
        MapEvents.FleetUpdated.Listen(OnUpdated, isAdd);
        MapEvents.FightEnded.Listen(OnDecided, isAdd);
    }

    private void OnUpdated(int id) => events.Add($"updated {id}");

    private void OnDecided(FightShowInfo fightInfo) => events.Add("decided");
}
