/*
 * Feeds map and boss messages directly into ReprisalBigMapDataMgr and checks what
 * ReprisalBigMapManager builds from them in the scene: galaxies, roads, fog layers and icons. The
 * model starts before the view, and the view's updates are registered with the engine, so changes
 * become visible only after RunFrames. Galaxies are found in the scene by their position. Calls to
 * the script port are recorded by the Lua function given to the rig and read with
 * MapRig.TakeCalls.
 */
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
    private const int First = 14001, Guardian = 14004, BeyondGuardian = 14101, End = 14204;

    private readonly BigMapRig rig = new("""
        function CSharpCallLuaPort:OnSelectLegionEEntity(id) table.insert(heard, "choose " .. id) end
        """);
    /// <summary>
    /// Ids in the order in which their opening was announced, so repeated announcements would show
    /// up as extra entries.
    /// </summary>
    private readonly List<int> openedGalaxies = [];

    public ReprisalViewTests()
    {
        Model.Init();
        View.Init();
        MapEvents.ReprisalGalaxyOpened.Listen(openedGalaxies.Add);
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
        // The same message again must reuse or replace the objects. Appending them would raise the
        // counts above 8, 11 and 3.
        Assert.Equal([8, 11, 3], Counts());

        // Icons are tilted towards the near side of the map's middle.
        var iconPosition = View.MapGalaxyAgent!.GetMapGalaxyData(End)!.m_position;
        // Direction on the ground from the icon to the point (0, 0, -3500). The dot product below
        // is 1 only if the icon's offset from its parent has this direction, whatever its length.
        var expectedDirection = Vector3.Normalize(new Vector3(-iconPosition.X, 0f, -3500f - iconPosition.Z));
        var icon = SceneObject.Find(nameof(ReprisalMapGalaxyAgent))!.GetComponentsInChildren<SpriteRenderer>()
            .First(sprite => sprite.Name == "Icon1" && sprite.Transform.Parent!.Position == iconPosition);
        Assert.Equal(1f, Vector3.Dot(expectedDirection, Vector3.Normalize(icon.Transform.LocalPosition)), 0.001f);
    }

    /// <summary>Scripts start the animation, because a guardian is beaten while the big map is closed.</summary>
    [Fact]
    public void RoadsBeyondABeatenGuardianAreAnimatedOnce()
    {
        // There is no map data yet, so this call must do nothing and must not use up the later
        // animation.
        View.MapLineAgent!.PlayOpenPerform();
        Enter();
        rig.Host.RunFrames(40);
        Model.S2CUpdateBossData(new S2CUpdateBossData { passBossNodes = { Guardian } });
        rig.Host.RunFrames(40);
        // The beaten guardian adds five galaxies and four roads to the 8 and 11 from before. The
        // number of fog layers stays the same.
        Assert.Equal([13, 15, 3], Counts());
        // The galaxy is already visible but keeps its locked icon until the animation has reached
        // it.
        Assert.Equal("IconReprisal_Normal_Lock", GetIconName(BeyondGuardian));

        View.MapLineAgent.PlayOpenPerform();
        // 1.4 s pass without an opening, and both galaxies must be open 0.2 s later. The animation
        // therefore ends between 1.4 s and 1.6 s.
        rig.Host.RunFrames(14, 0.1);
        Assert.Empty(openedGalaxies);
        rig.Host.RunFrames(2, 0.1);
        Assert.Equal([14102, BeyondGuardian], openedGalaxies);
        Assert.Equal("IconReprisal_Normal", GetIconName(BeyondGuardian));
        Assert.Equal("IconReprisal_Boss_Clean", GetIconName(Guardian));

        // The roads have been animated, so another 2 s must not announce any galaxy again.
        View.MapLineAgent.PlayOpenPerform();
        rig.Host.RunFrames(20, 0.1);
        Assert.Equal(2, openedGalaxies.Count);
    }

    [Fact]
    public void TapSelectsReachableGalaxies()
    {
        Enter();
        rig.Host.RunFrames(60);
        // Discards the calls made while the map was loading, so that only those caused by the tap
        // are compared.
        MapRig.TakeCalls();
        Tap(Guardian);
        Assert.Equal([$"choose {Guardian}"], MapRig.TakeCalls());
        // Calls the click handler directly, without touch input. The guardian is not beaten, so
        // the galaxy behind it must not be selected.
        View.OnClickGalaxy(BeyondGuardian);
        Assert.Empty(MapRig.TakeCalls());
    }

    /// <summary>
    /// Galaxies 14001 to 14003 are passed and the guardian 14004 is known but not passed, which
    /// makes it the next one to fight.
    /// </summary>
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
                .Count(transform => transform.Parent?.Name == name)),
    ];

    private static string GetIconName(int galaxy)
    {
        // The icon has no galaxy id, so it is recognised by its parent standing exactly at the
        // galaxy's position.
        var position = View.MapGalaxyAgent!.GetMapGalaxyPosition(galaxy);
        return SceneObject.Find(nameof(ReprisalMapGalaxyAgent))!.GetComponentsInChildren<SpriteRenderer>()
            .First(sprite => sprite.Name == "Icon0" && sprite.Transform.Parent!.Position == position).Sprite!.Name;
    }

    private void Tap(int galaxy)
    {
        // Viewport coordinates run from 0 to 1, so multiplying by the screen size gives pixels.
        // The point (0.5, 0.5) becomes the middle of the screen.
        var screenPoint = IMapCamera.Current.WorldToViewportPoint(View.MapGalaxyAgent!.GetMapGalaxyPosition(galaxy))
            * new Vector3(App.ScreenWidth, App.ScreenHeight, 0f);
        rig.Host.Input.Touch(0, screenPoint.X, screenPoint.Y);
        // Pressing and lifting happen in different frames, so that the input sees a complete tap.
        rig.Host.RunFrames();
        rig.Host.Input.LiftFinger(0);
        rig.Host.RunFrames();
    }
}
