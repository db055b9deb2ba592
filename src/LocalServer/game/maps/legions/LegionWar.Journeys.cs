using PB;

namespace FleetClient.LocalServer;

// How fleets get from one galaxy to another, and what they do there.
internal abstract partial class LegionWar
{
    private const string NoWay = "没有通往那里的航线。";

    /// <summary>Sends a player's fleet to another galaxy.</summary>
    /// <param name="way">All galaxies from where it is to where it goes; an empty one leaves the choice to the server.</param>
    /// <param name="isNext">Whether a fleet that is on its way already may go on from where it arrives.</param>
    /// <param name="goal">Where it flies there; without one it stays where it arrives.</param>
    /// <returns>Its flight, or the one that it has to end first.</returns>
    public BigMapMoveTask Send(
        long accountId, int fleetId, int target, List<int> way, bool isNext = false, LegionGoal? goal = null)
    {
        var onItsWay = AllFleets().FirstOrDefault(fleet =>
            fleet.Id == fleetId && fleet.Record.roleId == accountId && fleet.Record.bigMapMoveTask is not null);
        if (isNext && onItsWay is { Record.bigMapMoveTask: { } first })
        {
            if (Chart.FindWay(first.pathList[^1], target, IsOpen).Count == 0)
            {
                throw new Refusal(NoWay);
            }

            Plan(fleetId, target, goal);
            return first;
        }

        var (galaxy, fleet) = Command(accountId, fleetId);
        var task = Launch(galaxy, fleet, target, way);
        Plan(fleetId, target, goal);
        return task;
    }

    /// <summary>Has a player's fleet fly to a place in a galaxy. One that is elsewhere comes there first.</summary>
    /// <param name="galaxyId">0 for the one where the fleet is.</param>
    /// <returns>The flight inside the galaxy with the goods that were left behind, or the one that leads there.</returns>
    public (DungeonMoveTask? Inside, BigMapMoveTask? Outside, List<int> Left) Move(
        long accountId, int fleetId, int galaxyId, LegionGoal goal)
    {
        if (galaxyId != 0 && galaxies.GetValueOrDefault(galaxyId)?.Map.Find(fleetId) is null)
        {
            return (null, Send(accountId, fleetId, galaxyId, [], isNext: true, goal), []);
        }

        var (galaxy, fleet) = Command(accountId, fleetId);
        var left = MapRun.Unfinished(fleet); // a refusal leaves it loading
        return (galaxy.Map.Move(fleet, goal.Place, goal.ElementId, goal.EnemyId), null, left);
    }

    private BigMapMoveTask Launch(LegionGalaxy galaxy, MapFleet fleet, int target, List<int> way)
    {
        way = way.Count > 0 ? way : Chart.FindWay(galaxy.Id, target, IsOpen);
        if (way.Count < 2 || way[0] != galaxy.Id || way[^1] != target || !Chart.IsWay(way, IsOpen))
        {
            throw new Refusal(NoWay);
        }

        var start = Second + LegionMap.JumpTime;
        var end = start + Chart.TimeOf(way);
        var task = new BigMapMoveTask
        {
            fleetEntityId = fleet.Id, pathList = way, beginTime = Second, startTime = start, endTime = end,
            moveTask = new DungeonMoveTask
            {
                // What one sees of it inside the galaxy that it flies to.
                fromPos = (Chart.SideOf(target, way[^2]) * galaxies[target].Map.State.Radius).ToPos(),
                toPos = Chart.EntranceOf(target, way[^2]).ToPos(), createTime = Second, beginTime = start, endTime = end,
            },
        };
        galaxy.Map.BeginJourney(fleet, task);
        TellFleet(MapUpdateType.FLEET_BEGIN_JUMPING, fleet.Record);
        IsUrgent = true;
        return task;
    }

    private void Plan(int fleetId, int target, LegionGoal? goal)
    {
        Record.Plans[fleetId] = new LegionPlan { GalaxyId = target, Goal = goal };
        IsUrgent = true;
    }

    /// <summary>Fleets that are ready leave their galaxy, and those that have arrived come into theirs.</summary>
    private void Travel()
    {
        foreach (var galaxy in Galaxies)
        {
            foreach (var fleet in galaxy.Map.Fleets.Where(fleet =>
                fleet.Record is { status: FleetStatus.JUMPING, bigMapMoveTask: { } task } && task.startTime <= Second).ToList())
            {
                // Those inside hear first that it has gone, as that takes it off their big map too.
                galaxy.Map.Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_MOVE);
                fleet.Record.status = FleetStatus.BIG_MAP_MOVE;
                Record.Travellers.Add(fleet);
                TellFleet(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet.Record);
                TellGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
                IsUrgent = true;
            }
        }

        foreach (var fleet in Record.Travellers.FindAll(fleet => fleet.Record.bigMapMoveTask!.endTime <= Second))
        {
            Arrive(fleet.Record);
        }
    }

    private void Arrive(DungeonFleet record)
    {
        var way = record.bigMapMoveTask!.pathList;
        var galaxy = galaxies[way[^1]];
        Record.Travellers.RemoveAll(fleet => fleet.Record == record);
        (record.bigMapMoveTask, record.jumpBeginTime, record.stellarId) = (null, 0, galaxy.Id);
        galaxy.Map.Tick(Now);
        var fleet = galaxy.Map.Enter(record, galaxy.GateId, Chart.EntranceOf(galaxy.Id, way[^2]));
        TellFleet(MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, record);
        TellGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxies[way[0]], galaxy);
        IsUrgent = true;
        if (Record.Plans.Remove(fleet.Id, out var plan))
        {
            Follow(plan, galaxy, fleet);
        }
    }

    /// <summary>What can't be done any more is left undone: the fleet stays where it has arrived.</summary>
    private void Follow(LegionPlan plan, LegionGalaxy galaxy, MapFleet fleet)
    {
        try
        {
            if (plan.GalaxyId != galaxy.Id)
            {
                Launch(galaxy, fleet, plan.GalaxyId, []);
                Record.Plans[fleet.Id] = plan;
            }
            else if (plan.Goal is { } goal)
            {
                galaxy.Map.Move(fleet, goal.Place, goal.ElementId, goal.EnemyId);
            }
        }
        catch (Refusal)
        {
            // Whoever gave the order may not be there to hear of it.
        }
    }
}
