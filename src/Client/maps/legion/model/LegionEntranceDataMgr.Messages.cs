/*
 * Applies the server's messages to the fleets, galaxies, unlocked areas and flights of the legion
 * big maps. A full map passes through UpdateBigMapInfo, which clears the old data and fills it
 * again, while smaller updates change the data in place. Both war types share these collections,
 * so a full map of one replaces that of the other. Only the home and the last opened galaxy are
 * kept per war type.
 */
using PB;

namespace FleetClient;

// Server messages. The two war types have separate messages with the same content.
public sealed partial class LegionEntranceDataMgr
{
    private readonly Dictionary<int, Stellar> m_galaxyDict = [];
    private readonly Dictionary<int, DungeonFleet> m_fleetDict = [];
    private long m_roleId;

    /// <summary>Replaces the map when a war starts, and cancels road animations left from the previous war.</summary>
    public void S2CLDStart(S2CLDStart msg)
    {
        if (msg.mapInfo is { } info)
        {
            // UpdateBigMapInfo doesn't clear the pending animations, so a plain map request keeps
            // them and only a war start drops them here.
            ClearRoadAnimations();
            m_gveBigMapData.LastEnterGalaxyId = 0;
            UpdateGveBigMapInfo(info);
            MapEvents.LegionWarStarted.Raise();
        }
    }

    public void S2CLDGetBigMapInfo(S2CLDGetBigMapInfo msg)
    {
        UpdateGveBigMapInfo(msg);
        MapEvents.LegionMapReceived.Raise();
    }

    public void S2CLegionGvgEnter(S2CLegionGvgEnter msg)
    {
        // Without a gate the whole message is ignored and the old map stays. Otherwise the first
        // gate is used.
        if (msg.birthGateId is [var gateId, ..])
        {
            (m_gvgBigMapData.BornGalaxyId, m_gvgBigMapData.BornGateEntityId) = (msg.bornStellarId, gateId);
            UpdateBigMapInfo([], msg.map);
            MapEvents.LegionMapReceived.Raise();
        }
    }

    public void S2CLDBigMapUpdate(S2CLDBigMapUpdate msg)
    {
        UpdateFleetsData(msg.fleets);
        // Must run before the galaxies are updated, because it only picks those that can't be
        // reached yet. If galaxy 7 unlocks and has a road to and from reachable galaxy 3, the road
        // starts at 3 and 7 waits for it.
        QueueRoadAnimations(msg.stellars);
        UpdateStellersData(msg.stellars);
    }

    public void S2CLegionGvgUpdateBigMap(S2CLegionGvgUpdateBigMap msg)
    {
        UpdateFleetsData(msg.fleets);
        UpdateStellersData(msg.stellars);
    }

    /// <summary>Updates fleets that are inside a galaxy. The inner map must handle the message first.</summary>
    public void S2CLDDungeonUpdate(S2CLDDungeonUpdate msg) => UpdateFleetsData(msg.fleets);

    /// <inheritdoc cref="S2CLDDungeonUpdate"/>
    public void S2CLegionGvgUpdateStellar(S2CLegionGvgUpdateStellar msg) => UpdateFleetsData(msg.fleets);

    public void S2CLDGetInnerMapInfo(S2CLDGetInnerMapInfo msg) => m_gveBigMapData.LastEnterGalaxyId = msg.stellarId;

    public void S2CLegionGvgInnerMapInfo(S2CLegionGvgInnerMapInfo msg) =>
        m_gvgBigMapData.LastEnterGalaxyId = msg.stellarId;

    /// <summary>
    /// Replaces an earlier flight of the same fleet. A message without a task changes nothing.
    /// </summary>
    public void S2CLDMoveFromPassGate(S2CLDMoveFromPassGate msg) => AddMoveTask(msg.task);

    public void S2CLDSetBornStellar(S2CLDSetBornStellar msg) => SetBornGalaxy(m_gveBigMapData, msg.stellarId);

    public void S2CLegionGvgSetBornStellar(S2CLegionGvgSetBornStellar msg) =>
        SetBornGalaxy(m_gvgBigMapData, msg.stellarId);

    private static void SetBornGalaxy(LegionBigMapDataBase map, int galaxyId)
    {
        map.BornGalaxyId = galaxyId;
        MapEvents.LegionHomeGalaxyChanged.Raise(galaxyId);
    }

    private void UpdateGveBigMapInfo(S2CLDGetBigMapInfo msg)
    {
        (m_gveBigMapData.BornGalaxyId, m_gveBigMapData.BornGateEntityId) = (msg.bornStellarId, msg.birthGateEntityId);
        UpdateBigMapInfo(msg.openedAreaIds, msg.map);
    }

    /// <summary>Replaces everything that the server has sent before.</summary>
    private void UpdateBigMapInfo(List<int> openedAreaIds, GalaxyMap? map)
    {
        // Raises no removal events, not even for flights. Listeners learn of the new map from the
        // event that the callers raise at the end.
        ClearNetData();
        m_roleId = CSharpCallLuaPort.Instance.GetRoleId();
        // Areas come before galaxies, so that IsGalaxyCanReach already uses the new areas when a
        // galaxy's event is raised.
        foreach (var areaId in openedAreaIds)
        {
            m_blockUnlockDict.Add(areaId);
            MapEvents.LegionAreaAdded.Raise(areaId);
        }

        foreach (var galaxy in map?.stellars ?? [])
        {
            m_galaxyDict[galaxy.stellarId] = galaxy;
            MapEvents.LegionGalaxyAdded.Raise(galaxy.stellarId);
        }

        foreach (var fleet in map?.fleets ?? [])
        {
            m_fleetDict[fleet.entityId] = fleet;
            // Other fleets get no flight, so GetMoveTaskData returns null for them.
            if (fleet.status == FleetStatus.BIG_MAP_MOVE)
            {
                AddMoveTask(fleet.bigMapMoveTask);
            }
        }
    }

    /// <summary>
    /// Leaves the galaxy positions alone, because they come from the map's view and not from the
    /// server.
    /// </summary>
    private void ClearNetData()
    {
        m_galaxyDict.Clear();
        m_fleetDict.Clear();
        m_blockUnlockDict.Clear();
        m_moveTaskDict.Clear();
    }
}
