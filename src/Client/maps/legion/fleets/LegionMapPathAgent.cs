using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Routes of the player's fleets. Each flying fleet shows its own route; the selected fleet shows a preview to the selected
/// galaxy.
/// </summary>
public sealed class LegionMapPathAgent : BaseAgent
{
    private readonly Dictionary<int, LegionMapPath> m_pathDict = [];
    private readonly List<LegionMapPath> m_pathList = [];
    private readonly Stack<LegionMapPath> m_pathPool = new();

    /// <summary>Route preview of the selected fleet.</summary>
    private LegionMapPath? m_pathPre;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(LegionMapPathAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Shows the routes of the player's fleets that are flying.</summary>
    public void InitPathData()
    {
        RecyclePathPre();
        foreach (var fleetId in m_pathDict.Keys.ToArray())
        {
            RemoveFleetMovePath(fleetId);
        }

        var playerFleets = new List<DungeonFleet>();
        Model.GetAllMyFleetList(playerFleets);
        foreach (var fleet in playerFleets)
        {
            if (fleet.bigMapMoveTask?.pathList is [.., var destinationId] && destinationId != fleet.stellarId)
            {
                UpdateFleetMovePath(fleet.entityId);
            }
        }
    }

    /// <summary>Replaces the route preview of a fleet by its real route. Call when the fleet has started a flight.</summary>
    public void UpdateFleetMovePath(int entityId)
    {
        if (Model.GetDungeonFleet(entityId)?.bigMapMoveTask is { } task)
        {
            if (!m_pathDict.TryGetValue(entityId, out var path))
            {
                m_pathDict[entityId] = path = CreatePathObj();
                m_pathList.Add(path);
            }

            path.SetData_Move(task);
        }

        RecyclePathPre(entityId);
    }

    public void RemoveFleetMovePath(int entityId)
    {
        if (m_pathDict.Remove(entityId, out var path))
        {
            m_pathList.Remove(path);
            path.Recycle();
            m_pathPool.Push(path);
        }

        RecyclePathPre(entityId);
    }

    /// <summary>Shows the route from the selected fleet to a galaxy if it can fly there. 0 hides the preview.</summary>
    public void SelectGalaxy(int galaxyId)
    {
        var selectedFleetId = CSharpCallLuaPort.Instance.GetSelectMeFleetEI();
        var canShowRoute = galaxyId > 0 && selectedFleetId > 0 && !m_pathDict.ContainsKey(selectedFleetId);
        if (canShowRoute && Model.GetDungeonFleet(selectedFleetId) is { stellarId: > 0 and var startGalaxyId })
        {
            FindPath(startGalaxyId, galaxyId);
        }
        else
        {
            RecyclePathPre();
        }
    }

    /// <summary>Shows the route between two galaxies as the preview of the selected fleet. Hides it if there is none.</summary>
    public void FindPath(int startGalaxyId, int endGalaxyId)
    {
        if (LegionMapAStarPath.FindPath(startGalaxyId, endGalaxyId) is { Count: > 0 } route)
        {
            m_pathPre ??= CreatePathObj();
            m_pathPre.SetData_Preview(CSharpCallLuaPort.Instance.GetSelectMeFleetEI(), route);
        }
        else
        {
            RecyclePathPre();
        }
    }

    /// <summary>Updates the preview. Call when another fleet may have been selected.</summary>
    public void CheckSelectPath() => SelectGalaxy(LegionEntranceManager.Instance.MapGalaxyAgent?.GetSelectGalaxyId() ?? 0);

    public override void Update()
    {
        foreach (var path in m_pathList)
        {
            path.Update();
        }
    }

    public override void Destroy()
    {
        m_pathDict.Clear();
        m_pathList.Clear();
        m_pathPool.Clear();
        DestroyRootGO();
        (m_pathPre, m_isInit) = (null, false);
    }

    private void RecyclePathPre(int fleetId = 0)
    {
        if (m_pathPre is { } path && (fleetId == 0 || path.m_fleetId == fleetId))
        {
            path.Recycle();
            m_pathPool.Push(path);
            m_pathPre = null;
        }
    }

    private LegionMapPath CreatePathObj()
    {
        if (m_pathPool.TryPop(out var pooledPath))
        {
            return pooledPath;
        }

        var root = DungeonResManager.Instance.GetResGOInstanceByRN(
            "Legion_E_Map_Path_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false);
        if (root is not null)
        {
            TransformUtil.SetParent(root.Transform, m_rootTran);
            TransformUtil.SetLayer(root.Transform, Define.LayerIntBattle);
        }

        return new LegionMapPath(root?.GetComponentInChildren<LineRenderer>()?.ScaleLineWidth());
    }
}
