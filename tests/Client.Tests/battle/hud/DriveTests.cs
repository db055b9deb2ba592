using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>A ship that the player flies by hand.</summary>
public sealed class DriveTests : IDisposable
{
    private readonly FieldFingers fingers = new();
    private readonly MoveCtrlPanel panel;
    private readonly Transform buttons;

    public DriveTests()
    {
        var root = BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/Drive.prefab", UiKit.Canvas("HUD").Transform)!;
        buttons = root.Transform.Find("MoveCtrlTran")!;
        panel = new MoveCtrlPanel(buttons);
        fingers.Run(0.1f);
    }

    private static Spaceship Ship => SPOperDrivePanel.FindShip()!;

    public void Dispose()
    {
        panel.Destroy();
        fingers.Dispose();
    }

    /// <summary>Up, down and down again: forward, stop and back.</summary>
    [Fact]
    public void AShipDrivesOnUntilItIsStopped()
    {
        Tap("BtnUp");
        Assert.InRange(Vector3.Dot(Target() - Ship.Position, Ship.Forward), 2900, 3100);
        Tap("BtnDown");
        Assert.Empty(Ship.GetPathPoints()!);
        Tap("BtnDown");
        var before = Ship.Position;
        panel.Update();
        Assert.True(Vector3.Dot(Ship.Position - before, Ship.Forward) < 0);
    }

    /// <summary>A side works while it is held, not when it is brushed, and ends when the finger slides off.</summary>
    [Fact]
    public void ASideIsHeld()
    {
        Touch("BtnLeft");
        Assert.Empty(Ship.GetPathPoints()!);
        fingers.Run(0.3f);
        panel.Update();
        Assert.True(Vector3.Dot(Target() - Ship.Position, Vector3.Transform(Vector3.UnitX, Ship.Rotation)) < 0);
        fingers.Touch(new Vector2(640, 360));
        panel.Update();
        Assert.Empty(Ship.GetPathPoints()!);
    }

    private static Vector3 Target() => Assert.Single(Ship.GetPathPoints()!).Pos;

    private void Touch(string button)
    {
        var rect = UiRect.Of(buttons.Find(button)!);
        fingers.Touch(rect.ToScreen(rect.Rect.Center, null));
        panel.Update();
    }

    private void Tap(string button)
    {
        Touch(button);
        fingers.Lift();
        panel.Update();
    }
}
