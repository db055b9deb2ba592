/*
 * Drives the legion war map with hand-made server messages, so that the data manager and the view
 * run as they would in a war. Open starts the managers, hooks the frame updates to the scene root,
 * adds the buttons and calls OpenMap, which closes the current map and enters the chosen one. The
 * buttons for areas and fleets then build further messages from what the model and view report.
 * Close ends the map first and takes the managers down after it.
 */
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Big map of a legion war without a server. Drag and zoom it, tap galaxies and areas, and open the areas one by one.
/// </summary>
internal sealed class LegionMapPage : BattleStagePage
{
    /// <summary>
    /// Area ids in the order in which the view lists them, refilled by OpenMap. The first one is
    /// the home area, and OpenNextArea searches in this order.
    /// </summary>
    private readonly List<int> areas = [];
    private SceneDefineId sceneId = SceneDefineId.LegionEntrance;
    private SceneObject? sceneRoot;
    /// <summary>
    /// Number of fleets sent so far and the id of the latest one. Switching maps does not reset it,
    /// so ids keep rising while the page lives.
    /// </summary>
    private int fleetCount;

    public override string Title => "Maps: a legion's war";

    public override int Order => 21;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public override void Close()
    {
        // CloseMap uses the panel manager, the view and the model, so it has to run before they
        // are destroyed or stopped.
        CloseMap();
        Model.Destroy();
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        PanelHost.StopManagers();
        SceneFitManager.Instance.Destroy();
        base.Close();
    }

    protected override void Open(SceneObject root, Canvas canvas)
    {
        root.Layer = Define.LayerIntDefault;
        sceneRoot = root;
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        Model.Init();
        // Lua asks __index only for missing keys. A port function that nobody defined therefore
        // returns 0 instead of failing, while GetCurrSceneId, which OpenMap defines later, is
        // found directly.
        RunLua("setmetatable(CSharpCallLuaPort, { __index = function() return function() return 0 end end })");
        PanelHost.StartManagers(root.Transform);
        SceneFitManager.Instance.Init();
        // Both updates look up the singletons on every call, so the hook is set once and stays
        // valid when OpenMap switches maps.
        root.AddComponent<FrameHook>().Set(Update, LateUpdate);
        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new System.Numerics.Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        UiKit.Button(row, "Open next area", OpenNextArea);
        UiKit.Button(row, "Switch type of war", () => OpenMap(sceneId == SceneDefineId.LegionEntrance
            ? SceneDefineId.LegionEntranceGVG : SceneDefineId.LegionEntrance));
        UiKit.Button(row, "Send fleet", SendFleet);
        UiKit.Button(row, "Zoom in", () => Zoom(-0.35f));
        UiKit.Button(row, "Zoom out", () => Zoom(0.35f));
        OpenMap(sceneId);
    }

    /// <param name="fraction">Fraction of the whole zoom range.</param>
    private static void Zoom(float fraction)
    {
        // The sign gives the direction and the range gives the scale: with a range of 200, the
        // button for zooming in passes -70.
        DungeonCameraMgr.Instance.ZoomCamera(DungeonCameraMgr.Instance.ZoomRange * fraction);
        DungeonCameraMgr.Instance.OverZoomCamera();
    }

    private static void Update()
    {
        Model.Update();
        View.Update();
        UIManagerBase.Instance.Update();
        UIManagerCS.Instance.Update();
        UpdateTickQueueHandler.Update();
    }

    private static void LateUpdate()
    {
        View.LateUpdate();
        UIManagerCS.Instance.LateUpdate();
    }

    private void OpenMap(SceneDefineId newScene)
    {
        // This also runs for the first map, when nothing is open yet, so every call in CloseMap
        // has to accept that state.
        CloseMap();
        sceneId = newScene;
        SceneObject.Instantiate(
            (SceneObject)ResManager.Instance.LoadAsset("Assets/Res/Prefab/Scene/MapCamera.prefab", typeof(SceneObject))!.asset!,
            sceneRoot!.Transform);
        // Defined anew for each map and before the model and view start, so that whatever asks the
        // port during their start gets the new scene's id.
        RunLua($"function CSharpCallLuaPort:GetCurrSceneId() return {(int)newScene} end");
        Model.Enter();
        View.Init();
        UIManagerCS.Instance.Open(PanelIdEnum.LegionEntraceHud, isAsync: false);
        // The block agent is read only after View.Init. The list must hold at least one area,
        // because areas[0] below would throw on an empty one.
        areas.Clear();
        var blocks = new List<LegionMapBlockData>();
        View.MapBlockAgent!.GetAllMapBlockDataList(blocks);
        areas.AddRange(blocks.Select(static area => area.m_areaId));
        var homeGalaxy = View.MapBlockAgent.GetBlockMainGalaxyID(areas[0]);
        // The two types of war are entered through different messages. The first one names the
        // opened area itself; the other carries no areas, so OpenNextArea follows to unlock one.
        if (newScene == SceneDefineId.LegionEntrance)
        {
            Model.S2CLDGetBigMapInfo(
                new S2CLDGetBigMapInfo { bornStellarId = homeGalaxy, openedAreaIds = { areas[0] }, map = new GalaxyMap() });
        }
        else
        {
            Model.S2CLegionGvgEnter(
                new S2CLegionGvgEnter { bornStellarId = homeGalaxy, birthGateId = { 1 }, map = new GalaxyMap() });
            OpenNextArea();
        }
    }

    /// <summary>Runs Lua code that replaces the map scripts, which are not loaded here.</summary>
    private static void RunLua(string script) =>
        LuaManager.Instance.MyLuaEnv!.Run(System.Text.Encoding.UTF8.GetBytes(script), "page");

    private static void CloseMap()
    {
        UIManagerCS.Instance.Close(PanelIdEnum.LegionEntraceHud);
        View.Destroy();
        Model.Exit();
    }

    /// <summary>Sends a fleet from the first galaxy to the most distant one.</summary>
    private void SendFleet()
    {
        var galaxies = new List<LegionMapGalaxyDataBase>();
        View.MapGalaxyAgent!.GetAllMapGalaxyData(galaxies);
        var homeGalaxy = Model.GetBornGalaxyId();
        // Distance is the number of entries in the path, not the travel time: of paths with 3, 7
        // and 5 entries, the one with 7 wins. The pattern rejects a null or empty result, and then
        // no fleet is sent.
        if (galaxies.Select(galaxy => Model.GetFindPathList(homeGalaxy, galaxy.m_galaxyId)).MaxBy(static path => path.Count)
            is { Count: > 0 } path)
        {
            var fleetId = ++fleetCount;
            // Owners alternate with the id: fleet 1 belongs to BattleStage.RoleId, fleet 2 to role
            // 0, fleet 3 to BattleStage.RoleId again.
            var fleet = new DungeonFleet
            {
                entityId = fleetId, roleId = fleetId % 2 == 0 ? 0 : BattleStage.RoleId, stellarId = homeGalaxy, status =
                    FleetStatus.BIG_MAP_MOVE,
                bigMapMoveTask = new BigMapMoveTask
                {
                    fleetEntityId = fleetId, pathList = [.. path], endTime = (int)Model.CalcFindPathCostTimes(path),
                },
            };
            // One message carries the same fleet object twice, first as starting its jump and then
            // with its move task.
            Model.S2CLDBigMapUpdate(new S2CLDBigMapUpdate
            {
                fleets =
                {
                    new UpdateFleets { type = MapUpdateType.FLEET_BEGIN_JUMPING, fleets = { fleet } },
                    new UpdateFleets { type = MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleets = { fleet } },
                },
            });
        }
    }

    private void OpenNextArea()
    {
        // Find returns 0 when no area is locked, so the test for a positive id ends the sequence;
        // it relies on real ids being above 0. With areas 1, 2 and 3 and only 1 unlocked, area 2
        // is next.
        if (areas.Find(static area => !Model.IsBlockUnlock(area)) is > 0 and var nextArea)
        {
            Model.S2CLDBigMapUpdate(new S2CLDBigMapUpdate
            {
                stellars =
                {
                    new UpdateStellers
                    {
                        // The area is opened by unlocking each of its galaxies. Progress is kept
                        // in the model alone, so the next press moves on once IsBlockUnlock
                        // reports this area as unlocked.
                        type = MapUpdateType.BIGMAP_UNLOCK_STELLAR,
                        stellars =
                        [
                            .. Model.GetGalaxiesOf(nextArea).Select(static id => new Stellar { stellarId = id, unlock = true }),
                        ],
                    },
                },
            });
        }
    }
}
