using PB;

namespace FleetClient;

// Server messages that contain a whole map. Each replaces all previous data.
public sealed partial class DungeonRDataManager
{
    /// <summary>Loads the map of a dungeon. Null clears the data.</summary>
    public void SetS2CDungeonEnter(S2CDungeonEnter? msg)
    {
        Clear();
        if (msg is null)
        {
            m_canAttackOtherTeam = false;
            return;
        }

        msg.fleetlist.ForEach(AddFleet);
        SetMap(msg.map);
        (m_birthEntityId, m_teamId) = (msg.birthEntityId, msg.teamId);
        if (DungeonSettingStorage.Instance.GetData(msg.dungeon?.defineId ?? 0) is { } setting)
        {
            (m_canAttackOtherTeam, m_dunegonSubType) = (setting.m_canAttackOtherTeam == 1, setting.m_dungeonSubType);
        }
    }

    /// <summary>Loads the inner map of a legion's galaxy. Null clears the data.</summary>
    public void SetS2CLDGetInnerMapInfo(S2CLDGetInnerMapInfo? msg) =>
        SetGalaxyMap(msg?.stellarId ?? 0, msg?.map, msg?.fleetlist);

    /// <inheritdoc cref="SetS2CLDGetInnerMapInfo"/>
    public void S2CLegionGvgInnerMapInfo(S2CLegionGvgInnerMapInfo? msg) =>
        SetGalaxyMap(msg?.stellarId ?? 0, msg?.map, msg?.fleets);

    /// <summary>Adds new fleets to the data, before they appear on the map.</summary>
    public void AddFleets(List<DungeonFleet> fleets) =>
        fleets.ForEach(fleet => m_dungeonFleetDict[fleet.entityId] = fleet);

    /// <summary>Assigns new guards at a fortress as its garrison, replacing the one that was destroyed.</summary>
    public void AssignGarrisons(List<DungeonFleet> fleets)
    {
        foreach (var garrison in fleets.Where(static fleet => fleet.fleetType == FleetType.NPC)
            .GroupBy(static fleet => fleet.anchorEleEntityId))
        {
            if (GetDungeonMapElement(garrison.Key)?.fortress is { } fortress)
            {
                fortress.fleets = [.. garrison];
                fortress.fleets.ForEach(fleet => m_dungeonFortressFleetElementDict[fleet.entityId] = garrison.Key);
            }
        }
    }

    private void SetGalaxyMap(int stellarId, DungeonMap? map, List<DungeonFleet>? fleets)
    {
        Clear();
        m_canAttackOtherTeam = fleets is not null;
        if (fleets is not null)
        {
            SetMap(map);
            fleets.ForEach(AddFleet);
            (m_curGalaxyId, m_birthEntityId) = (stellarId, IBigMapFleets.Current.GetBirthGateEntityId());
        }
    }

    private void Clear()
    {
        (m_dungeonMap, m_birthEntityId, m_teamId, m_curGalaxyId) = (null, 0, 0, 0);
        m_dungeonFleets.Clear();
        m_dungeonFleetDict.Clear();
        m_mapElementDict.Clear();
        m_dungeonBossFleetElementDict.Clear();
        m_dungeonFortressFleetElementDict.Clear();
    }

    private void SetMap(DungeonMap? map)
    {
        m_dungeonMap = map;
        map?.elements.RemoveAll(element => !Register(element));
    }

    /// <summary>Adds an element to the data. Returns false if it has no valid position or its id is already used.</summary>
    private bool Register(DungeonMapElement element)
    {
        if (!IsValidPosition(element.pos) || !m_mapElementDict.TryAdd(element.entityId, element))
        {
            Logger.LogErrorUnlimited(
                $"Dungeon R Data : element without a position or a unique id : entityId({element.entityId})");
            return false;
        }

        switch (element)
        {
            case { type: MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS, fortress: { } fortress }:
                foreach (var fleet in fortress.fleets.Where(static fleet => fleet.status != FleetStatus.DESTROY))
                {
                    AddFleet(fleet);
                    m_dungeonFortressFleetElementDict[fleet.entityId] = element.entityId;
                }

                break;
            case { type: MapEntityType.REPRISAL_BOSS, reprisalBoss: { } boss }:
                AddFleet(boss);
                m_dungeonBossFleetElementDict[boss.entityId] = element.entityId;
                break;
        }

        return true;
    }

    /// <summary>
    /// Adds a fleet. Ignored if it is already known: the server's list may contain garrisons and bosses again.
    /// </summary>
    private void AddFleet(DungeonFleet fleet)
    {
        if (!IsValidPosition(fleet.pos))
        {
            Logger.LogErrorUnlimited($"Dungeon R Data : fleet without a position : entityId({fleet.entityId})");
        }
        else if (m_dungeonFleetDict.TryAdd(fleet.entityId, fleet) && fleet.status != FleetStatus.DESTROY)
        {
            m_dungeonFleets.Add(fleet);
        }
    }

    /// <summary>True if the position is valid. Null is valid too and means the middle of the map.</summary>
    private static bool IsValidPosition(DungeonPos? pos) => pos?.IsValidPosition() != false;
}
