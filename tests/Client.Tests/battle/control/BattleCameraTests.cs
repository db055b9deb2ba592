using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>The battle camera while the player controls it.</summary>
public sealed class BattleCameraTests : IDisposable
{
    private readonly BattleRig rig = new();

    public BattleCameraTests()
    {
        BattleResManager.Instance.Init(null);
        BattleTimeManager.Instance.Init();
        BattleRig.Enter(BattleRig.NewFight());
        Camera.Init(null);
        Camera.ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
        rig.Host.Engine.AddSystem(FramePhase.Update, Camera.Update);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, Camera.LateUpdate);
    }

    private static BattleCameraManager Camera => BattleCameraManager.Instance;

    public void Dispose()
    {
        Camera.Destroy();
        BattleTimeManager.Instance.Destroy();
        BattleResManager.Instance.Destroy();
        rig.Dispose();
    }

    [Theory]
    [InlineData(100f, 0.5f)]
    [InlineData(360f, 0.72f)]
    [InlineData(1000f, 2f)]
    public void PanSpeedGrowsWithCameraDistance(float zoom, float way)
    {
        Look(default, zoom, 0f);
        var before = Camera.Position;
        Camera.MoveCamera(new Vector3(1f, 0f, 0f));
        rig.Host.RunFrames();
        Assert.Equal(way, (Camera.Position - before).X, 3);

        Camera.SetCameraLockState(BattleCameraLockEnum.LockMove);
        Camera.MoveCamera(new Vector3(1f, 0f, 0f));
        rig.Host.RunFrames();
        Assert.Equal(way, (Camera.Position - before).X, 3);
    }

    /// <summary>Positions of the arrows that point to ships outside the screen.</summary>
    [Fact]
    public void PointsBehindTheCameraAreProjectedOffScreen()
    {
        new SceneObject("UIRoot").AddComponent<Canvas>();
        rig.Host.RunFrames();
        SceneFitManager.Instance.Init();
        ScreenManager.Instance.Init();
        Look(default, 360f, 0f);
        var behind = Camera.Position with { Z = Camera.Position.Z - 2000f };
        var (left, right) = (Find(behind.X - 3000f), Find(behind.X + 3000f));
        var (width, middle) = (ScreenManager.Instance.m_realWidth, Find(behind.X));
        ScreenManager.Instance.Destroy();
        Assert.True(left.X < 0f && right.X > width, $"{left} and {right}");
        Assert.Equal(width / 2f, middle.X, 1f);
        Assert.True(middle.Y < 0f, $"{middle}");

        Vector3 Find(float x) => BattleMathf.WorldToScreenPoint(behind with { X = x });
    }

    [Fact]
    public void CameraStaysAboveTheBattlefield()
    {
        Look(new Vector3(99_999f, 0f, -99_999f), 100f, 0f);
        Assert.Equal(new Vector3(1200f, 0f, -800f), Focus(100f));
    }

    /// <summary>Pinching may exceed the zoom limits; the camera returns to them when the fingers are lifted.</summary>
    [Theory]
    [InlineData(5000f, 200f)]
    [InlineData(-5000f, -100f)]
    public void CameraZoomsBackWithinItsLimits(float change, float beyond)
    {
        var limit = change > 0f
            ? CSharpCallLuaPort.Instance.GetBattleCameraZoomMax() : CSharpCallLuaPort.Instance.GetBattleCameraZoomMin();
        Look(default, 600f, 0f);
        Camera.UpdateTouchValue(change, 0f);
        rig.Host.RunFrames(60);
        Assert.Equal(limit + beyond, Camera.Position.Length(), 0.1f);
        Camera.TwoTouchOver();
        rig.Host.RunFrames(180);
        Assert.Equal(limit, Camera.Position.Length(), 0.1f);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    public void ScriptZoomsDependOnTimeAndStopForThePlayer(int frameRate)
    {
        Look(default, 500f, 0f);
        Camera.GlideCameraToZoom(900f);
        rig.Host.RunFrames(frameRate * 2 / 5, 1.0 / frameRate);
        Assert.Equal(712f, Camera.Position.Length(), 1f);
        Camera.UpdateTouchValue(-50f, 0f);
        rig.Host.RunFrames(frameRate, 1.0 / frameRate);
        Assert.Equal(662f, Camera.Position.Length(), 1f);
    }

    [Fact]
    public void CameraRotationPerFrameIsLimited()
    {
        Look(default, 600f, 20f);
        Camera.UpdateTouchValue(0f, 300f);
        rig.Host.RunFrames();
        Assert.Equal(270f, Camera.CameraRootTran!.LocalEuler.Y, 0.1f);
    }

    private void Look(Vector3 focus, float zoom, float rotationY)
    {
        Camera.SetParam(focus, zoom, rotationY);
        rig.Host.RunFrames();
    }

    private static Vector3 Focus(float zoom)
    {
        var focus = Camera.Position + (Camera.CameraRootTran!.Forward * zoom);
        return new Vector3(MathF.Round(focus.X), MathF.Round(focus.Y), MathF.Round(focus.Z));
    }
}
