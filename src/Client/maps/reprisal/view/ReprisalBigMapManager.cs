using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The Reprisal's big map while it is open. <see cref="ReprisalBigMapDataMgr"/> holds the data; each agent draws one layer.
/// Built when the server sends the map, and updated when it is sent again.
/// </summary>
public sealed class ReprisalBigMapManager : BigMapManager<ReprisalBigMapManager>
{
    private DungeoOptBaseAgent? touchInput;
    private ReprisalMapMiscAgent? mapMiscAgent;
    private RprisalMapLayerAgent? mapLayerAgent;

    /// <summary>Draws the galaxies. Null while the map is closed, like the other agents.</summary>
    public ReprisalMapGalaxyAgent? MapGalaxyAgent { get; private set; }

    public ReprisaMapLineAgent? MapLineAgent { get; private set; }

    /// <summary>Draws and moves the player's ship. Null while the map is closed.</summary>
    public ReprisalMapMoveAgent? MapMoveAgent { get; private set; }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        var root = CreateMapRoot();
        RegisterListener(true);
        Camera.Init<PlayerOptReprisalCS>(root);
        CreateAgents(root);
        m_isInit = true;
        UIManagerCS.Instance.Open(PanelIdEnum.ReprisalMapHud, isAsync: true);
    }

    public override void Update()
    {
        if (m_isInit)
        {
            Camera.Update();
            touchInput?.Update();
            MapLineAgent?.Update();
            MapMoveAgent?.Update();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        UIManagerCS.Instance.Close(PanelIdEnum.ReprisalMapHud);
        Model.OnExitMap();
        RegisterListener(false);
        DestroyMap(touchInput, MapGalaxyAgent, MapLineAgent, mapMiscAgent, mapLayerAgent, MapMoveAgent);
        MapMoveAgent = null;
        (touchInput, MapGalaxyAgent, MapLineAgent, mapMiscAgent, mapLayerAgent) = (null, null, null, null, null);
    }

    /// <summary>
    /// Handles a click on a galaxy. The scripts show its details if it is reachable; otherwise shows a message.
    /// </summary>
    public void OnClickGalaxy(int galaxyId)
    {
        if (Model.IsGalaxyUnlock(galaxyId))
        {
            CSharpCallLuaPort.Instance.OnSelectLegionEEntity(galaxyId, isGalaxy: true, isDoubleClick: false);
        }
        else
        {
            CSharpCallLuaPort.Instance.ShowFlutter(
                LanguageManager.Instance.GetText(TextIdDefine.Id_ReprisalBigMapManager_Text_0));
        }
    }

    /// <summary>World position of the galaxy in a cell; zero if the cell contains no visible galaxy.</summary>
    public Vector3 GetMapElementPosition(int row, int col) => MapGalaxyAgent?.GetMapGalaxyPosition(row, col) ?? default;

    private void CreateAgents(Transform root)
    {
        touchInput = new ReprisalOptAgent();
        touchInput.Init();
        (MapLineAgent, MapGalaxyAgent) = (new ReprisaMapLineAgent(), new ReprisalMapGalaxyAgent());
        (mapMiscAgent, mapLayerAgent) = (new ReprisalMapMiscAgent(), new RprisalMapLayerAgent());
        MapLineAgent.Init(root);
        MapGalaxyAgent.Init(root);
        mapMiscAgent.Init(root);
        mapLayerAgent.Init(root);
        MapMoveAgent = new ReprisalMapMoveAgent();
        MapMoveAgent.Init(root);
    }

    private void RegisterListener(bool isAdd)
    {
        MapEvents.ReprisalMapReceived.Listen(InitMap, isAdd);
        MapEvents.ReprisalGalaxyAdded.Listen(OnEventGalaxyCreated, isAdd);
        MapEvents.ReprisalNodeUpdated.Listen(OnEventNodeUpdate, isAdd);
        MapEvents.ReprisalLayerUnlocked.Listen(OnEventLayerBossClean, isAdd);
        MapEvents.ReprisalGalaxyOpened.Listen(OnEventGalaxyOpenPerformFinished, isAdd);
        MapEvents.ReprisalNodesUpdated.Listen(OnEventNodeUpdateFinished, isAdd);
        MapEvents.ReprisalBossUpdated.Listen(OnEventBossUpdate, isAdd);
    }

    private void InitMap()
    {
        if (Model.TryGetBornGalaxyLocationData(out var location))
        {
            Camera.SetFocusPos(location.m_position, isFollowMoveDFleet: false);
            MapMoveAgent?.InitShip(location);
        }

        mapLayerAgent?.InitFogData();
        MapGalaxyAgent?.InitGalaxyData();
        MapLineAgent?.InitLineData(MapGalaxyAgent);
    }

    private void OnEventGalaxyCreated(int galaxyId) => MapLineAgent?.OnGalaxyObjCreateFinish(galaxyId);

    private void OnEventNodeUpdate(int galaxyId)
    {
        MapGalaxyAgent?.UpdateGalaxyData(galaxyId);
        MapLineAgent?.UpdateData(galaxyId);
    }

    private void OnEventLayerBossClean(int layer)
    {
        MapGalaxyAgent?.OnLayerBossClean(layer);
        MapLineAgent?.InitLineData(MapGalaxyAgent);
        mapLayerAgent?.OnLayerUnlock(layer);
    }

    private void OnEventGalaxyOpenPerformFinished(int galaxyId) =>
        MapGalaxyAgent?.OnGalaxyOpenPerformFinished(galaxyId);

    /// <summary>Plays road animations if the player can see the map. Otherwise the scripts start them later.</summary>
    private void OnEventNodeUpdateFinished()
    {
        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalMap) && !UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalEntrance))
        {
            MapLineAgent?.PlayOpenPerform();
        }
    }

    private void OnEventBossUpdate(int galaxyId) => MapGalaxyAgent?.UpdateGalaxyData(galaxyId);
}
