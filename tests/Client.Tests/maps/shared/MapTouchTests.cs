/*
 * Checks how finger and wheel input turns into choices, ground taps, drags and zooming. The
 * constructor opens the camera before the touch manager and has the rig run both in every frame.
 * Tests then feed input to the rig, run frames and compare the recorded calls or the camera's
 * state. Taking the calls also empties the record, so a later check sees only newer ones.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Touch control of a dungeon map, whose border is 1000 from the middle.</summary>
public sealed class MapTouchTests : IDisposable
{
    private readonly MapRig rig = new();

    public MapTouchTests()
    {
        MapRig.AddCamera();
        Camera.Init(rig.Root);
        DungeonOperManager.Instance.Init();
        rig.Tick(Update, Camera.LateUpdate);
        rig.Run();
    }

    private static DungeonCameraManager Camera => DungeonCameraManager.Instance;

    /// <summary>
    /// The camera's distance, recovered from the zoom rate, which is 1 at a distance of 1400.
    /// </summary>
    private static float Zoom => 1400f / Camera.GetZoomRate();

    public void Dispose()
    {
        DungeonOperManager.Instance.Destroy();
        Camera.Destroy();
        // Closing the touch manager has to reset this static value, or it would carry over into
        // other tests.
        Assert.Equal(0f, Fingers.PinchPerNotch);
        rig.Dispose();
    }

    [Fact]
    public void TapPrefersFleetsThenElementsThenGround()
    {
        MapRig.Add(1, MapEntityType.FLEET, new Vector3(0f, 0f, 300f), 30f);
        MapRig.Add(2, MapEntityType.GATE, new Vector3(0f, 100f, 150f));
        MapRig.Add(3, MapEntityType.BLACK_MARKET, new Vector3(400f, -140f, 0f));
        MapRig.Add(4, MapEntityType.FORTRESS, new Vector3(-400f, 0f, 0f));
        // The line of sight to the fleet passes about 12 from the gate's centre, and the gate is
        // nearer to the camera, yet the fleet is chosen. The next tap is 35 to the side, misses
        // the fleet and chooses the gate.
        rig.Tap(new Vector3(0f, 0f, 300f));
        rig.Tap(new Vector3(35f, 100f, 150f));
        rig.Tap(new Vector3(400f, -140f, 0f));
        rig.Tap(new Vector3(-200f, 0.5f, 100f));
        Assert.Equal(["choose 1", "choose 2", "choose 3", "ground -200 100"], MapRig.TakeCalls());

        // A fortress reports an error here and makes no call; the tap doesn't fall through to the
        // ground either.
        rig.Tap(new Vector3(-400f, 0f, 0f));
        rig.ExpectError("dEntityType(FORTRESS)");
        Assert.Empty(MapRig.TakeCalls());
    }

    [Fact]
    public void GroundOutsideTheBorderIgnoresTaps()
    {
        // Focusing the border brings both points into view, just inside and just outside 1000.
        Camera.InitFocusPoint(new Vector3(1000f, 0f, 0f));
        rig.Tap(new Vector3(999f, 0.5f, 0f));
        rig.Tap(new Vector3(1002f, 0.5f, 0f));
        Assert.Equal(["ground 999 0"], MapRig.TakeCalls());
    }

    [Fact]
    public void MapFollowsASlowDrag()
    {
        Touch(600f, 300f);
        Touch(610f, 300f); // far enough to start a drag
        Touch(611f, 300f);
        Assert.Equal(["drag"], MapRig.TakeCalls());
        rig.Run();
        var cameraX = Camera.CameraTransform!.Position.X;
        // The camera moves against the finger. The whole way of 11 counts, including the 10 before
        // the drag began.
        Assert.Equal(-11f * 2.8f, cameraX, 0.1f);
        rig.Input.LiftFinger(0);
        rig.Run(60);
        Assert.Equal(cameraX, Camera.CameraTransform.Position.X);
    }

    [Fact]
    public void WheelTurnedForwardZoomsTheMapIn()
    {
        rig.Input.Pointer = new Vector2(640f, 360f);
        rig.Input.ScrollWheel(3f);
        rig.Run(60);
        // Twelve notches span the range of 2200 between 600 and 2800, so three bring 1400 down to
        // 850.
        Assert.Equal(1400f - 3f * 2200f / 12f, Zoom, 1f);
        // This goes far beyond 2800; the many frames let the zoom settle back at the limit.
        rig.Input.ScrollWheel(-20f);
        rig.Run(30);
        rig.Run(300);
        Assert.Equal(2800f, Zoom, 1f);
    }

    /// <summary>Pinching fingers zooms out. A tap while another finger is down doesn't count.</summary>
    [Fact]
    public void TwoFingersZoomTheMap()
    {
        Touch(600f, 300f);
        rig.Input.Touch(1, 900f, 300f);
        rig.Run();
        rig.Input.Touch(1, 800f, 300f);
        rig.Run();
        // The fingers close from 300 to 200 apart, which adds 100 to the distance.
        Assert.Equal(1500f, Zoom, 0.1f);
        rig.Input.LiftFinger(0);
        rig.Run();
        rig.Input.LiftFinger(1);
        rig.Run(2);
        Assert.Equal(1500f, Zoom, 0.1f);
        Assert.Empty(MapRig.TakeCalls());
    }

    private void Touch(float x, float y)
    {
        rig.Input.Touch(0, x, y);
        rig.Run();
    }

    /// <summary>
    /// The camera updates before the touches are read, so input of this frame can reach it in
    /// LateUpdate at the earliest.
    /// </summary>
    private static void Update()
    {
        Camera.Update();
        DungeonOperManager.Instance.Update();
    }
}
