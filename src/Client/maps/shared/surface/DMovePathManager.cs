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
    private readonly Dictionary<int, DMovePath> m_dMovePathDic = [];

    /// <summary>Galaxy that the map belongs to; 0 in a dungeon.</summary>
    private int m_curSettlarId;

    public void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(nameof(DMovePathManager), parentTran);
        m_curSettlarId = DungeonRDataManager.Instance.m_curGalaxyId;
        if (m_curSettlarId >= 1)
        {
            List<DungeonFleet> fleets = [];
            IMapTravellers.Current.GetAllMyFleetList(fleets);
            fleets.Where(static fleet => fleet.status is FleetStatus.JUMPING or FleetStatus.BIG_MAP_MOVE).ToList()
                .ForEach(RefreshIfBoundForHere);
        }

        MapEvents.LegionMoveAdded.Listen(OnEventAddMoveTask);
        MapEvents.LegionFleetJumps.Listen(OnEventAddMoveTask);
        m_isInit = true;
    }

    public override void Update()
    {
        foreach (var path in m_dMovePaths)
        {
            path.Update();
        }
    }

    public void Refresh(DFleet dFleet)
    {
        if (dFleet.m_dungeonFleet is { } record)
        {
            Refresh(record);
        }
    }

    public void Refresh(DungeonFleet dFleet)
    {
        if (m_rootTran is not { } root)
        {
            return;
        }

        if (!m_dMovePathDic.TryGetValue(dFleet.entityId, out var path))
        {
            path = new DMovePath(dFleet, root);
            m_dMovePaths.Add(path);
            m_dMovePathDic.Add(dFleet.entityId, path);
        }

        path.Refresh();
    }

    public void Remove(int dFleetEI)
    {
        if (m_dMovePathDic.Remove(dFleetEI, out var path))
        {
            m_dMovePaths.Remove(path);
            path.Destroy();
        }
    }

    public void ShowOrHide(bool isShow) => m_rootGo?.Active = isShow;

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        MapEvents.LegionMoveAdded.Listen(OnEventAddMoveTask, isAdd: false);
        MapEvents.LegionFleetJumps.Listen(OnEventAddMoveTask, isAdd: false);
        m_dMovePaths.ForEach(static path => path.Destroy());
        m_dMovePaths.Clear();
        m_dMovePathDic.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    private void OnEventAddMoveTask(int fleetEI)
    {
        if (IMapTravellers.Current.GetDungeonFleet(fleetEI) is { } fleet)
        {
            RefreshIfBoundForHere(fleet);
        }
    }

    private void RefreshIfBoundForHere(DungeonFleet fleet)
    {
        if (DMovePath.LeadsTo(fleet.bigMapMoveTask, m_curSettlarId))
        {
            Refresh(fleet);
        }
    }
}
