using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>
/// Dungeon map without server and players: two roles with fleets, a clock that the test controls, and recorded events.
/// </summary>
internal sealed class MapSimulationRig : IMapEventHandler
{
    public const long PlayerId = 1;
    public const long OtherPlayerId = 2;

    public MapSimulationRig(int templateId = 12001)
    {
        Map = new MapSimulation(MapBuilder.Build(templateId), this);
        Map.Tick(1_000_000);
    }

    public MapSimulation Map { get; }

    /// <summary>Recorded updates, as "type: fleet status, ...".</summary>
    public List<string> Updates { get; } = [];

    public List<MapFleet> Home { get; } = [];

    public List<(MapFleet Loser, MapFleet Winner)> Lost { get; } = [];

    /// <summary>Fights that have no result yet.</summary>
    public List<(MapFleet Left, MapFleet Right)> Fights { get; } = [];

    public int Gate => Map.State.Gates.First().entityId;

    public MapFleet AddFleet(long roleId = PlayerId, long teamId = 1, int[]? ships = null) => Map.AddFleet(
        new DungeonFleet
        {
            roleId = roleId, teamId = teamId, fleetType = FleetType.ROLE,
            ships = [.. (ships ?? [2001, 2001]).Select(static (ship, i) => FleetShips.CreateMapShip(i + 1, ship, 1, i))],
        },
        Gate);

    /// <summary>Sends a fleet to the first guard with this id and waits for the fight.</summary>
    public (MapFleet Fleet, MapFleet Guard) StartFight(int guardId, int[]? ships = null)
    {
        var fleet = AddFleet(ships: ships);
        var guard = Map.State.Fleets.First(candidate => candidate.Record.npcDefineId == guardId);
        Map.MoveFleet(fleet, guard.Post);
        WaitUntil(() => fleet.IsFighting);
        Assert.Equal(guard.Id, fleet.Record.enemyEntityId);
        return (fleet, guard);
    }

    /// <summary>Finds the first element with this definition id.</summary>
    public DungeonMapElement FindElement(int defineId) =>
        Map.State.Map.elements.First(element => element.defineId == defineId);

    public void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            Map.Tick(Map.Now + 1000);
        }
    }

    /// <summary>Waits until a condition holds, and returns the seconds that it took.</summary>
    public int WaitUntil(Func<bool> condition)
    {
        const int MaxSeconds = 600;
        var start = Map.Second;
        while (!condition())
        {
            Assert.InRange(Map.Second - start, 0, MaxSeconds);
            Wait(1);
        }

        return Map.Second - start;
    }

    /// <summary>Decides the latest fight: the loser's ships are destroyed, the winner's lose one hit point each.</summary>
    public void Decide(MapFleet winner)
    {
        var (left, right) = Fights[^1];
        Map.ApplyFightResult(left.Id, right.Id, new MapFightResult(left.Record.ships.Concat(right.Record.ships).ToDictionary(
            static ship => ship.entityId, ship => winner.Record.ships.Contains(ship) ? ship.hp - 1 : 0)));
    }

    public void OnFleetsChanged(UpdateFleets update) => Updates.Add(
        $"{update.type}: {string.Join(", ", update.fleets.Select(static fleet => $"{fleet.entityId} {fleet.status}"))}");

    public void OnMapElementsChanged(UpdateMapElements update) => Updates.Add($"{update.type}: {update.entityId}");

    public void OnFleetsMet(MapFleet left, MapFleet right) => Fights.Add((left, right));

    public void OnFleetDestroyed(MapFleet loser, MapFleet winner) => Lost.Add((loser, winner));

    public void OnFleetReturned(MapFleet fleet) => Home.Add(fleet);
}
