using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Big map of a legion war without a server. Drag and zoom it, tap galaxies and areas, and open the areas one by one.
/// </summary>
internal sealed class LegionMapPage : StagePage
{
    private readonly List<int> areas = [];
    private SceneDefineId scene = SceneDefineId.LegionEntrance;
    private SceneObject? world;
    private int fleets;

    public override string Title => "Maps: a legion's war";

    public override int Order => 21;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public override void Close()
    {
        Leave();
        Model.Destroy();
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        PanelShell.StopManagers();
        SceneFitManager.Instance.Destroy();
        base.Close();
    }

    protected override void Open(SceneObject root, Canvas canvas)
    {
        root.Layer = Define.LayerIntDefault;
        world = root;
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        Model.Init();
        Run("setmetatable(CSharpCallLuaPort, { __index = function() return function() return 0 end end })");
        PanelShell.StartManagers(root.Transform);
        SceneFitManager.Instance.Init();
        root.AddComponent<FrameHook>().Set(Update, LateUpdate);
        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new System.Numerics.Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        UiKit.Button(row, "Open next area", OpenNext);
        UiKit.Button(row, "Switch type of war", () => Enter(scene == SceneDefineId.LegionEntrance
            ? SceneDefineId.LegionEntranceGVG : SceneDefineId.LegionEntrance));
        UiKit.Button(row, "Send fleet", SendFleet);
        UiKit.Button(row, "Zoom in", () => Zoom(-0.35f));
        UiKit.Button(row, "Zoom out", () => Zoom(0.35f));
        Enter(scene);
    }

    /// <param name="share">Fraction of the whole zoom range.</param>
    private static void Zoom(float share)
    {
        DungeonCameraMgr.Instance.ZoomCamera(DungeonCameraMgr.Instance.ZoomRange * share);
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

    private void Enter(SceneDefineId wanted)
    {
        Leave();
        scene = wanted;
        SceneObject.Instantiate(
            (SceneObject)ResManager.Instance.LoadAsset("Assets/Res/Prefab/Scene/MapCamera.prefab", typeof(SceneObject))!.asset!,
            world!.Transform);
        Run($"function CSharpCallLuaPort:GetCurrSceneId() return {(int)wanted} end");
        Model.Enter();
        View.Init();
        UIManagerCS.Instance.Open(PanelIdEnum.LegionEntraceHud, isAsync: false);
        areas.Clear();
        var known = new List<LegionMapBlockData>();
        View.MapBlockAgent!.GetAllMapBlockDataList(known);
        areas.AddRange(known.Select(static area => area.m_areaId));
        var home = View.MapBlockAgent.GetBlockMainGalaxyID(areas[0]);
        if (wanted == SceneDefineId.LegionEntrance)
        {
            Model.S2CLDGetBigMapInfo(
                new S2CLDGetBigMapInfo { bornStellarId = home, openedAreaIds = { areas[0] }, map = new GalaxyMap() });
        }
        else
        {
            Model.S2CLegionGvgEnter(new S2CLegionGvgEnter { bornStellarId = home, birthGateId = { 1 }, map = new GalaxyMap() });
            OpenNext();
        }
    }

    /// <summary>Runs Lua code that replaces the map scripts, which are not loaded here.</summary>
    private static void Run(string script) =>
        LuaManager.Instance.MyLuaEnv!.Run(System.Text.Encoding.UTF8.GetBytes(script), "page");

    private static void Leave()
    {
        UIManagerCS.Instance.Close(PanelIdEnum.LegionEntraceHud);
        View.Destroy();
        Model.Exit();
    }

    /// <summary>Sends a fleet from the first galaxy to the most distant one.</summary>
    private void SendFleet()
    {
        var known = new List<LegionMapGalaxyDataBase>();
        View.MapGalaxyAgent!.GetAllMapGalaxyData(known);
        var home = Model.GetBornGalaxyId();
        if (known.Select(galaxy => Model.GetFindPathList(home, galaxy.m_galaxyId)).MaxBy(static way => way.Count)
            is { Count: > 0 } way)
        {
            var id = ++fleets;
            var fleet = new DungeonFleet
            {
                entityId = id, roleId = id % 2 == 0 ? 0 : BattleStage.RoleId, stellarId = home, status = FleetStatus.BIG_MAP_MOVE,
                bigMapMoveTask = new BigMapMoveTask
                {
                    fleetEntityId = id, pathList = [.. way], endTime = (int)Model.CalcFindPathCostTimes(way),
                },
            };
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

    private void OpenNext()
    {
        if (areas.Find(static area => !Model.IsBlockUnlock(area)) is > 0 and var next)
        {
            Model.S2CLDBigMapUpdate(new S2CLDBigMapUpdate
            {
                stellars =
                {
                    new UpdateStellers
                    {
                        type = MapUpdateType.BIGMAP_UNLOCK_STELLAR,
                        stellars =
                        [
                            .. Model.GetGalaxiesOf(next).Select(static id => new Stellar { stellarId = id, unlock = true }),
                        ],
                    },
                },
            });
        }
    }
}
