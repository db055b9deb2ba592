/*
 * Routes each server change to the manager that carries it out: fleet groups mostly to
 * DFleetManager, element changes to DungeonRDataManager. Apply is the entry point for whole
 * messages, while Move, BeginFight and BeginFights can be called directly. The type of an update
 * picks the branch, and fleet types without a branch of their own end in Refresh. When fights end,
 * EndFights and Announce share two static collections, which are valid only during that call.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Applies server updates to the fleets and elements of the open inner map, in the order of the message, fleets first.
/// Updates of unknown entities are ignored.
/// </summary>
public static class MapUpdates
{
    /// <summary>
    /// Filled and read within a single EndFights call, which clears both first. That call must not
    /// be entered again from a FightDecided listener, as the clearing would disturb the running
    /// loop.
    /// </summary>
    private static readonly List<DungeonFleet> destroyed = [];
    private static readonly HashSet<int> announced = [];

    public static void Apply(List<UpdateFleets> fleets, List<UpdateMapElements> elements)
    {
        // The argument is the private method UpdateFleets, which shares its name with the message
        // type.
        fleets.ForEach(UpdateFleets);
        elements.ForEach(UpdateElement);
    }

    public static void Move(int fleetId, DungeonMoveTask? task)
    {
        // Anything that isn't a DFleet, including an unknown id, is passed over. The task may be
        // null and is handed on as it is.
        if (DEntityManager.Instance.Get(fleetId) is DFleet fleet)
        {
            fleet.RefreshDungeonMoveTasks(task);
        }
    }

    /// <summary>Starts the fight between two fleets.</summary>
    public static void BeginFight(int fleetId1, int fleetId2)
    {
        // The second call swaps the ids, because each call covers the fight from one fleet's side
        // only.
        DFleetManager.Instance.FightBegin(fleetId1, fleetId2);
        DFleetManager.Instance.FightBegin(fleetId2, fleetId1);
    }

    /// <summary>Lets fleets lose hit points gradually until the fight's end time.</summary>
    public static void BeginFights(List<DungeonFleet> fleets)
    {
        foreach (var fleet in fleets)
        {
            // The end time comes from showInfo, so fleets that lack it are left alone.
            if (fleet.showInfo is { } show)
            {
                DFleetManager.Instance.FightAct(show.endTime, fleet);
            }
        }
    }

    private static void UpdateFleets(UpdateFleets group)
    {
        var fleets = DFleetManager.Instance;
        switch (group.type)
        {
            case MapUpdateType.FIGHT_RESULT:
                BeginFights(group.fleets);
                break;
            case MapUpdateType.FLEET_ADD:
                // Fleets, then garrisons, are given to the map data before the first AddDFleet
                // call.
                DungeonRDataManager.Instance.TakeFleets(group.fleets);
                DungeonRDataManager.Instance.TakeGarrisons(group.fleets);
                group.fleets.ForEach(fleet => fleets.AddDFleet(fleet, isPlayDFEnterPerform: true));
                break;
            case MapUpdateType.FLEET_REMOVE_ON_MOVE:
                // Transitions needs its own pass, so that no fleet of the group is gone before all
                // have had theirs.
                group.fleets.ForEach(fleet => fleets.Transitions(fleet.entityId));
                group.fleets.ForEach(fleet => fleets.RemoveDFleet(fleet.entityId));
                break;
            case MapUpdateType.FLEET_REMOVE_ON_LEAVE or MapUpdateType.FLEET_REMOVE_ON_EXIT:
                group.fleets.ForEach(fleet => fleets.RemoveDFleet(fleet.entityId));
                break;
            case MapUpdateType.FIGHT_SHOW_END:
                EndFights(group.fleets);
                break;
            case MapUpdateType.FLEET_TELEPORT:
                group.fleets.ForEach(fleets.BeginTeleprot);
                break;
            // Applies only when a galaxy is open; otherwise the guard is false and the fleets are
            // refreshed by the default branch.
            case MapUpdateType.FLEET_END_JUMPING when DungeonRDataManager.Instance.m_curGalaxyId > 0:
                break; // the fleet now flies between galaxies
            case MapUpdateType.FLEET_BUFF_CHANGED:
                group.fleets.ForEach(fleets.RefreshBuff);
                // Continues with Refresh, so a buff change updates the rest of the fleet as well.
                goto default;
            default:
                group.fleets.ForEach(fleet => Refresh(fleet, group.type));
                break;
        }
    }

    /// <summary>Updates a fleet. A destroyed boss explodes only after its health bar has reached zero.</summary>
    private static void Refresh(DungeonFleet fleet, MapUpdateType type)
    {
        DFleetManager.Instance.RefreshDungeonFleet(fleet, type);
        if (type == MapUpdateType.UPDATE_REPRISAL_BOSS && fleet.status == FleetStatus.DESTROY)
        {
            DFleetManager.Instance.AddWaitExplosionFleetId(fleet.entityId);
        }
    }

    /// <summary>
    /// There is no default branch: an unlisted type leaves the map data unchanged.
    /// </summary>
    private static void UpdateElement(UpdateMapElements change)
    {
        var data = DungeonRDataManager.Instance;
        var isGalaxy = data.m_curGalaxyId > 0; // dungeons have no fortresses
        switch (change.type)
        {
            case MapUpdateType.MAP_ADD_RESOURCE or MapUpdateType.MAP_REMOVE_RESOURCE:
                data.DungeonUpdateMapElements(
                    change.type == MapUpdateType.MAP_ADD_RESOURCE, change.entityId, change.resources);
                break;
            case MapUpdateType.MAP_ELEMENT_DEL:
                data.RemoveMapElement(change.entityId);
                break;
            // Without fortressData, or outside a galaxy, neither fortress case matches and nothing
            // happens.
            case MapUpdateType.FORTRESS_DURABILITY_UPDATE when isGalaxy && change.fortressData is { } fortress:
                data.DungeonUpdateMapElementDurability(change.entityId, fortress.fortressDurability);
                break;
            case MapUpdateType.FORTRESS_OCCUPY_LEGION_UPDATE when isGalaxy && change.fortressData is { } fortress:
                data.DungeonUpdateMapElementLegionLogo(
                    change.entityId, fortress.occupyLegionName, fortress.occupyLegionLogo);
                break;
        }
    }

    /// <summary>Ends fights. Destroyed fleets explode last, after all results were announced.</summary>
    private static void EndFights(List<DungeonFleet> fleets)
    {
        destroyed.Clear();
        announced.Clear();
        foreach (var fleet in fleets)
        {
            DFleetManager.Instance.FightEnd(fleet.entityId);
            if (fleet.status == FleetStatus.DESTROY)
            {
                // Only collected here, so that its explosion can wait for the last announcement.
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

    /// <summary>
    /// Announces the result once per fight. Fights against bosses and garrisons aren't announced, as those continue to fight
    /// others.
    /// </summary>
    private static void Announce(DungeonFleet fleet)
    {
        // Looks for the fleet's own id, which may have been added by its opponent. For a fight of
        // 3 against 5, fleet 3 adds 3 and 5, and fleet 5 returns here.
        if (fleet.showInfo is not { } show || announced.Contains(fleet.entityId))
        {
            return;
        }

        // Added even if the fight turns out not to be announced, so its other fleet is skipped as
        // well.
        announced.Add(show.fleetEngtityId1);
        announced.Add(show.fleetEngtityId2);
        if (IsOnItsOwn(show.fleetEngtityId1) && IsOnItsOwn(show.fleetEngtityId2))
        {
            MapEvents.FightDecided.Raise(show);
        }
    }

    /// <summary>
    /// An unknown fleet gives null, which doesn't match the pattern, so the result is false and the
    /// fight isn't announced.
    /// </summary>
    private static bool IsOnItsOwn(int fleetId) =>
        DFleetManager.Instance.GetDFleet(fleetId) is { IsReprisalBoss: false }
        && !DungeonRDataManager.Instance.IsFortressFleet(fleetId);
}
