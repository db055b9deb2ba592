/*
 * Applies the server's fleet and galaxy messages to the stored state and tells listeners about it.
 * Each fleet message passes through Update, which either drops the fleet or stores it and then
 * handles its jump or flight. Galaxy messages are stored one by one, while the areas they unlock
 * are gathered and announced after the whole batch.
 */
using PB;

namespace FleetClient;

// Server updates of a big map. An event is raised for each change as soon as it is applied.
public sealed partial class LegionEntranceDataMgr
{
    private void UpdateFleetsData(List<UpdateFleets> updates)
    {
        foreach (var update in updates)
        {
            foreach (var fleet in update.fleets)
            {
                Update(update.type, fleet);
            }
        }
    }

    private void Update(MapUpdateType type, DungeonFleet fleet)
    {
        // Checked before the store below, which would otherwise put a departed fleet back. A fleet
        // that lost a fight but isn't destroyed passes on and is stored.
        if (HasLeftMap(type, fleet))
        {
            m_fleetDict.Remove(fleet.entityId);
            return;
        }

        // Replaces the whole entry before the switch, so that a listener looking up the fleet gets
        // its new state.
        m_fleetDict[fleet.entityId] = fleet;
        switch (type)
        {
            case MapUpdateType.FLEET_BEGIN_JUMPING:
                MapEvents.LegionFleetJumpStarted.Raise(fleet.entityId);
                break;
            case MapUpdateType.BIGMAP_ADD_MOVE_TASK:
                AddMoveTask(fleet.bigMapMoveTask);
                break;
            case MapUpdateType.BIGMAP_REMOVE_MOVE_TASK:
                RemoveMoveTask(fleet.entityId);
                break;
        }
    }

    /// <summary>
    /// True if the update removes the fleet from the map. After a lost fight that is so only if the fleet was destroyed.
    /// </summary>
    private static bool HasLeftMap(MapUpdateType type, DungeonFleet fleet) => type switch
    {
        MapUpdateType.FLEET_REMOVE_ON_LEAVE or MapUpdateType.FLEET_REMOVE_ON_EXIT
            or MapUpdateType.FLEET_REMOVE_ON_MOVE or MapUpdateType.BIGMAP_REMOVE_FLEET => true,
        MapUpdateType.FLEET_REMOVE_ON_FIGHT_FAILED or MapUpdateType.FIGHT_SHOW_END =>
            fleet.status == FleetStatus.DESTROY,
        _ => false,
    };

    private void UpdateStellersData(List<UpdateStellers> updates)
    {
        if (updates.Count == 0)
        {
            return;
        }

        // Keyed by area, so that galaxies 7 and 9 unlocked in area 3 by one batch give one event
        // that holds both.
        var unlockedAreas = new Dictionary<int, LegionMapBlockUnlockData>();
        foreach (var update in updates)
        {
            foreach (var galaxy in update.stellars)
            {
                m_galaxyDict[galaxy.stellarId] = galaxy;
                if (update.type == MapUpdateType.BIGMAP_UNLOCK_STELLAR && galaxy.unlock)
                {
                    Unlock(galaxy.stellarId, unlockedAreas);
                }

                // Galaxies later in the batch still have their old state at this point.
                MapEvents.LegionGalaxyUpdated.Raise(galaxy.stellarId);
            }
        }

        foreach (var area in unlockedAreas.Values)
        {
            MapEvents.LegionAreaUnlocked.Raise(area);
        }

        MapEvents.LegionGalaxiesUpdated.Raise();
    }

    /// <summary>Unlocks a galaxy, and with it the area that contains it.</summary>
    private void Unlock(int galaxyId, Dictionary<int, LegionMapBlockUnlockData> unlockedAreas)
    {
        var areaId = GetAreaIdByGalaxyId(galaxyId);
        // Without a valid area the galaxy stays stored, but no area is unlocked or announced.
        if (areaId <= 0)
        {
            return;
        }

        m_blockUnlockDict.Add(areaId);
        if (!unlockedAreas.TryGetValue(areaId, out var areaData))
        {
            unlockedAreas[areaId] = areaData = new LegionMapBlockUnlockData(areaId);
        }

        areaData.AddGalaxyId(galaxyId);
    }
}
