using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The big map of a legion war while it is open. <see cref="LegionEntranceDataMgr"/> holds the data; each agent draws one
/// layer.
/// </summary>
public sealed partial class LegionEntranceManager : BigMapManager<LegionEntranceManager>
{
    private DungeoOptBaseAgent? m_dungeonOperAgent;

    /// <summary>Draws the galaxies. Null while no map is open, like the other agents.</summary>
    public LegionMapGalaxyBaseAgent? MapGalaxyAgent { get; private set; }

    public LegionMapLineBaseAgent? MapLineAgent { get; private set; }

    public LegionMapBlockBaseAgent? MapBlockAgent { get; private set; }

    public LegionMapMoveBaseAgent? MapMoveAgent { get; private set; }

    public LegionMapMiscBaseAgent? MapMiscAgent { get; private set; }

    public LegionMapPathAgent? MapPathAgent { get; private set; }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>Opens the map that was selected by <see cref="LegionEntranceDataMgr.Enter"/>.</summary>
    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        LegionEntranceUtil.InitLegionMapData(Model.DungeonType); // must be first, as it sets the measures for all positions
        if (Model.DungeonType == EDungeonType.None)
        {
            return;
        }

        var root = CreateMapRoot();
        RegisterListener(true);
        m_dungeonOperAgent = new LegionEntranceOptAgent();
        m_dungeonOperAgent.Init();
        CreateAgents(root);
        Camera.ReInitMaxRadius();
        UpdateCameraZoom();
        InitMap();
        m_isInit = true;
    }

    public override void Update()
    {
        if (m_isInit)
        {
            Camera.Update();
            m_dungeonOperAgent?.Update();
            MapLineAgent?.Update();
            MapMiscAgent?.Update();
            MapMoveAgent?.Update();
            MapPathAgent?.Update();
            MapBlockAgent?.Update();
            ProcessPendingTap();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        RegisterListener(false);
        DestroyMap(m_dungeonOperAgent, MapGalaxyAgent, MapLineAgent, MapBlockAgent, MapMiscAgent, MapMoveAgent, MapPathAgent);
        (m_dungeonOperAgent, MapGalaxyAgent, MapLineAgent, MapBlockAgent) = (null, null, null, null);
        (MapMiscAgent, MapMoveAgent, MapPathAgent, tappedFleetId) = (null, null, null, null);
    }

    /// <summary>World position of the galaxy in a cell; zero if the cell contains none.</summary>
    public Vector3 GetMapElementPosition(int row, int col) => MapGalaxyAgent?.GetMapGalaxyPosition(row, col) ?? default;

    private void CreateAgents(Transform root)
    {
        var isGvg = Model.DungeonType == EDungeonType.LegionGvg;
        if (isGvg)
        {
            Camera.Init<PlayerOptLECS_GVG>(root);
        }
        else
        {
            Camera.Init<PlayerOptLECS_GVE>(root);
        }

        MapBlockAgent = isGvg ? new LegionGvgMapBlockAgent() : new LegionGveMapBlockAgent();
        MapLineAgent = new LegionMapLineBaseAgent(isNeedAnyGalaxyUnlock: !isGvg);
        MapGalaxyAgent = isGvg ? new LegionGvgMapGalaxyAgent() : new LegionGveMapGalaxyAgent();
        MapBlockAgent.Init(root);
        MapLineAgent.Init(root);
        MapGalaxyAgent.Init(root);
        MapLineAgent.InitLineData(MapGalaxyAgent);
        (MapMoveAgent, MapMiscAgent, MapPathAgent) = (new(), new(), new());
        MapMoveAgent.Init(root);
        MapMiscAgent.Init(root);
        MapPathAgent.Init(root);
    }

    /// <summary>Shows the map that the server has sent, starting with the home area.</summary>
    private void InitMap()
    {
        if (Model.GetBornGalaxyId() is not (> 0 and var homeGalaxyId))
        {
            Camera.InitFocusPoint(default);
            return;
        }

        var focusGalaxyId = Model.GetLastEnterGalaxyId() is >= 1 and var lastGalaxyId ? lastGalaxyId : homeGalaxyId;
        Camera.InitFocusPoint(MapGalaxyAgent?.GetMapGalaxyPosition(focusGalaxyId) ?? default);
        MapBlockAgent?.InitBlockData(Model.GetAreaIdByGalaxyId(homeGalaxyId), Model.GetOpenBlockIDs());
        MapGalaxyAgent?.InitAllGalaxyData();
        MapLineAgent?.InitAllLineData();
        MapLineAgent?.PlayOpenPerform();
        MapMiscAgent?.InitMiscData();
        MapMoveAgent?.InitMoveData();
        MapPathAgent?.InitPathData();
    }
}
