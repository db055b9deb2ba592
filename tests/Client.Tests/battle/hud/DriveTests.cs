/*
 * Tests manual steering, the device buttons and the order list that belong to it. The constructor
 * opens the Drive prefab and creates the MoveCtrlPanel, while the other two controls are created
 * and destroyed by the tests that use them. Touches go through BattleTouchRig, and the panel is
 * updated by hand afterwards, as the rig doesn't know it. Results are read from the ship's path
 * points, its position or the state of a device.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>A ship that the player steers manually.</summary>
public sealed class DriveTests : IDisposable
{
    private readonly BattleTouchRig touchRig = new();
    private readonly MoveCtrlPanel panel;
    private readonly Transform buttons;

    public DriveTests()
    {
        var root = BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/Drive.prefab", UiKit.Canvas("HUD").Transform)!;
        buttons = root.Transform.Find("MoveCtrlTran")!;
        panel = new MoveCtrlPanel(buttons);
        touchRig.Run(0.1f);
    }

    /// <summary>
    /// Looks for the steered ship on each access and expects to find one.
    /// </summary>
    private static Spaceship Ship => SPOperDrivePanel.FindShip()!;

    public void Dispose()
    {
        panel.Destroy();
        touchRig.Dispose();
    }

    /// <summary>Up moves forward, down stops, and down again moves backwards.</summary>
    [Fact]
    public void ManuallySteeredShipMovesUntilStopped()
    {
        Tap("BtnUp");
        // The part of the way that lies along the ship's forward direction is about 3000 units, so
        // the target is straight ahead and far off.
        Assert.InRange(Vector3.Dot(Target() - Ship.Position, Ship.Forward), 2900, 3100);
        Tap("BtnDown");
        Assert.Empty(Ship.GetPathPoints()!);
        // The first tap has only cleared the path. Moving backwards sets no check on path points
        // here: the position itself must change during a panel update.
        Tap("BtnDown");
        var previousPosition = Ship.Position;
        panel.Update();
        Assert.True(Vector3.Dot(Ship.Position - previousPosition, Ship.Forward) < 0);
    }

    /// <summary>Turn buttons work only while held, not for a short touch, and end when the finger leaves them.</summary>
    [Fact]
    public void TurnButtonsWorkWhileHeld()
    {
        Touch("BtnLeft");
        Assert.Empty(Ship.GetPathPoints()!);
        // Right after the touch there is no path yet. After 0.3 seconds the button counts as held,
        // and the target lies on the negative side of the ship's right-hand axis, which is left.
        touchRig.Run(0.3f);
        panel.Update();
        Assert.True(Vector3.Dot(Target() - Ship.Position, Vector3.Transform(Vector3.UnitX, Ship.Rotation)) < 0);
        // Moves the finger off the button without lifting it, which must end the turn.
        touchRig.Touch(new Vector2(640, 360));
        panel.Update();
        Assert.Empty(Ship.GetPathPoints()!);
    }

    /// <summary>
    /// A tap triggers a device. Holding the button shows its range, and releasing over the cancel button doesn't trigger it.
    /// </summary>
    [Fact]
    public void DeviceButtonFiresOnTapAndAimsOnHold()
    {
        var devicePanel = new SkillCtrlPanel(buttons.Parent!.Find("SkillCtrlTran")) { CurSpaceship = BattleTouchRig.Own[2] };
        touchRig.Run(0.1f);
        var device = BattleTouchRig.Own[2].GetByDeviceSubType(DeviceSubTypeEnum.TacticalTorpedo)!;
        device.StopCD();
        List<bool> rangeVisibility = [];
        // The event reports whether the range is hidden, so the value is inverted before it is
        // stored.
        Action<bool> onRangeShown = isHidden => rangeVisibility.Add(!isHidden);
        BattleEvents.ShootRangeVisibilityChanged.Listen(onRangeShown);

        var buttonPosition = Middle(buttons.Parent!.FindRecursive($"OCSkill_{device.m_deviceRData.m_deviceId}")!);
        touchRig.Touch(buttonPosition);
        // Holding for 0.6 seconds shows the range. Letting go over the cancel button hides it
        // again, which gives the two entries true and false, and the device stays ready.
        touchRig.Run(0.6f);
        touchRig.Touch(Middle(buttons.Parent!.FindRecursive("BtnCancel")!));
        touchRig.LiftFinger();
        Assert.True(device.IsCDFinish());
        Assert.Equal([true, false], rangeVisibility);

        touchRig.Tap(buttonPosition);
        Assert.False(device.IsCDFinish());
        // Still two entries: a short tap fires the device without showing the range.
        Assert.Equal(2, rangeVisibility.Count);
        BattleEvents.ShootRangeVisibilityChanged.Listen(onRangeShown, isAdd: false);
        devicePanel.Destroy();
    }

    /// <summary>
    /// The open order list blocks touches on the battlefield. It must also close when the selection is cleared.
    /// </summary>
    [Fact]
    public void OrderListClosesWhenNoShipIsSelected()
    {
        var isBlocked = false;
        Action<bool> onBlocked = isShown => isBlocked = isShown;
        BattleEvents.BattlefieldBlocked.Listen(onBlocked);
        SPSelectManager.Instance.SetOneSelectedSP(Ship.EntityId);
        var root = BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/OrderLists.prefab", buttons.Parent!.Parent)!;
        var orderList = new CmdAICtrl(root.GetComponent<UIReference>());
        touchRig.Run(0.1f);
        touchRig.Tap(Middle(root.Transform.FindRecursive("AICtrltBtn")!));
        touchRig.Run(0.2f);
        Assert.True(isBlocked);
        // Choosing an order does two things: it gives the ship its new style and closes the list,
        // which unblocks the battlefield.
        touchRig.Tap(Middle(root.Transform.FindRecursive("AIBtn4")!));
        Assert.Equal((false, BattleStyleTypeEnum.MoveOnStandby), (isBlocked, Ship.GetBattleStyleType()));

        // The list is opened again, so that clearing the selection has something to close.
        touchRig.Tap(Middle(root.Transform.FindRecursive("AICtrltBtn")!));
        SPSelectManager.Instance.UnSelectedAllSP();
        orderList.RefreshState();
        Assert.False(isBlocked);
        Assert.False(root.Transform.FindRecursive("AIBtn4")!.Owner.ActiveInHierarchy);
        orderList.Destroy();
        BattleEvents.BattlefieldBlocked.Listen(onBlocked, isAdd: false);
    }

    private static Vector2 Middle(Transform button)
    {
        var rect = UiRect.Of(button);
        return rect.ToScreen(rect.Rect.Center, null);
    }

    /// <summary>
    /// Expects exactly one path point and fails if the ship has none or several.
    /// </summary>
    private static Vector3 Target() => Assert.Single(Ship.GetPathPoints()!).Pos;

    private void Touch(string button)
    {
        touchRig.Touch(Middle(buttons.Find(button)!));
        // Updates the panel at once, so that a test can check the effect of the touch before the
        // button counts as held.
        panel.Update();
    }

    private void Tap(string button)
    {
        Touch(button);
        touchRig.LiftFinger();
        panel.Update();
    }
}
