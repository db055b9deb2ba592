using PB;

namespace FleetClient;

// Server updates of a big map. An event is raised for each change as soon as it is applied.
public sealed partial class LegionEntranceDataMgr
{
    private void UpdateFleetsData(List<UpdateFleets> groups)
    {
        foreach (var group in groups)
        {
            foreach (var fleet in group.fleets)
            {
                Update(group.type, fleet);
            }
        }
    }

    private void Update(MapUpdateType type, DungeonFleet fleet)
    {
        if (HasGone(type, fleet))
        {
            m_fleetDict.Remove(fleet.entityId);
            return;
        }

        m_fleetDict[fleet.entityId] = fleet;
        switch (type)
        {
            case MapUpdateType.FLEET_BEGIN_JUMPING:
                MapEvents.LegionFleetJumps.Raise(fleet.entityId);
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
    private static bool HasGone(MapUpdateType type, DungeonFleet fleet) => type switch
    {
        MapUpdateType.FLEET_REMOVE_ON_LEAVE or MapUpdateType.FLEET_REMOVE_ON_EXIT
            or MapUpdateType.FLEET_REMOVE_ON_MOVE or MapUpdateType.BIGMAP_REMOVE_FLEET => true,
        MapUpdateType.FLEET_REMOVE_ON_FIGHT_FAILED or MapUpdateType.FIGHT_SHOW_END =>
            fleet.status == FleetStatus.DESTROY,
        _ => false,
    };

    private void UpdateStellersData(List<UpdateStellers> groups)
    {
        if (groups.Count == 0)
        {
            return;
        }

        var unlocked = new Dictionary<int, LegionMapBlockUnlockData>();
        foreach (var group in groups)
        {
            foreach (var galaxy in group.stellars)
            {
                m_galaxyDict[galaxy.stellarId] = galaxy;
                if (group.type == MapUpdateType.BIGMAP_UNLOCK_STELLAR && galaxy.unlock)
                {
                    Unlock(galaxy.stellarId, unlocked);
                }

                MapEvents.LegionGalaxyUpdated.Raise(galaxy.stellarId);
            }
        }

        foreach (var area in unlocked.Values)
        {
            MapEvents.LegionAreaUnlocked.Raise(area);
        }

        MapEvents.LegionGalaxiesUpdated.Raise();
    }

    /// <summary>Unlocks a galaxy, and with it the area that contains it.</summary>
    private void Unlock(int galaxyId, Dictionary<int, LegionMapBlockUnlockData> unlocked)
    {
        var area = GetAreaIdByGalaxyId(galaxyId);
        if (area <= 0)
        {
            return;
        }

        m_blockUnlockDict.Add(area);
        if (!unlocked.TryGetValue(area, out var record))
        {
            unlocked[area] = record = new LegionMapBlockUnlockData(area);
        }

        record.AddGalaxyId(galaxyId);
    }
}
