using PB;

namespace FleetClient.LocalServer;

// Cargo: loading it from planets and taking it from beaten players.
public sealed partial class MapSimulation
{
    /// <summary>Loads cargo from the planet where the fleet is, one piece after the other.</summary>
    /// <param name="resourceId">Id of a single piece, or 0 for everything that fits into the hold.</param>
    public void LoadCargo(MapFleet fleet, int resourceId = 0)
    {
        ThrowIfBusy(fleet);
        var planetCargo =
            FindElement(fleet.Record.anchorEleEntityId)?.resources ?? throw new RequestRejectedException("这里没有货物。");
        var requestedCargo = resourceId == 0 ? planetCargo : planetCargo.FindAll(resource => resource.entityId == resourceId);
        var availableCargo = requestedCargo.FindAll(static resource => resource.status == ResourceStatus.UN_UPLOAD);
        var freeVolume = fleet.Record.maxVolume - GetVolume(fleet.Record.resources);
        var fittingCargo = availableCargo.TakeWhile(resource => (freeVolume -= GetVolume([resource])) >= 0).ToList();
        if (fittingCargo.Count == 0)
        {
            throw new RequestRejectedException((requestedCargo.Count, availableCargo.Count) switch
            {
                (0, _) => "这里没有货物。",
                (_, 0) => "已有舰队正在装载这里的货物。",
                _ => "货舱已满。",
            });
        }

        foreach (var resource in fittingCargo)
        {
            // Reserve the piece, so that no other fleet can take it.
            resource.status = ResourceStatus.QUEUE;
            fleet.Record.resources.Add(new DungeonResource
            {
                entityId = resource.entityId, itemId = resource.itemId, status = ResourceStatus.QUEUE,
            });
        }

        LoadNext(fleet);
    }

    /// <summary>Ids of the pieces that aren't loaded yet, which the fleet would leave behind if it departed now.</summary>
    public static List<int> FindUnfinishedCargo(MapFleet fleet) =>
    [
        .. fleet.Record.resources.Where(static resource => resource.status != ResourceStatus.UPLOADED)
            .Select(static resource => resource.entityId),
    ];

    /// <summary>Cancels loading. Pieces that aren't on board yet stay on the planet.</summary>
    /// <param name="resourceId">Id of a single piece, or 0 for all.</param>
    public void StopLoading(MapFleet fleet, int resourceId = 0)
    {
        var canceledCargo = fleet.Record.resources.FindAll(resource =>
            resource.status != ResourceStatus.UPLOADED && (resourceId == 0 || resource.entityId == resourceId));
        foreach (var resource in canceledCargo)
        {
            fleet.Record.resources.Remove(resource);
            if (FindResource(fleet, resource) is { } planetResource)
            {
                planetResource.status = ResourceStatus.UN_UPLOAD;
            }
        }

        if (canceledCargo.Count > 0)
        {
            LoadNext(fleet);
        }
    }

    /// <summary>
    /// Transfers cargo from a beaten player's fleet to the winner's, as much as fits into the hold. If that is full now, the
    /// winner returns home, if the player has enabled that.
    /// </summary>
    private static void TakeCargo(MapFleet winner, MapFleet loser)
    {
        if (winner is not { IsGuard: false, IsThere: true } || loser is not { IsGuard: false, IsThere: false })
        {
            return;
        }

        var freeVolume = winner.Record.maxVolume - GetVolume(winner.Record.resources);
        var takenCargo = loser.Record.resources.TakeWhile(resource => (freeVolume -= GetVolume([resource])) >= 0).ToList();
        winner.Record.resources.AddRange(takenCargo);
        winner.Record.volume = GetVolume(winner.Record.resources);
        loser.Record.resources.RemoveRange(0, takenCargo.Count);
        if (takenCargo.Count > 0 && winner.Record.autoBack && winner.Record.volume >= winner.Record.maxVolume)
        {
            winner.Errand = new DungeonMoveTask { eleEntityId = winner.GateId };
        }
    }

    private static int GetVolume(List<DungeonResource> resources) =>
        resources.Sum(static resource => MapTables.Ore(resource.itemId).volume);

    private DungeonResource? FindResource(MapFleet fleet, DungeonResource resource) =>
        FindElement(fleet.Record.anchorEleEntityId)?.resources.Find(other => other.entityId == resource.entityId);

    /// <summary>Starts loading the next piece, unless one is already being loaded.</summary>
    private void LoadNext(MapFleet fleet)
    {
        var resources = fleet.Record.resources;
        if (!resources.Exists(static resource => resource.status == ResourceStatus.UPLOADING)
            && resources.Find(static resource => resource.status == ResourceStatus.QUEUE) is { } nextResource)
        {
            (nextResource.status, nextResource.startTime) = (ResourceStatus.UPLOADING, Second);
        }

        fleet.Record.status = resources.Exists(static resource => resource.status == ResourceStatus.UPLOADING)
            ? FleetStatus.UP_RES : FleetStatus.ANCHOR;
        fleet.Record.volume = GetVolume(resources.FindAll(static resource => resource.status == ResourceStatus.UPLOADED));
        NotifyFleetsChanged(MapUpdateType.UP_RES_UPDATE, fleet);
    }

    private void UpdateLoading()
    {
        foreach (var fleet in state.Fleets.FindAll(static fleet => fleet.Record.status == FleetStatus.UP_RES))
        {
            var resource = fleet.Record.resources.Find(static resource => resource.status == ResourceStatus.UPLOADING)!;
            if (resource.startTime + MapTables.Ore(resource.itemId).loadTime > Second)
            {
                continue;
            }

            resource.status = ResourceStatus.UPLOADED;
            var planet = FindElement(fleet.Record.anchorEleEntityId)!;
            planet.resources.RemoveAll(other => other.entityId == resource.entityId);
            LoadNext(fleet);
            events.OnMapElementsChanged(new UpdateMapElements
            {
                entityId = planet.entityId, type = MapUpdateType.MAP_REMOVE_RESOURCE, resources = { resource },
            });
            if (fleet.Record.status != FleetStatus.UP_RES)
            {
                ContinueLoading(fleet, planet);
            }
        }
    }

    /// <summary>Leaves the map or loads cargo on arrival, if the player has enabled that.</summary>
    private void Arrive(MapFleet fleet)
    {
        if (FindElement(fleet.Record.anchorEleEntityId) is not { } element)
        {
            return;
        }

        if (element.entityId == fleet.GateId && fleet.Record.autoBack && fleet.Record.resources.Count > 0)
        {
            SendFleetHome(fleet);
        }
        else if (fleet.Record.autoUpRes && CanLoadMore(fleet, element))
        {
            LoadCargo(fleet);
        }
    }

    /// <summary>
    /// Sends a fleet back to its gate when its hold is full or the planet empty, if the player has enabled that.
    /// </summary>
    private void ContinueLoading(MapFleet fleet, DungeonMapElement planet)
    {
        if (fleet.Record.autoBack && !CanLoadMore(fleet, planet))
        {
            MoveFleet(fleet, null, fleet.GateId);
        }
    }

    /// <summary>Sends fleets with cargo that wait for orders back to their gate, if the player has enabled that.</summary>
    /// <param name="roleId">Only returns the fleets of this player; 0 for all.</param>
    public void ReturnIdleFleets(long roleId = 0)
    {
        foreach (var fleet in state.Fleets.FindAll(fleet => (roleId == 0 || fleet.Record.roleId == roleId) && fleet.Record is
            { autoBack: true, resources.Count: > 0, status: FleetStatus.IDLE or FleetStatus.ANCHOR }))
        {
            MoveFleet(fleet, null, fleet.GateId);
        }
    }

    private static bool CanLoadMore(MapFleet fleet, DungeonMapElement planet) =>
        planet.resources.Exists(static resource => resource.status == ResourceStatus.UN_UPLOAD)
        && GetVolume(fleet.Record.resources) < fleet.Record.maxVolume;
}
