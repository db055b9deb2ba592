/*
 * Turns batches of server changes into calls on DFleetManager and DungeonRDataManager. Apply
 * passes each fleet batch to UpdateFleets and each element change to UpdateElement, and both
 * choose the action by the update's type. Movement, the start of a fight and fight damage also
 * have public entry points of their own. The end of a fight takes the longest path: EndFights
 * settles each fleet, AnnounceFightResult raises the event, and the explosions follow. Two static
 * collections hold the state of that one pass.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Applies server updates to the fleets and elements of the open inner map, in the order of the message, fleets first.
/// Updates of unknown entities are ignored.
/// </summary>
public static class MapUpdateHandler
{
    /// <summary>
    /// Both collections are reused between calls and emptied at the start of EndFights, so they
    /// mean nothing outside it. A listener must not start another EndFights while one is running.
    /// </summary>
    private static readonly List<DungeonFleet> destroyedFleets = [];
    private static readonly HashSet<int> announcedFleetIds = [];

    public static void Apply(List<UpdateFleets> fleets, List<UpdateMapElements> elements)
    {
        // UpdateFleets here is the method below, not the message type of the same name.
        fleets.ForEach(UpdateFleets);
        elements.ForEach(UpdateElement);
    }

    public static void UpdateFleetMovement(int fleetId, DungeonMoveTask? task)
    {
        // The type test skips unknown ids and also ids that belong to an element. A null task is
        // passed on to the fleet.
        if (DEntityManager.Instance.Get(fleetId) is DFleet fleet)
        {
            fleet.RefreshDungeonMoveTasks(task);
        }
    }

    /// <summary>Starts the fight between two fleets.</summary>
    public static void BeginFight(int fleetId1, int fleetId2)
    {
        // FightBegin is called once from each side, so that either fleet is told of its opponent.
        DFleetManager.Instance.FightBegin(fleetId1, fleetId2);
        DFleetManager.Instance.FightBegin(fleetId2, fleetId1);
    }

    /// <summary>Lets fleets lose hit points gradually until the fight's end time.</summary>
    public static void PlayFightDamage(List<DungeonFleet> fleets)
    {
        foreach (var fleet in fleets)
        {
            // A fleet without showInfo has no end time to play towards and is skipped.
            if (fleet.showInfo is { } showInfo)
            {
                DFleetManager.Instance.FightAct(showInfo.endTime, fleet);
            }
        }
    }

    private static void UpdateFleets(UpdateFleets update)
    {
        var fleetManager = DFleetManager.Instance;
        switch (update.type)
        {
            case MapUpdateType.FIGHT_RESULT:
                PlayFightDamage(update.fleets);
                break;
            case MapUpdateType.FLEET_ADD:
                // The map data receives the fleets and garrisons before AddDFleet runs for any of
                // them.
                DungeonRDataManager.Instance.AddFleets(update.fleets);
                DungeonRDataManager.Instance.AssignGarrisons(update.fleets);
                update.fleets.ForEach(fleet => fleetManager.AddDFleet(fleet, isPlayDFEnterPerform: true));
                break;
            case MapUpdateType.FLEET_REMOVE_ON_MOVE:
                // Two passes: Transitions has run for the whole batch before the first fleet is
                // removed.
                update.fleets.ForEach(fleet => fleetManager.Transitions(fleet.entityId));
                update.fleets.ForEach(fleet => fleetManager.RemoveDFleet(fleet.entityId));
                break;
            case MapUpdateType.FLEET_REMOVE_ON_LEAVE or MapUpdateType.FLEET_REMOVE_ON_EXIT:
                update.fleets.ForEach(fleet => fleetManager.RemoveDFleet(fleet.entityId));
                break;
            case MapUpdateType.FIGHT_SHOW_END:
                EndFights(update.fleets);
                break;
            case MapUpdateType.FLEET_TELEPORT:
                update.fleets.ForEach(fleetManager.BeginTeleprot);
                break;
            // With m_curGalaxyId at 0 the guard fails, and the update reaches the default branch
            // as an ordinary refresh.
            case MapUpdateType.FLEET_END_JUMPING when DungeonRDataManager.Instance.m_curGalaxyId > 0:
                break; // the fleet now flies between galaxies
            case MapUpdateType.FLEET_BUFF_CHANGED:
                update.fleets.ForEach(fleetManager.RefreshBuff);
                // A buff change is also a normal refresh, so each fleet passes through
                // RefreshFleet after RefreshBuff.
                goto default;
            default:
                update.fleets.ForEach(fleet => RefreshFleet(fleet, update.type));
                break;
        }
    }

    /// <summary>Updates a fleet. A destroyed boss explodes only after its health bar has reached zero.</summary>
    private static void RefreshFleet(DungeonFleet fleet, MapUpdateType type)
    {
        DFleetManager.Instance.RefreshDungeonFleet(fleet, type);
        if (type == MapUpdateType.UPDATE_REPRISAL_BOSS && fleet.status == FleetStatus.DESTROY)
        {
            DFleetManager.Instance.AddWaitExplosionFleetId(fleet.entityId);
        }
    }

    /// <summary>
    /// Changes go to the map data, not to the elements themselves. Types without a case here do
    /// nothing.
    /// </summary>
    private static void UpdateElement(UpdateMapElements change)
    {
        var mapData = DungeonRDataManager.Instance;
        var isGalaxyMap = mapData.m_curGalaxyId > 0; // dungeons have no fortresses
        switch (change.type)
        {
            case MapUpdateType.MAP_ADD_RESOURCE or MapUpdateType.MAP_REMOVE_RESOURCE:
                mapData.DungeonUpdateMapElements(
                    change.type == MapUpdateType.MAP_ADD_RESOURCE, change.entityId, change.resources);
                break;
            case MapUpdateType.MAP_ELEMENT_DEL:
                mapData.RemoveMapElement(change.entityId);
                break;
            // Both fortress cases need a galaxy map and fortressData; if either is missing, the
            // change is dropped.
            case MapUpdateType.FORTRESS_DURABILITY_UPDATE when isGalaxyMap && change.fortressData is { } fortress:
                mapData.DungeonUpdateMapElementDurability(change.entityId, fortress.fortressDurability);
                break;
            case MapUpdateType.FORTRESS_OCCUPY_LEGION_UPDATE when isGalaxyMap && change.fortressData is { } fortress:
                mapData.DungeonUpdateMapElementLegionLogo(
                    change.entityId, fortress.occupyLegionName, fortress.occupyLegionLogo);
                break;
        }
    }

    /// <summary>Ends fights. Destroyed fleets explode last, after all results were announced.</summary>
    private static void EndFights(List<DungeonFleet> fleets)
    {
        destroyedFleets.Clear();
        announcedFleetIds.Clear();
        foreach (var fleet in fleets)
        {
            DFleetManager.Instance.FightEnd(fleet.entityId);
            if (fleet.status == FleetStatus.DESTROY)
            {
                // Held back until the loop ends; a destroyed fleet gets neither the refresh nor
                // ExplosionSp.
                destroyedFleets.Add(fleet);
            }
            else
            {
                DFleetManager.Instance.RefreshDungeonFleet(fleet, MapUpdateType.FIGHT_SHOW_END);
                DFleetManager.Instance.ExplosionSp(fleet);
            }

            // Runs for destroyed fleets too, while their explosion is still to come.
            AnnounceFightResult(fleet);
        }

        destroyedFleets.ForEach(static fleet => DFleetManager.Instance.ExplosionDFleet(fleet.entityId));
    }

    /// <summary>
    /// Announces the result once per fight. Fights against bosses and garrisons aren't announced, as those continue to fight
    /// others.
    /// </summary>
    private static void AnnounceFightResult(DungeonFleet fleet)
    {
        // Either side may come first in the list. If 7 fought 9, fleet 7 adds both ids and raises
        // the event, and fleet 9 then stops here.
        if (fleet.showInfo is not { } showInfo || announcedFleetIds.Contains(fleet.entityId))
        {
            return;
        }

        // The ids are noted before the check below, so a fight that isn't announced is not
        // examined again for its second fleet.
        announcedFleetIds.Add(showInfo.fleetEngtityId1);
        announcedFleetIds.Add(showInfo.fleetEngtityId2);
        if (IsRegularFleet(showInfo.fleetEngtityId1) && IsRegularFleet(showInfo.fleetEngtityId2))
        {
            MapEvents.FightEnded.Raise(showInfo);
        }
    }

    /// <summary>
    /// The pattern also fails on null, so a fleet that DFleetManager doesn't know counts as not
    /// regular and its fight stays unannounced.
    /// </summary>
    private static bool IsRegularFleet(int fleetId) =>
        DFleetManager.Instance.GetDFleet(fleetId) is { IsReprisalBoss: false }
        && !DungeonRDataManager.Instance.IsFortressFleet(fleetId);
}
