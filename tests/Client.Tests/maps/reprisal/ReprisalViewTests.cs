using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>
/// The Reprisal's big map with the game's own tables and templates. The player has cleared three galaxies and is next to the
/// first guardian.
/// </summary>
public sealed class ReprisalViewTests : IDisposable
{
    private const int First = 14001, Guardian = 14004, Beyond = 14101, End = 14204;

    private readonly BigMapRig rig = new("""
        function CSharpCallLuaPort:OnSelectLegionEEntity(id) table.insert(heard, "choose " .. id) end
        """);
    private readonly List<int> opened = [];

    public ReprisalViewTests()
    {
        Model.Init();
        View.Init();
        MapEvents.ReprisalGalaxyOpened.Listen(opened.Add);
        rig.Host.Engine.AddSystem(FramePhase.Update, View.Update);
        rig.Host.Engine.AddSystem(FramePhase.Update, UpdateTickQueueHandler.Update);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, View.LateUpdate);
    }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    private static ReprisalBigMapManager View => ReprisalBigMapManager.Instance;

    public void Dispose()
    {
        View.Destroy();
        Model.Destroy();
        rig.Dispose();
    }

    /// <summary>Four galaxies each of the first and the last layer are visible. Two roads lead on from the guardian.</summary>
    [Fact]
    public void RepeatedMapMessageAddsNoDuplicates()
    {
        Enter();
        rig.Host.RunFrames(40);
        Assert.Equal([8, 11, 3], Counts());
        Enter();
        rig.Host.RunFrames(40);
        Assert.Equal([8, 11, 3], Counts());

        // Icons are tilted towards the near side of the map's middle.
        var icons = View.MapGalaxyAgent!.GetMapGalaxyData(End)!.m_position;
        var lean = Vector3.Normalize(new Vector3(-icons.X, 0f, -3500f - icons.Z));
        var icon = SceneObject.Find(nameof(ReprisalMapGalaxyAgent))!.GetComponentsInChildren<SpriteRenderer>()
            .First(one => one.Name == "Icon1" && one.Transform.Parent!.Position == icons);
        Assert.Equal(1f, Vector3.Dot(lean, Vector3.Normalize(icon.Transform.LocalPosition)), 0.001f);
    }

    /// <summary>Scripts start the animation, because a guardian is beaten while the big map is closed.</summary>
    [Fact]
    public void RoadsBeyondABeatenGuardianAreAnimatedOnce()
    {
        View.MapLineAgent!.PlayOpenPerform();
        Enter();
        rig.Host.RunFrames(40);
        Model.S2CUpdateBossData(new S2CUpdateBossData { passBossNodes = { Guardian } });
        rig.Host.RunFrames(40);
        Assert.Equal([13, 15, 3], Counts());
        Assert.Equal("IconReprisal_Normal_Lock", Look(Beyond));

        View.MapLineAgent.PlayOpenPerform();
        rig.Host.RunFrames(14, 0.1);
        Assert.Empty(opened);
        rig.Host.RunFrames(2, 0.1);
        Assert.Equal([14102, Beyond], opened);
        Assert.Equal("IconReprisal_Normal", Look(Beyond));
        Assert.Equal("IconReprisal_Boss_Clean", Look(Guardian));

        View.MapLineAgent.PlayOpenPerform();
        rig.Host.RunFrames(20, 0.1);
        Assert.Equal(2, opened.Count);
    }

    [Fact]
    public void TapSelectsReachableGalaxies()
    {
        Enter();
        rig.Host.RunFrames(60);
        MapRig.Heard();
        Tap(Guardian);
        Assert.Equal([$"choose {Guardian}"], MapRig.Heard());
        View.OnClickGalaxy(Beyond);
        Assert.Empty(MapRig.Heard());
    }

    private static void Enter() => Model.S2CEnterBigMap(new S2CEnterBigMap
    {
        lastGalaxyId = First,
        nodes =
        [
            .. Enumerable.Range(First, 3).Select(static id => new ReprisalNodeInfo { id = id, pass = true }),
            new ReprisalNodeInfo { id = Guardian },
        ],
    });

    /// <summary>Numbers of galaxies, roads and fog layers.</summary>
    private static int[] Counts() =>
    [
        .. ((string[])[nameof(ReprisalMapGalaxyAgent), nameof(ReprisaMapLineAgent), nameof(RprisalMapLayerAgent)])
            .Select(static name => SceneObject.Find(name)!.GetComponentsInChildren<Transform>()
                .Count(one => one.Parent?.Name == name)),
    ];

    private static string Look(int galaxy)
    {
        var place = View.MapGalaxyAgent!.GetMapGalaxyPosition(galaxy);
        return SceneObject.Find(nameof(ReprisalMapGalaxyAgent))!.GetComponentsInChildren<SpriteRenderer>()
            .First(one => one.Name == "Icon0" && one.Transform.Parent!.Position == place).Sprite!.Name;
    }

    private void Tap(int galaxy)
    {
        var point = IMapCamera.Current.WorldToViewportPoint(View.MapGalaxyAgent!.GetMapGalaxyPosition(galaxy))
            * new Vector3(App.ScreenWidth, App.ScreenHeight, 0f);
        rig.Host.Input.Touch(0, point.X, point.Y);
        rig.Host.RunFrames();
        rig.Host.Input.Lift(0);
        rig.Host.RunFrames();
    }
}
