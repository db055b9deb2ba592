/*
 * Checks two camera singletons by sending them zoom, drag and focus requests, running frames
 * through the rig and comparing the resulting camera position or zoom rate. The open helpers add a
 * camera, initialise a manager and hand its two update methods to the rig, so that running frames
 * drives it. Where the point being looked at matters, it is recomputed from the camera's position,
 * direction and distance. The managers are singletons that outlive a test, so both are destroyed
 * after it.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Maps;

/// <summary>The cameras of dungeon and legion maps, moved by the player and by the game.</summary>
public sealed class MapCameraTests : IDisposable
{
    private readonly MapRig rig = new();

    private static DungeonCameraManager Dungeon => DungeonCameraManager.Instance;

    private static DungeonCameraMgr Legion => DungeonCameraMgr.Instance;

    /// <summary>
    /// Destroys both managers although a test opens only one of them, so Destroy must also accept a
    /// manager that was not initialised.
    /// </summary>
    public void Dispose()
    {
        Dungeon.Destroy();
        Legion.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void DungeonCameraStartsAboveTheMiddle()
    {
        var camera = OpenDungeon();
        // The expected position is 1400 from the origin, as 822.9² + 1132.6² is about 1400². A
        // zoom rate of 1 stands for that distance.
        AssertNear(new Vector3(0f, 822.9f, -1132.6f), camera.Transform.Position);
        Assert.Equal((1f, 120f), (Dungeon.GetZoomRate(), Dungeon.CalOffset()));

        // At this zoom a drag counts 2.8 times: -10 becomes -28.
        Dungeon.MoveCamera(new Vector3(-10f, 0f, 0f));
        rig.Run();
        AssertNear(new Vector3(-28f, 0f, 0f), Focus(camera, 1400f));
    }

    /// <summary>
    /// The distance may pass its limits while zooming: 1400 + 2100 would be 3500 and is held at
    /// 3000. After OverZoomCamera a frame of 0.1 seconds halves the excess over 2800, from 200 to
    /// 100 to 50. The lower end works alike, held at 500 and returning towards 600.
    /// </summary>
    [Theory]
    [InlineData(2100f, 3000f, 2900f, 2850f)]
    [InlineData(-5000f, 500f, 550f, 575f)]
    public void MapZoomReturnsWithinItsLimits(
        float zoomDelta, float distanceWhileZooming, float firstDistance, float secondDistance)
    {
        OpenDungeon();
        Dungeon.ZoomCamera(zoomDelta);
        rig.Run(10, 0.1);
        Assert.Equal(1400f / distanceWhileZooming, Dungeon.GetZoomRate(), 4);
        Dungeon.OverZoomCamera();
        rig.Run(1, 0.1);
        Assert.Equal(1400f / firstDistance, Dungeon.GetZoomRate(), 4);
        rig.Run(1, 0.1);
        Assert.Equal(1400f / secondDistance, Dungeon.GetZoomRate(), 4);
    }

    [Fact]
    public void DragIsLimitedToTheDungeonBorder()
    {
        var camera = OpenDungeon();
        Dungeon.MoveCamera(new Vector3(0f, 0f, 5000f));
        Dungeon.SetIsMoving(false);
        rig.Run(10, 0.1);
        AssertNear(new Vector3(0f, 0f, 1000f), Focus(camera, 1400f));
    }

    /// <summary>Code may focus a position outside the border. Dragging stops the movement.</summary>
    [Fact]
    public void DragStopsTheCameraMovement()
    {
        var camera = OpenDungeon();
        DungeonRDataManager.Instance.m_isCameraFollowDFleet = true;
        Dungeon.SetFocusPos(new Vector3(1200f, 50f, 0f), false);
        // Half of the way to 1200 is covered in this frame, and the height of 50 is dropped.
        rig.Run(1, 0.05);
        AssertNear(new Vector3(600f, 0f, 0f), Focus(camera, 1400f));
        // Even a drag of zero length cancels the remaining movement and stops following the fleet.
        Dungeon.MoveCamera(default);
        rig.Run(10, 0.05);
        AssertNear(new Vector3(600f, 0f, 0f), Focus(camera, 1400f));
        Assert.False(DungeonRDataManager.Instance.m_isCameraFollowDFleet);
    }

    [Fact]
    public void LegionCameraReportsItsZoomAndReturnsWithinItsRadius()
    {
        var camera = OpenLegion();
        Legion.ZoomCamera(5400f);
        rig.Run(1, 0.1);
        Legion.OverZoomCamera();
        // The hook has received 2100 and 7500, while the zoom rate already stands for 7200.
        Assert.Equal([2100f, 7500f], TestCameraControl.ReportedZooms);
        Assert.Equal(2100f / 7200f, Legion.GetZoomRate(), 4);
        rig.Run(1, 0.1);
        Assert.Equal(2100f / 7100f, Legion.GetZoomRate(), 4);

        DungeonRDataManager.Instance.m_isCameraFollowDFleet = true;
        Legion.MoveCamera(new Vector3(9000f, 0f, 0f));
        Assert.False(DungeonRDataManager.Instance.m_isCameraFollowDFleet);
        rig.Run(1, 0.1);
        AssertNear(new Vector3(900f, 0f, 0f), Focus(camera, 2100f / Legion.GetZoomRate()));
        // Releasing the drag halves the excess over the radius of 500 in one frame: 900 becomes
        // 700.
        Legion.SetIsMoving(false);
        rig.Run(1, 0.1);
        AssertNear(new Vector3(700f, 0f, 0f), Focus(camera, 2100f / Legion.GetZoomRate()));

        // Unlike the dungeon camera, this one limits a focus set by code to the radius, so 9000
        // ends at 500.
        Legion.SetFocusPos(new Vector3(0f, 0f, 9000f), false);
        Assert.True(Legion.IsMoving());
        rig.Run(6, 0.1);
        Assert.False(Legion.IsMoving());
        AssertNear(new Vector3(0f, 0f, 500f), Focus(camera, 2100f / Legion.GetZoomRate()));
    }

    /// <summary>The scene's camera may be created after the map.</summary>
    [Fact]
    public void CameraCreatedLaterGetsTheFocusedPosition()
    {
        Dungeon.Init(rig.Root);
        rig.Tick(Dungeon.Update, Dungeon.LateUpdate);
        // The focus is set while no camera exists, so the manager has to keep it until a later
        // frame finds one.
        Dungeon.InitFocusPoint(new Vector3(300f, 0f, 0f));
        rig.Run();
        Assert.False(Dungeon.IsInit);
        var camera = MapRig.AddCamera();
        rig.Run();
        Assert.True(Dungeon.IsInit);
        AssertNear(new Vector3(300f, 822.9f, -1132.6f), camera.Transform.Position);

        Dungeon.Destroy();
        rig.Run();
        Assert.False(EngineObject.Exists(camera));
    }

    private Camera OpenDungeon()
    {
        var camera = MapRig.AddCamera();
        Dungeon.Init(rig.Root);
        rig.Tick(Dungeon.Update, Dungeon.LateUpdate);
        return camera;
    }

    private Camera OpenLegion()
    {
        var camera = MapRig.AddCamera("SceneCamera_01");
        TestCameraControl.ReportedZooms.Clear();
        Legion.Init<TestCameraControl>(rig.Root);
        rig.Tick(Legion.Update, Legion.LateUpdate);
        return camera;
    }

    /// <summary>
    /// Gives the point looked at only if zoom is the camera's current distance, which is why the
    /// legion test derives it from the zoom rate again each time.
    /// </summary>
    private static Vector3 Focus(Camera camera, float zoom) =>
        camera.Transform.Position + camera.Transform.Forward * zoom;

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.5f, $"{actual} should be {expected}");

    private sealed class TestCameraControl : PlayerOptBaseCS
    {
        /// <summary>
        /// Static because Init receives only the control's type, which leaves the test no instance
        /// to ask. OpenLegion clears it before Init, so that the list starts with the first zoom of
        /// this map.
        /// </summary>
        public static List<float> ReportedZooms { get; } = [];

        protected override float MaxRadius() => 500f;

        protected override void OnCurZoomChange(float value) => ReportedZooms.Add(value);
    }
}
