/*
 * Moves, zooms and turns the battle camera in a sample battle and measures where it ends up. The
 * constructor enters a fight, puts the camera under the player's control and adds its two update
 * methods to the engine, so camera input takes effect when the rig runs frames. SetCamera gives
 * each test a known start. With the focus at the origin, the length of the camera's position
 * equals its zoom distance.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>The battle camera while the player controls it.</summary>
public sealed class BattleCameraTests : IDisposable
{
    private readonly BattleRig rig = new();

    /// <summary>
    /// The managers and the fight have to exist before the camera is initialized. Its updates are
    /// added last, so no frame reaches an unprepared camera.
    /// </summary>
    public BattleCameraTests()
    {
        BattleResManager.Instance.Init(null);
        BattleTimeManager.Instance.Init();
        BattleRig.Enter(BattleRig.CreateFight());
        Camera.Init(null);
        Camera.ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
        rig.Host.Engine.AddSystem(FramePhase.Update, Camera.Update);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, Camera.LateUpdate);
    }

    private static BattleCameraManager Camera => BattleCameraManager.Instance;

    /// <summary>
    /// Releases things in the reverse order of the constructor; the rig goes last because the
    /// managers run on its engine.
    /// </summary>
    public void Dispose()
    {
        Camera.Destroy();
        BattleTimeManager.Instance.Destroy();
        BattleResManager.Instance.Destroy();
        rig.Dispose();
    }

    /// <summary>
    /// The expected values fit 0.002 per unit of zoom with a minimum of 0.5: 360 gives 0.72 and
    /// 1000 gives 2, but 100 gives 0.5 instead of 0.2.
    /// </summary>
    [Theory]
    [InlineData(100f, 0.5f)]
    [InlineData(360f, 0.72f)]
    [InlineData(1000f, 2f)]
    public void PanSpeedGrowsWithCameraDistance(float zoom, float expectedDistance)
    {
        SetCamera(default, zoom, 0f);
        var previousPosition = Camera.Position;
        Camera.MoveCamera(new Vector3(1f, 0f, 0f));
        rig.Host.RunFrames();
        Assert.Equal(expectedDistance, (Camera.Position - previousPosition).X, 3);

        Camera.SetCameraLockState(BattleCameraLockEnum.LockMove);
        Camera.MoveCamera(new Vector3(1f, 0f, 0f));
        rig.Host.RunFrames();
        // The distance is still measured from the first position, so the same value means that the
        // locked camera ignored the second move.
        Assert.Equal(expectedDistance, (Camera.Position - previousPosition).X, 3);
    }

    /// <summary>Sounds end at a distance of 1000.</summary>
    [Theory]
    [InlineData(100f, 100f)]
    [InlineData(1500f, 500f)]
    public void BattleIsHeardAtAnyZoom(float zoom, float expectedDistance)
    {
        TimerWraperPool.Instance.Init();
        var audio = new SceneObject("Audio");
        var listener = new SceneObject("Listener", audio.Transform).AddComponent<AudioListener>();
        AudioManager.Instance.Init(audio.Transform);
        AudioManager.Instance.SetAudioListenerCompParentTran(Camera.CameraRootTran);
        SetCamera(default, zoom, 0f);
        // The managers are destroyed before the check, so a failure can't leave them running. At
        // zoom 1500 the listener stays 500 from the focus, well within hearing.
        AudioManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        Assert.Equal(expectedDistance, listener.Transform.Position.Length(), 0.1f);
    }

    /// <summary>Positions of the arrows that point to ships outside the screen.</summary>
    [Fact]
    public void PointsBehindTheCameraAreProjectedOffScreen()
    {
        new SceneObject("UIRoot").AddComponent<Canvas>();
        rig.Host.RunFrames();
        SceneFitManager.Instance.Init();
        ScreenManager.Instance.Init();
        SetCamera(default, 360f, 0f);
        // With no rotation the camera looks towards positive Z, so a smaller Z lies behind it.
        var behindCamera = Camera.Position with { Z = Camera.Position.Z - 2000f };
        var (leftPoint, rightPoint) = (GetScreenPoint(behindCamera.X - 3000f), GetScreenPoint(behindCamera.X + 3000f));
        // The width and all points are read before the screen manager is destroyed.
        var (width, center) = (ScreenManager.Instance.m_realWidth, GetScreenPoint(behindCamera.X));
        ScreenManager.Instance.Destroy();
        // A plain perspective division would swap left and right for points behind the camera, so
        // each side is checked separately.
        Assert.True(leftPoint.X < 0f && rightPoint.X > width, $"{leftPoint} and {rightPoint}");
        Assert.Equal(width / 2f, center.X, 1f);
        Assert.True(center.Y < 0f, $"{center}");

        Vector3 GetScreenPoint(float x) => BattleMathf.WorldToScreenPoint(behindCamera with { X = x });
    }

    /// <summary>
    /// A focus far outside the field is pulled back to its edge on both axes. Focus needs the same
    /// zoom as SetCamera, or it would compute a different point.
    /// </summary>
    [Fact]
    public void CameraStaysAboveTheBattlefield()
    {
        SetCamera(new Vector3(99_999f, 0f, -99_999f), 100f, 0f);
        Assert.Equal(new Vector3(1200f, 0f, -800f), Focus(100f));
    }

    /// <summary>Pinching may exceed the zoom limits; the camera returns to them when the fingers are lifted.</summary>
    [Theory]
    [InlineData(5000f, 200f)]
    [InlineData(-5000f, -100f)]
    public void CameraZoomsBackWithinItsLimits(float zoomChange, float extraDistance)
    {
        var zoomLimit = zoomChange > 0f
            ? CSharpCallLuaPort.Instance.GetBattleCameraZoomMax() : CSharpCallLuaPort.Instance.GetBattleCameraZoomMin();
        SetCamera(default, 600f, 0f);
        Camera.UpdateTouchValue(zoomChange, 0f);
        rig.Host.RunFrames(60);
        // While the fingers are down, the camera may pass the maximum by 200 or the minimum by
        // 100, however large the change is.
        Assert.Equal(zoomLimit + extraDistance, Camera.Position.Length(), 0.1f);
        Camera.TwoTouchOver();
        rig.Host.RunFrames(180);
        Assert.Equal(zoomLimit, Camera.Position.Length(), 0.1f);
    }

    /// <summary>
    /// Both rates run for the same 0.4 seconds: 15 * 2 / 5 = 6 frames of 1/15 s, and 60 * 2 / 5 =
    /// 24 frames of 1/60 s. The camera must therefore reach about 712 in both cases.
    /// </summary>
    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    public void ScriptZoomsDependOnTimeAndStopForThePlayer(int frameRate)
    {
        SetCamera(default, 500f, 0f);
        Camera.GlideCameraToZoom(900f);
        rig.Host.RunFrames(frameRate * 2 / 5, 1.0 / frameRate);
        Assert.Equal(712f, Camera.Position.Length(), 1f);
        Camera.UpdateTouchValue(-50f, 0f);
        rig.Host.RunFrames(frameRate, 1.0 / frameRate);
        // 712 - 50 = 662. After another second the distance would be nearer to 900 if the script's
        // zoom were still running.
        Assert.Equal(662f, Camera.Position.Length(), 1f);
    }

    [Fact]
    public void CameraRotationPerFrameIsLimited()
    {
        SetCamera(default, 600f, 20f);
        Camera.UpdateTouchValue(0f, 300f);
        rig.Host.RunFrames();
        // From 20 to 270 degrees is a turn of 250, or of 110 the other way, and both are less than
        // the 300 passed in.
        Assert.Equal(270f, Camera.CameraRootTran!.LocalEuler.Y, 0.1f);
    }

    /// <summary>
    /// Runs one frame so that the camera has taken its new place before a test measures or moves
    /// it.
    /// </summary>
    private void SetCamera(Vector3 focus, float zoom, float rotationY)
    {
        Camera.SetParam(focus, zoom, rotationY);
        rig.Host.RunFrames();
    }

    /// <summary>
    /// Finds the point the camera looks at by going the zoom distance along its view direction.
    /// Rounding removes small float errors, so the result can be compared exactly.
    /// </summary>
    private static Vector3 Focus(float zoom)
    {
        var focus = Camera.Position + (Camera.CameraRootTran!.Forward * zoom);
        return new Vector3(MathF.Round(focus.X), MathF.Round(focus.Y), MathF.Round(focus.Z));
    }
}
