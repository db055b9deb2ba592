/*
 * Keeps one path for each fleet that has been refreshed, created on the first Refresh and kept
 * until Remove or Destroy. On a galaxy's map, Init adds fleets already under way to it, and two
 * events add those that set out later. Update moves the lines with their fleets, while Refresh
 * must be called when a fleet's status or task changes.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Shows the routes of the player's fleets. On a galaxy's map this includes fleets that are still flying there from another
/// galaxy.
/// </summary>
public sealed class DMovePathManager : BaseManager<DMovePathManager>
{
    private readonly List<DMovePath> m_dMovePaths = [];
    /// <summary>
    /// The same paths as in the list, by the fleet's entity id. Both collections must change
    /// together.
    /// </summary>
    private readonly Dictionary<int, DMovePath> m_dMovePathDic = [];

    /// <summary>Galaxy that the map belongs to; 0 in a dungeon.</summary>
    private int m_curSettlarId;

    public void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        // The root must exist before the fleets below are handled, because Refresh does nothing
        // without it.
        CreateRootGO(nameof(DMovePathManager), parentTran);
        m_curSettlarId = DungeonRDataManager.Instance.m_curGalaxyId;
        if (m_curSettlarId >= 1)
        {
            // Fleets that set out before this point raise no further start event, so they are
            // collected once here.
            List<DungeonFleet> fleets = [];
            IBigMapFleets.Current.GetAllMyFleetList(fleets);
            fleets.Where(static fleet => fleet.status is FleetStatus.JUMPING or FleetStatus.BIG_MAP_MOVE).ToList()
                .ForEach(RefreshIfDestination);
        }

        MapEvents.LegionMoveTaskAdded.Listen(OnEventAddMoveTask);
        MapEvents.LegionFleetJumpStarted.Listen(OnEventAddMoveTask);
        m_isInit = true;
    }

    public override void Update()
    {
        foreach (var path in m_dMovePaths)
        {
            path.Update();
        }
    }

    public void Refresh(DFleet fleet)
    {
        if (fleet.m_dungeonFleet is { } fleetData)
        {
            Refresh(fleetData);
        }
    }

    public void Refresh(DungeonFleet fleet)
    {
        if (m_rootTran is not { } root)
        {
            return;
        }

        if (!m_dMovePathDic.TryGetValue(fleet.entityId, out var path))
        {
            path = new DMovePath(fleet, root);
            m_dMovePaths.Add(path);
            m_dMovePathDic.Add(fleet.entityId, path);
        }

        // Runs for existing paths too, so that they pick up a new move task.
        path.Refresh();
    }

    public void Remove(int fleetId)
    {
        if (m_dMovePathDic.Remove(fleetId, out var path))
        {
            m_dMovePaths.Remove(path);
            // Destroying the path also ends its subscription to fleet status changes, which would
            // otherwise keep it alive and reacting.
            path.Destroy();
        }
    }

    public void ShowOrHide(bool isVisible) => m_rootGo?.Active = isVisible;

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        MapEvents.LegionMoveTaskAdded.Listen(OnEventAddMoveTask, isAdd: false);
        MapEvents.LegionFleetJumpStarted.Listen(OnEventAddMoveTask, isAdd: false);
        m_dMovePaths.ForEach(static path => path.Destroy());
        m_dMovePaths.Clear();
        m_dMovePathDic.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    private void OnEventAddMoveTask(int fleetId)
    {
        if (IBigMapFleets.Current.GetDungeonFleet(fleetId) is { } fleet)
        {
            RefreshIfDestination(fleet);
        }
    }

    private void RefreshIfDestination(DungeonFleet fleet)
    {
        // Only the last galaxy of a route counts: with a path of 3, 7, 9, the fleet is shown on
        // the map of 9 but not on that of 7.
        if (DMovePath.EndsInGalaxy(fleet.bigMapMoveTask, m_curSettlarId))
        {
            Refresh(fleet);
        }
    }
}
