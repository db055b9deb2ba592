using PB;

namespace FleetClient;

/// <summary>
/// Applies what the game server tells of the open dungeon to its fleets and elements. Groups of fleets come first, then
/// elements, each in the order of the message. What names nobody on the map changes nothing.
/// </summary>
public sealed class DProcessorManager : BaseManager<DProcessorManager>
{
    private readonly List<DungeonFleet> destroyed = [];
    private readonly HashSet<int> announced = [];

    public void Init()
    {
        if (!m_isInit)
        {
            ListenAll(isAdd: true);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            ListenAll(isAdd: false);
            m_isInit = false;
        }
    }

    /// <summary>Has the fleets that were in a fight lose their points, until the server's time for its end.</summary>
    public void FightResultToActBegin(List<DungeonFleet> fleets)
    {
        foreach (var fleet in fleets)
        {
            if (fleet.showInfo is { } show)
            {
                DFleetManager.Instance.FightAct(show.endTime, fleet);
            }
        }
    }

    private void ListenAll(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Hear<S2CMoveFleet>(ProtoIdDefine.DUNGEON_MOVE_FLEET, OnMove, isAdd);
        network.Hear<S2CFightBegin>(ProtoIdDefine.DUNGEON_FIGHT_BEGIN, OnFightBegin, isAdd);
        network.Hear<S2CFightEnd>(ProtoIdDefine.DUNGEON_FIGHT_END, OnFightEnd, isAdd);
        network.Hear<S2CDungeonUpdate>(ProtoIdDefine.DUNGEON_UPDATE_FLEETS, OnUpdate, isAdd);
        network.Hear<S2CDebugDungeonToJson>(ProtoIdDefine.DUNGEON_DEBUG_VIEW_JSON, OnDebugView, isAdd);
    }

    private static void OnMove(S2CMoveFleet message)
    {
        if (DEntityManager.Instance.Get(message.fleetEntityId) is DFleet fleet)
        {
            fleet.RefreshDungeonMoveTasks(message.task);
        }
    }

    private static void OnFightBegin(S2CFightBegin message)
    {
        DFleetManager.Instance.FightBegin(message.entityId1, message.entityId2);
        DFleetManager.Instance.FightBegin(message.entityId2, message.entityId1);
    }

    /// <summary>An update tells the same when the fight has been shown.</summary>
    private static void OnFightEnd(S2CFightEnd message)
    {
    }

    private static void OnDebugView(S2CDebugDungeonToJson message)
    {
    }

    private void OnUpdate(S2CDungeonUpdate message)
    {
        foreach (var group in message.fleets)
        {
            UpdateFleets(group);
        }

        foreach (var change in message.mapElements)
        {
            UpdateElement(change);
        }
    }

    private void UpdateFleets(UpdateFleets group)
    {
        var fleets = DFleetManager.Instance;
        switch (group.type)
        {
            case MapUpdateType.FIGHT_RESULT:
                FightResultToActBegin(group.fleets);
                break;
            case MapUpdateType.FLEET_ADD:
                group.fleets.ForEach(fleet => fleets.AddDFleet(fleet, isPlayDFEnterPerform: true));
                break;
            case MapUpdateType.FLEET_REMOVE_ON_LEAVE or MapUpdateType.FLEET_REMOVE_ON_EXIT
                or MapUpdateType.FLEET_REMOVE_ON_MOVE:
                group.fleets.ForEach(fleet => fleets.RemoveDFleet(fleet.entityId));
                break;
            case MapUpdateType.FIGHT_SHOW_END:
                EndFights(group.fleets);
                break;
            case MapUpdateType.FLEET_TELEPORT:
                group.fleets.ForEach(fleets.BeginTeleprot);
                break;
            case MapUpdateType.FLEET_BUFF_CHANGED:
                group.fleets.ForEach(fleets.RefreshBuff);
                goto default;
            default:
                group.fleets.ForEach(fleet => Refresh(fleet, group.type));
                break;
        }
    }

    /// <summary>A beaten boss explodes only when its bar has run empty.</summary>
    private static void Refresh(DungeonFleet fleet, MapUpdateType type)
    {
        DFleetManager.Instance.RefreshDungeonFleet(fleet, type);
        if (type == MapUpdateType.UPDATE_REPRISAL_BOSS && fleet.status == FleetStatus.DESTROY)
        {
            DFleetManager.Instance.AddWaitExplosionFleetId(fleet.entityId);
        }
    }

    private static void UpdateElement(UpdateMapElements change)
    {
        var data = DungeonRDataManager.Instance;
        switch (change.type)
        {
            case MapUpdateType.MAP_ADD_RESOURCE or MapUpdateType.MAP_REMOVE_RESOURCE:
                data.DungeonUpdateMapElements(
                    change.type == MapUpdateType.MAP_ADD_RESOURCE, change.entityId, change.resources);
                break;
            case MapUpdateType.MAP_ELEMENT_DEL:
                data.RemoveMapElement(change.entityId);
                break;
        }
    }

    /// <summary>Whole fleets explode last, when everybody has heard how the fights ended.</summary>
    private void EndFights(List<DungeonFleet> fleets)
    {
        destroyed.Clear();
        announced.Clear();
        foreach (var fleet in fleets)
        {
            DFleetManager.Instance.FightEnd(fleet.entityId);
            if (fleet.status == FleetStatus.DESTROY)
            {
                destroyed.Add(fleet);
            }
            else
            {
                DFleetManager.Instance.RefreshDungeonFleet(fleet, MapUpdateType.FIGHT_SHOW_END);
                DFleetManager.Instance.ExplosionSp(fleet);
            }

            Announce(fleet);
        }

        destroyed.ForEach(static fleet => DFleetManager.Instance.ExplosionDFleet(fleet.entityId));
    }

    /// <summary>Once for both fleets, and never for a boss, which goes on to fight others.</summary>
    private void Announce(DungeonFleet fleet)
    {
        if (fleet.showInfo is not { } show || announced.Contains(fleet.entityId))
        {
            return;
        }

        announced.Add(show.fleetEngtityId1);
        announced.Add(show.fleetEngtityId2);
        if (DFleetManager.Instance.GetDFleet(show.fleetEngtityId1) is { IsReprisalBoss: false }
            && DFleetManager.Instance.GetDFleet(show.fleetEngtityId2) is { IsReprisalBoss: false })
        {
            MapEvents.FightDecided.Raise(show);
        }
    }
}
