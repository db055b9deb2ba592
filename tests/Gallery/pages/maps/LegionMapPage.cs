using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// The big map of a legion's war, without a server: drag it, turn the wheel, tap galaxies and areas, and open one area after
/// the other.
/// </summary>
internal sealed class LegionMapPage : StagePage
{
    private readonly List<int> areas = [];
    private SceneDefineId scene = SceneDefineId.LegionEntrance;
    private SceneObject? world;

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
        base.Close();
    }

    protected override void Open(SceneObject root, Canvas canvas)
    {
        root.Layer = Define.LayerIntDefault;
        world = root;
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        Model.Init();
        root.AddComponent<FrameHook>().Set(Update, View.LateUpdate);
        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new System.Numerics.Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        UiKit.Button(row, "Open the next area", OpenNext);
        UiKit.Button(row, "The other kind of war", () => Enter(scene == SceneDefineId.LegionEntrance
            ? SceneDefineId.LegionEntranceGVG : SceneDefineId.LegionEntrance));
        UiKit.Button(row, "Nearer", () => Zoom(-0.35f));
        UiKit.Button(row, "Farther", () => Zoom(0.35f));
        Enter(scene);
    }

    /// <param name="share">Of all that the wheel can do.</param>
    private static void Zoom(float share)
    {
        DungeonCameraMgr.Instance.ZoomCamera(DungeonCameraMgr.Instance.ZoomRange * share);
        DungeonCameraMgr.Instance.OverZoomCamera();
    }

    private static void Update()
    {
        Model.Update();
        View.Update();
        UpdateTickQueueHandler.Update();
    }

    private void Enter(SceneDefineId wanted)
    {
        Leave();
        scene = wanted;
        SceneObject.Instantiate(
            (SceneObject)ResManager.Instance.LoadAsset("Assets/Res/Prefab/Scene/MapCamera.prefab", typeof(SceneObject))!.asset!,
            world!.Transform);
        LuaManager.Instance.MyLuaEnv!.Run(
            System.Text.Encoding.UTF8.GetBytes($"function CSharpCallLuaPort:GetCurrSceneId() return {(int)wanted} end"), "page");
        Model.Enter();
        View.Init();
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

    private static void Leave()
    {
        View.Destroy();
        Model.Exit();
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
                        stellars = [.. Model.GetGalaxiesOf(next).Select(static id => new Stellar { stellarId = id, unlock = true })],
                    },
                },
            });
        }
    }
}
