using PB;

namespace FleetClient;

// The server's messages that tell of a whole map. One that comes again replaces all that was known.
public sealed partial class DungeonRDataManager
{
    /// <summary>Takes the map of a dungeon; none forgets the present one.</summary>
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

    /// <summary>Takes the inner map of a galaxy that the legion fights for; none forgets the present one.</summary>
    public void SetS2CLDGetInnerMapInfo(S2CLDGetInnerMapInfo? msg) =>
        SetGalaxy(msg?.stellarId ?? 0, msg?.map, msg?.fleetlist);

    /// <inheritdoc cref="SetS2CLDGetInnerMapInfo"/>
    public void S2CLegionGvgInnerMapInfo(S2CLegionGvgInnerMapInfo? msg) =>
        SetGalaxy(msg?.stellarId ?? 0, msg?.map, msg?.fleets);

    /// <summary>Fleets have come. They can be asked for before they are seen.</summary>
    public void TakeFleets(List<DungeonFleet> fleets) =>
        fleets.ForEach(fleet => m_dungeonFleetDict[fleet.entityId] = fleet);

    /// <summary>Guards that come to be at a fortress are its new garrison, in the place of the one that has fallen.</summary>
    public void TakeGarrisons(List<DungeonFleet> fleets)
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

    private void SetGalaxy(int stellarId, DungeonMap? map, List<DungeonFleet>? fleets)
    {
        Clear();
        m_canAttackOtherTeam = fleets is not null;
        if (fleets is not null)
        {
            SetMap(map);
            fleets.ForEach(AddFleet);
            (m_curGalaxyId, m_birthEntityId) = (stellarId, IMapTravellers.Current.GetBirthGateEntityId());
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

    /// <summary>False for one that can't be shown or told from another.</summary>
    private bool Register(DungeonMapElement element)
    {
        if (!IsPlace(element.pos) || !m_mapElementDict.TryAdd(element.entityId, element))
        {
            Logger.LogErrorUnlimited(
                $"Dungeon R Data : element without a place or an id of its own : entityId({element.entityId})");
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

    /// <summary>A garrison or boss may be in the list of fleets as well; what came first stays.</summary>
    private void AddFleet(DungeonFleet fleet)
    {
        if (!IsPlace(fleet.pos))
        {
            Logger.LogErrorUnlimited($"Dungeon R Data : fleet without a place : entityId({fleet.entityId})");
        }
        else if (m_dungeonFleetDict.TryAdd(fleet.entityId, fleet) && fleet.status != FleetStatus.DESTROY)
        {
            m_dungeonFleets.Add(fleet);
        }
    }

    /// <summary>None is the middle of the map.</summary>
    private static bool IsPlace(DungeonPos? pos) => pos?.IsPlace() != false;
}
