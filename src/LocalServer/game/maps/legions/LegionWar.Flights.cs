using PB;

namespace FleetClient.LocalServer;

// Flights between galaxies, and what fleets do on arrival.
internal abstract partial class LegionWar
{
    private const string NoRouteText = "没有通往那里的航线。";

    /// <summary>Sends a player's fleet to another galaxy.</summary>
    /// <param name="route">
    /// All galaxies on the route, including the first and the last. If empty, the server finds the route.
    /// </param>
    /// <param name="canContinue">Whether a fleet that is already flying may continue from its destination.</param>
    /// <param name="goal">Destination inside the galaxy; null to stay at the point of arrival.</param>
    /// <returns>The new flight, or the current one if that must end first.</returns>
    public BigMapMoveTask SendFleetToGalaxy(
        long accountId, int fleetId, int targetGalaxyId, List<int> route, bool canContinue = false, FleetDestination? goal = null)
    {
        var travellingFleet = GetAllFleets().FirstOrDefault(fleet =>
            fleet.Id == fleetId && fleet.Record.roleId == accountId && fleet.Record.bigMapMoveTask is not null);
        if (canContinue && travellingFleet is { Record.bigMapMoveTask: { } currentTask })
        {
            if (Chart.FindRoute(currentTask.pathList[^1], targetGalaxyId, IsOpen).Count == 0)
            {
                throw new RequestRejectedException(NoRouteText);
            }

            SetPlan(fleetId, targetGalaxyId, goal);
            return currentTask;
        }

        var (galaxy, fleet) = GetOwnFleet(accountId, fleetId);
        var task = StartFlight(galaxy, fleet, targetGalaxyId, route);
        SetPlan(fleetId, targetGalaxyId, goal);
        return task;
    }

    /// <summary>
    /// Sends a player's fleet to a place in a galaxy. If the fleet is in another galaxy, it flies there first.
    /// </summary>
    /// <param name="galaxyId">0 for the galaxy where the fleet is.</param>
    /// <returns>The flight inside the galaxy and the cargo pieces left behind, or the flight to that galaxy.</returns>
    public (DungeonMoveTask? Inside, BigMapMoveTask? Outside, List<int> Left) MoveFleet(
        long accountId, int fleetId, int galaxyId, FleetDestination goal)
    {
        if (galaxyId != 0 && galaxies.GetValueOrDefault(galaxyId)?.Map.Find(fleetId) is null)
        {
            return (null, SendFleetToGalaxy(accountId, fleetId, galaxyId, [], canContinue: true, goal), []);
        }

        var (galaxy, fleet) = GetOwnFleet(accountId, fleetId);
        var unfinishedCargo = MapSimulation.FindUnfinishedCargo(fleet); // don't cancel loading here: Move may refuse
        return (galaxy.Map.MoveFleet(fleet, goal.Place, goal.ElementId, goal.EnemyId), null, unfinishedCargo);
    }

    private BigMapMoveTask StartFlight(LegionGalaxy galaxy, MapFleet fleet, int targetGalaxyId, List<int> route)
    {
        route = route.Count > 0 ? route : Chart.FindRoute(galaxy.Id, targetGalaxyId, IsOpen);
        if (route.Count < 2 || route[0] != galaxy.Id || route[^1] != targetGalaxyId || !Chart.IsValidRoute(route, IsOpen))
        {
            throw new RequestRejectedException(NoRouteText);
        }

        var startTime = Second + LegionMap.JumpTime;
        var endTime = startTime + Chart.GetFlightTime(route);
        var task = new BigMapMoveTask
        {
            fleetEntityId = fleet.Id, pathList = route, beginTime = Second, startTime = startTime, endTime = endTime,
            moveTask = new DungeonMoveTask
            {
                // Arrival path as seen on the destination's inner map.
                fromPos =
                    (Chart.GetDirectionToNeighbour(targetGalaxyId, route[^2]) * galaxies[targetGalaxyId].Map.State.Radius)
                        .ToPos(),
                toPos = Chart.GetEntrance(targetGalaxyId, route[^2]).ToPos(), createTime = Second, beginTime =
                    startTime, endTime =
                    endTime,
            },
        };
        galaxy.Map.BeginJump(fleet, task);
        SendFleet(MapUpdateType.FLEET_BEGIN_JUMPING, fleet.Record);
        MustSaveImmediately = true;
        return task;
    }

    private void SetPlan(int fleetId, int targetGalaxyId, FleetDestination? goal)
    {
        State.Plans[fleetId] = new FleetArrivalOrder { GalaxyId = targetGalaxyId, Goal = goal };
        MustSaveImmediately = true;
    }

    /// <summary>Server time of the next departure or arrival; the highest number if there is none.</summary>
    private long GetNextFlightTime() => GetAllFleets().Select(static fleet => fleet.Record switch
    {
        { status: FleetStatus.JUMPING, bigMapMoveTask: { } task } => task.startTime * 1000L,
        { status: FleetStatus.BIG_MAP_MOVE, bigMapMoveTask: { } task } => task.endTime * 1000L,
        _ => long.MaxValue,
    }).Append(long.MaxValue).Min();

    /// <summary>Moves fleets that are ready out of their galaxy, and fleets that have arrived into theirs.</summary>
    private void MoveTravellingFleets()
    {
        foreach (var galaxy in Galaxies)
        {
            foreach (var fleet in galaxy.Map.Fleets.Where(fleet =>
                fleet.Record is { status: FleetStatus.JUMPING, bigMapMoveTask: { } task } && task.startTime <= Second).ToList())
            {
                // Notify players inside the galaxy first, because this message also removes the fleet from their big map.
                galaxy.Map.Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_MOVE);
                fleet.Record.status = FleetStatus.BIG_MAP_MOVE;
                State.Travellers.Add(fleet);
                SendFleet(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet.Record);
                SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
                MustSaveImmediately = true;
            }
        }

        foreach (var fleet in State.Travellers.FindAll(fleet => fleet.Record.bigMapMoveTask!.endTime <= Second))
        {
            if (fleet.Record.bigMapMoveTask!.pathList.TrueForAll(galaxies.ContainsKey)
                && !fleet.Record.ships.Exists(FleetShips.IsRemoved))
            {
                CompleteFlight(fleet.Record);
                continue;
            }

            // An update has removed a galaxy on the way or one of the ships, so the fleet returns home with its cargo.
            State.Travellers.Remove(fleet);
            UnloadCargo(fleet);
            RemoveOrders(GetOpenGalaxy(State.BornId), fleet);
        }
    }

    private void CompleteFlight(DungeonFleet record)
    {
        var route = record.bigMapMoveTask!.pathList;
        var galaxy = galaxies[route[^1]];
        State.Travellers.RemoveAll(fleet => fleet.Record == record);
        (record.bigMapMoveTask, record.jumpBeginTime, record.stellarId) = (null, 0, galaxy.Id);
        galaxy.Map.Tick(Now);
        var fleet = galaxy.Map.AddFleet(record, galaxy.GateId, Chart.GetEntrance(galaxy.Id, route[^2]));
        SendFleet(MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, record);
        SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxies[route[0]], galaxy);
        MustSaveImmediately = true;
        if (State.Plans.Remove(fleet.Id, out var plan))
        {
            ExecuteOrder(plan, galaxy, fleet);
        }
    }

    /// <summary>
    /// Carries out a fleet's order after its arrival. If that is no longer possible, the fleet stays where it is.
    /// </summary>
    private void ExecuteOrder(FleetArrivalOrder plan, LegionGalaxy galaxy, MapFleet fleet)
    {
        try
        {
            if (plan.GalaxyId != galaxy.Id)
            {
                StartFlight(galaxy, fleet, plan.GalaxyId, []);
                State.Plans[fleet.Id] = plan;
            }
            else if (plan.Goal is { } goal)
            {
                galaxy.Map.MoveFleet(fleet, goal.Place, goal.ElementId, goal.EnemyId);
            }
        }
        catch (RequestRejectedException)
        {
            // Not reported, because the player may be offline.
        }
    }
}
