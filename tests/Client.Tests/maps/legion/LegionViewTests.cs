using System.Numerics;
using FleetClient.Tests.Battles;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>The legions' big map with the game's own tables and templates: 4 areas of 4 galaxies, the first one home.</summary>
public sealed class LegionViewTests : IDisposable
{
    private const int Home = 1101, Neighbour = 1204;

    private readonly BattleRig rig = new();
    private readonly List<string> heard = [];
    private bool isLeft;

    public LegionViewTests()
    {
        MapRig.Run("""
            heard = {}
            function CSharpCallLuaPort:GetCurrSceneId() return 12 end
            function CSharpCallLuaPort:OnSelectLegionEEntity(id, isGalaxy, isDouble)
              table.insert(heard, string.format("%d %s %s", id, isGalaxy, isDouble))
            end
            function CSharpCallLuaPort:ShowModule(panel, words) shown = words[1] end
            function CSharpCallLuaPort:DungeonDragBenin() end
            function CSharpCallLuaPort:OnLegionEMapBlockUnlocking(isShowing) table.insert(heard, tostring(isShowing)) end
            """);
        new SceneObject("UIRoot").AddComponent<Canvas>();
        SceneFitManager.Instance.Init();
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        Model.Init();
        MapRig.AddCamera();
        Model.Enter();
        Model.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
        {
            bornStellarId = Home,
            openedAreaIds = { 1 },
            map = new GalaxyMap { stellars = { new Stellar { stellarId = Home, unlock = true } } },
        });
        MapEvents.LegionAreaShown.Listen(area => heard.Add($"area {area}"));
        View.Init();
        rig.Host.Engine.AddSystem(FramePhase.Update, Update);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, View.LateUpdate);
    }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    private HeadlessInput Input => rig.Host.Input;

    public void Dispose()
    {
        Leave();
        Model.Destroy();
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        SceneFitManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void AreasAndGalaxiesAppearOneAFrameWithHomeFirst()
    {
        rig.Host.RunFrames(19);
        Assert.True(Galaxies() < 16);
        rig.Host.RunFrames(10);
        Assert.Equal(16, Galaxies());
        Assert.Equal(["area 1", "area 2", "area 3", "area 4"], heard);

        // Roads lead out of the open area, but none between two closed ones.
        var roads = SceneObject.Find(nameof(LegionMapLineBaseAgent))!.Transform;
        Assert.Equal(7, roads.ChildCount);
    }

    [Fact]
    public void ATapChoosesAGalaxyAndADragEndsTheChoice()
    {
        rig.Host.RunFrames(30);
        Tap(Model.GetGalaxyLocationData(Home).m_position);
        Assert.Empty(MapRig.Heard());
        rig.Host.RunFrames(20);
        Assert.Equal(["1101 true false"], MapRig.Heard());
        Assert.Equal(Home, View.MapGalaxyAgent!.GetSelectGalaxyId());

        Input.Touch(0, 300f, 300f);
        rig.Host.RunFrames();
        Input.Touch(0, 340f, 300f);
        rig.Host.RunFrames();
        Input.Lift(0);
        rig.Host.RunFrames();
        Assert.Equal(["0 false false"], MapRig.Heard());
        Assert.Equal(0, View.MapGalaxyAgent.GetSelectGalaxyId());

        Tap(Model.GetGalaxyLocationData(Home).m_position);
        Tap(Model.GetGalaxyLocationData(Home).m_position);
        rig.Host.RunFrames(20);
        Assert.Equal(["1101 true true"], MapRig.Heard());
        Assert.Equal(0, View.MapGalaxyAgent.GetSelectGalaxyId());
    }

    /// <summary>The whole map is seen from where galaxies are no longer drawn.</summary>
    [Fact]
    public void FromFarAwayAreasAreChosen()
    {
        rig.Host.RunFrames(30);
        DungeonCameraMgr.Instance.ZoomCamera(440f);
        Assert.Equal(3, DungeonCameraMgr.Instance.GetZoomStep());
        rig.Host.RunFrames(10);
        Tap(Model.GetGalaxyLocationData(Neighbour).m_position);
        rig.Host.RunFrames(20);
        Assert.Equal(["2 false false"], MapRig.Heard());
        DungeonCameraMgr.Instance.ZoomCamera(-100f);
        Assert.Equal(2, DungeonCameraMgr.Instance.GetZoomStep());
    }

    [Fact]
    public void AreasThatOpenAreShownInTurn()
    {
        rig.Host.RunFrames(30);
        Open(2, 3);
        Assert.Equal(["true"], MapRig.Heard());
        Assert.False(View.MapBlockAgent!.IsBlockUnlock(2));
        rig.Host.RunFrames(75);
        Assert.True(View.MapBlockAgent.IsBlockUnlock(2));
        Assert.False(View.MapBlockAgent.IsBlockUnlock(3));
        rig.Host.RunFrames(240);
        Assert.True(View.MapBlockAgent.IsBlockUnlock(3));
        Assert.Equal(["false"], MapRig.Heard());

        // The roads there have drawn themselves by now.
        Assert.False(Model.IsGalaxyNeedOpenPerform(Neighbour));
    }

    /// <summary>Nothing is lost when an area opens before it can be seen, in one long frame, or just before the map closes.</summary>
    [Fact]
    public void AnAreaOpensWhateverGetsInTheWayOfItsShow()
    {
        Open(4);
        rig.Host.RunFrames(2);
        Assert.True(View.MapBlockAgent!.IsBlockUnlock(4));
        rig.Host.RunFrames(30);
        Open(3);
        rig.Host.RunFrames(50);
        rig.Host.RunFrames(1, 2.0);
        rig.Host.RunFrames();
        Assert.True(View.MapBlockAgent.IsBlockUnlock(3));
        MapRig.Heard();
        Open(2);
        Leave();
        Assert.Equal(["true", "false"], MapRig.Heard());
    }

    private void Leave()
    {
        if (!isLeft)
        {
            isLeft = true;
            View.Destroy();
            Model.Exit();
            Assert.Null(SceneObject.Find(nameof(LegionEntranceManager)));
        }
    }

    private static void Update()
    {
        View.Update();
        UpdateTickQueueHandler.Update();
    }

    private static int Galaxies()
    {
        List<int> found = [];
        View.MapGalaxyAgent!.GetAllMapGalaxyObjIds(found);
        return found.Count;
    }

    private static void Open(params int[] areas) => LegionRig.Update(
        MapUpdateType.BIGMAP_UNLOCK_STELLAR,
        [.. areas.SelectMany(Model.GetGalaxiesOf).Select(static id => new Stellar { stellarId = id, unlock = true })]);

    private void Tap(Vector3 place)
    {
        var point = IMapCamera.Current.WorldToViewportPoint(place) * new Vector3(App.ScreenWidth, App.ScreenHeight, 0f);
        Input.Touch(0, point.X, point.Y);
        rig.Host.RunFrames();
        Input.Lift(0);
        rig.Host.RunFrames();
    }
}
