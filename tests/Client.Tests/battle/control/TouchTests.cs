/*
 * Sends simulated input to a running battle and checks what it does to the selection, the orders,
 * the drawn path and the camera. Each touch runs a frame and lifting a finger runs two, so the
 * number of calls also decides how long a gesture lasts. Screen positions come from ToScreen,
 * which uses the camera of that moment: tests convert again after the camera or a ship has moved,
 * or keep an old position on purpose. Managers are shared static instances, while the battle
 * behind them belongs to a single test.
 */
using System.Numerics;
using FleetEngine;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>Touch, mouse wheel and keyboard control of a running battle.</summary>
public sealed class TouchTests : IDisposable
{
    private readonly BattleTouchRig touchRig = new();

    private static SPSelectManager Selection => SPSelectManager.Instance;

    private static SPMovePathSetupManager PathDrawer => SPMovePathSetupManager.Instance;

    private static Transform Camera => BattleCameraManager.Instance.CameraRootTran!;

    public void Dispose() => touchRig.Dispose();

    [Fact]
    public void TapsSelectMoveAttackAndDeselect()
    {
        var (ship, enemy) = (Own[0], Enemies[0]);
        touchRig.Tap(ToScreen(ship.Position));
        Assert.Equal([ship], Selection.GetSelectedSPs());
        Assert.Equal(SPAuxiliaryHintStateEnum.SelectSelfSP, ship.GetSPAuxiliaryHintState());

        // The camera moves smoothly to the ship.
        touchRig.Run(1.5f);
        // The camera brings the selected ship to the middle of the screen, at (640, 360).
        Assert.InRange(Vector2.Distance(ToScreen(ship.Position), new Vector2(640, 360)), 0, 20);
        var destination = ship.Position + new Vector3(60, 0, -150);
        touchRig.Tap(ToScreen(destination));
        Assert.True(ship.IsMoveToSpecifiedPos());
        // The position went to the screen and back to the battlefield, which costs some accuracy.
        Assert.InRange(Vector3.Distance(destination, Assert.Single(ship.GetPathPoints()!).Pos), 0, 3);

        touchRig.Tap(ToScreen(enemy.Position));
        touchRig.Run(0.3f);
        Assert.Equal(enemy, ship.GetTargetSP());
        // The attack replaces the movement that was still under way.
        Assert.False(ship.IsMoveToSpecifiedPos());
        Assert.Equal((BattleDefine.HullColorOwnerSide, BattleDefine.OutlineColorOwnerSide), GetColors(ship));
        Assert.Equal((BattleDefine.HullColorEnemy, BattleDefine.OutlineColorEnemy), GetColors(enemy));

        // A touch with a second finger down isn't a tap.
        touchRig.Touch(new Vector2(100, 100), finger: 1);
        touchRig.Tap(ToScreen(ship.Position));
        touchRig.LiftFinger(finger: 1);
        Assert.True(Selection.HasSelected());
        // The same tap with no other finger down deselects the ship, so the extra finger was what
        // prevented it before.
        touchRig.Tap(ToScreen(ship.Position));
        Assert.False(Selection.HasSelected());
        Assert.Equal(SPAuxiliaryHintStateEnum.None, ship.GetSPAuxiliaryHintState());
    }

    /// <summary>Otherwise the player loses his selection instead of attacking, and can't fire in time.</summary>
    [Theory]
    [InlineData(14, true)]
    [InlineData(60, false)]
    public void TapInACrowdMeansTheEnemyRatherThanASelectedShip(float distance, bool isAttack)
    {
        var (ship, enemy) = (Own[0], Enemies[1]);
        enemy.SetPosOriginal(ship.Position + new Vector3(0, 0, distance));
        Selection.SetSelectedSPs([.. Own.Select(static ownShip => ownShip.EntityId)]);
        // All ships start with another target, so that a switch to the tapped enemy can be seen.
        Own.ForEach(static ownShip => ownShip.SetTargetSP(Enemies[0], isForce: true));
        touchRig.Tap(ToScreen(ship.Position));
        touchRig.Run(0.3f);
        // With the enemy 14 away, the tap is an attack by the whole selection, which stays as it
        // was. At 60 it means the ship and selects it alone.
        Assert.Equal(isAttack ? Own : [ship], Selection.GetSelectedSPs());
        Assert.Equal(isAttack, Own.TrueForAll(ownShip => ownShip.GetTargetSP() == enemy));
    }

    /// <summary>
    /// Otherwise the ships fly to an empty place: players react late, and the camera often still moves after the last order.
    /// </summary>
    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.4f, false)]
    public void TapHitsAnEnemyWhereItWasAMomentAgo(float seconds, bool isAttack)
    {
        var (ship, enemy) = (Own[0], Enemies[1]);
        Selection.SetOneSelectedSP(ship.EntityId);
        ship.SetTargetSP(Enemies[0], isForce: true);
        enemy.SetPosOriginal(ship.Position + new Vector3(60, 0, -150));
        // The enemy has to spend some frames at its first place, since a tap can refer only to a
        // place where it has been.
        touchRig.Run(0.1f);
        // The position is taken before the enemy jumps 300 away, so the tap goes to the place it
        // has left.
        var touchPosition = ToScreen(enemy.Position);
        enemy.SetPosOriginal(enemy.Position + new Vector3(0, 0, 300));
        touchRig.Run(seconds);
        touchRig.Tap(touchPosition);
        // After 0.1 seconds the tap still counts as an attack. After 0.4 seconds the same spot is
        // empty and becomes a destination.
        Assert.Equal(!isAttack, ship.IsMoveToSpecifiedPos());
        touchRig.Run(0.3f);
        Assert.Equal(isAttack, ship.GetTargetSP() == enemy);
    }

    /// <summary>Few players hold the mouse completely still while clicking.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(12, false)]
    public void AClickMayMoveALittle(float distance, bool isClick)
    {
        var ship = Own[0];
        Selection.SetOneSelectedSP(ship.EntityId);
        var touchPosition = ToScreen(ship.Position + new Vector3(60, 0, -150));
        touchRig.Touch(touchPosition);
        // The limit lies between the tested distances: 8 still gives the movement order, 12
        // doesn't.
        touchRig.Touch(touchPosition + new Vector2(distance, 0));
        touchRig.Touch(touchPosition + new Vector2(distance, 0));
        touchRig.LiftFinger();
        Assert.Equal(isClick, ship.IsMoveToSpecifiedPos());
    }

    /// <summary>A click on a ship selects or deselects it, and doesn't change its orders.</summary>
    [Fact]
    public void ClickOnShipThatMovesALittleKeepsItsOrders()
    {
        var ship = Own[0];
        ship.SetMovePos(ship.Position + new Vector3(60, 0, -150));
        foreach (var isSelected in (bool[])[true, false])
        {
            // The ship is flying, so its place on the screen is read again for each click.
            var touchPosition = ToScreen(ship.Position);
            touchRig.Touch(touchPosition);
            touchRig.Touch(touchPosition + new Vector2(8, 0));
            touchRig.LiftFinger();
            Assert.Equal(isSelected, Selection.IsSelected(ship.EntityId));
            Assert.True(ship.IsMoveToSpecifiedPos());
            touchRig.Run(0.3f); // otherwise a double click
        }
    }

    /// <summary>A slow click with a slightly moving finger doesn't count as a tap, but still means the ship.</summary>
    [Fact]
    public void SlowClickSelectsAShipThatIsNotSelectedYet()
    {
        ClickSlowly(Own[1]);
        Assert.Equal([Own[1]], Selection.GetSelectedSPs());
        Selection.SetSelectedSPs([Own[0].EntityId, Own[1].EntityId]);
        ClickSlowly(Own[0]);
        // A tap would have deselected this ship. The slow click leaves a selection that already
        // contains it unchanged, whereas the next one, on a ship outside it, replaces the
        // selection.
        Assert.Equal([Own[0], Own[1]], Selection.GetSelectedSPs());
        ClickSlowly(Own[2]);
        Assert.Equal([Own[2]], Selection.GetSelectedSPs());

        void ClickSlowly(Spaceship ship)
        {
            touchRig.Run(2f); // the camera moves to the last selected ship
            var touchPosition = ToScreen(ship.Position);
            touchRig.Touch(touchPosition);
            touchRig.Touch(touchPosition + new Vector2(8, 0));
            // Holding the finger for a second makes the click slow. The shift of 8 before it would
            // be allowed for a quick one.
            touchRig.Run(1f);
            touchRig.LiftFinger();
        }
    }

    /// <summary>The first click moves the camera to the ship, so the second one may hit the battlefield beside it.</summary>
    [Fact]
    public void DoubleClickSelectsAShipWithoutMovingIt()
    {
        foreach (var ship in Own)
        {
            // Both taps use this position, although the camera starts to move after the first.
            var touchPosition = ToScreen(ship.Position);
            touchRig.Tap(touchPosition);
            touchRig.Run(0.1f);
            touchRig.Tap(touchPosition);
            Assert.Equal([ship], Selection.GetSelectedSPs());
            Assert.False(ship.IsMoveToSpecifiedPos());
            // The pause separates the double clicks and lets the camera settle before the next
            // ship's position is converted.
            touchRig.Run(2f);
        }
    }

    /// <summary>
    /// The path must reach the last position of the finger, even if the finger rests before it is lifted. It stays visible for
    /// the selected ship until that arrives.
    /// </summary>
    [Fact]
    public void DragDrawsAPathThatTheShipFollows()
    {
        var ship = Own[0];
        var startPoint = ToScreen(ship.Position);
        touchRig.Touch(startPoint);
        for (var i = 1; i <= 60; i++)
        {
            // The finger follows a quarter of a sine wave: halfway, at step 30, it is about 141 to
            // the side, and at step 60 it is at (200, -60), the point used for the end below.
            touchRig.Touch(startPoint + new Vector2(200 * MathF.Sin(i * MathF.PI / 120), -i));
        }

        Assert.Equal(ship, PathDrawer.GetDargSP());
        // The end is converted while the finger is still down, with the camera that the last touch
        // used.
        BattleSceneOperUtil.GetRayPointByTerrain(startPoint + new Vector2(200, -60), out var endPosition);
        touchRig.LiftFinger();
        Assert.False(PathDrawer.IsDraging());
        // The 60 movements give at most one point each besides the first, and fewer if short steps
        // are merged.
        Assert.InRange(ship.GetPathPoints()!.Count, 20, 61);
        // Path points lie at height 0, so the height of the terrain is removed before comparing.
        Assert.InRange(Vector3.Distance(endPosition with { Y = 0 }, ship.GetPathPoints()![^1].Pos), 0, 4);

        touchRig.Run(0.1f);
        // The hint is found by a name that contains the entity id, so a renamed object would break
        // this lookup.
        var arrow = SceneObject.Find($"SPMovePathHint_SPEI({ship.EntityId})")!
            .GetComponentInChildren<SPMovePathHintMC>()!.m_arrowTran!;
        Assert.True(arrow.Owner.ActiveInHierarchy);
        Assert.InRange(Vector3.Distance(arrow.Position, ship.GetPathPoints()![^1].Pos), 0, 20);
        // This is long enough for the ship to reach the end of its path, after which the arrow
        // disappears.
        touchRig.Run(20f);
        Assert.False(arrow.Owner.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(3.0f, 300, 151)]
    [InlineData(3.2f, 150, 151)]
    [InlineData(3.2f, 250, 200)]
    public void DrawnPathLimitsDistanceAndNumberOfPoints(float stepLength, int stepCount, int expectedCount)
    {
        // Steps of 3.0 are too short, so two of them make a point: 300 steps give 150 points and
        // one more. Steps of 3.2 count singly, so 150 of them also give 151. With 250 steps the
        // path would get 251 points, but it stops at 200.
        var ship = Own[0];
        ship.SetPosOriginal(default);
        PathDrawer.SetDargSP(ship);
        for (var i = 1; i <= stepCount; i++)
        {
            // Steps below the minimum distance are added to the next ones.
            PathDrawer.DargSP(new Vector3(i * stepLength, 5, 0));
        }

        // Passing null finishes the drawing, which has to happen before the path is read.
        PathDrawer.SetDargSP(null);
        Assert.Equal(expectedCount, ship.GetPathPoints()!.Count);
    }

    /// <summary>The ship is destroyed while the player draws its path.</summary>
    [Fact]
    public void LostShipEndsThePathThatIsDrawn()
    {
        var ship = Own[0];
        touchRig.Touch(ToScreen(ship.Position));
        touchRig.Touch(ToScreen(ship.Position) + new Vector2(100, 0));
        touchRig.Touch(ToScreen(ship.Position) + new Vector2(150, 0));
        Assert.True(PathDrawer.IsDraging());
        ship.BeDestroyed();
        // The drawing ends while the battle runs on, with the finger still on the screen.
        touchRig.Run(0.1f);
        Assert.False(PathDrawer.IsDraging());
        // Lifting the finger afterwards must not bring back the path or the marking of the lost
        // ship.
        touchRig.LiftFinger();
        Assert.Equal(SPAuxiliaryHintStateEnum.None, ship.GetSPAuxiliaryHintState());
    }

    /// <summary>While the player steers a ship by hand, one finger turns the camera and two zoom.</summary>
    [Fact]
    public void ManuallySteeredShipsCannotBeSelected()
    {
        BattleRDataManager.Instance.m_battleRData!.m_spOperationType = SPOperationTypeEnum.Drive;
        // The new operation type takes effect through this refresh, so it has to follow the
        // assignment.
        BattleOperManager.Instance.RefreshBattleOper();
        touchRig.Tap(ToScreen(Own[0].Position));
        Assert.False(Selection.HasSelected());

        var yaw = Camera.Euler.Y;
        touchRig.Touch(new Vector2(300, 300));
        touchRig.Touch(new Vector2(320, 300));
        // The last argument is a tolerance, so the camera must have turned by more than 5.
        Assert.NotEqual(yaw, Camera.Euler.Y, 5f);

        var cameraHeight = Camera.Position.Y;
        // The first finger is still down at X 320. The second one moves from 900 to 860, so the
        // gap shrinks from 580 to 540 and the camera rises.
        touchRig.Touch(new Vector2(900, 300), finger: 1);
        touchRig.Touch(new Vector2(860, 300), finger: 1);
        Assert.InRange(Camera.Position.Y, cameraHeight + 10, cameraHeight + 50);
    }

    /// <summary>Dragging moves the camera with the finger, without rotation or zoom.</summary>
    [Fact]
    public void DragOnTheBattlefieldMovesTheCamera()
    {
        var (cameraPosition, cameraRotation) = (Camera.Position, Camera.Euler);
        touchRig.Touch(new Vector2(300, 600));
        touchRig.Touch(new Vector2(320, 600));
        touchRig.Touch(new Vector2(360, 600));
        touchRig.LiftFinger();
        Assert.InRange(Vector3.Distance(cameraPosition, Camera.Position), 40, 200);
        Assert.Equal(cameraPosition.Y, Camera.Position.Y, 0.1f);
        Assert.Equal(cameraRotation.Y, Camera.Euler.Y, 0.1f);
        Assert.False(Selection.HasSelected());

        // A fast drag of a single frame moves the camera just as far.
        var distance = Vector3.Distance(cameraPosition, Camera.Position);
        // The second drag is measured from where the first one ended. It covers the same 60
        // pixels, but in one movement instead of two.
        cameraPosition = Camera.Position;
        touchRig.Touch(new Vector2(300, 600));
        touchRig.Touch(new Vector2(360, 600));
        touchRig.LiftFinger();
        Assert.Equal(distance, Vector3.Distance(cameraPosition, Camera.Position), 0.1f);
    }

    /// <summary>Fingers may move both, which the key that mirrors the mouse simulates, or only one.</summary>
    [Theory]
    [InlineData(-8f, 0f, true, true)]
    [InlineData(0f, 8f, true, false)]
    [InlineData(0f, 8f, false, false)]
    public void TwoFingersZoomOrRotateTheCamera(float x, float y, bool isMirrored, bool isPinch)
    {
        var (cameraPosition, yaw) = (Camera.Position, Camera.Euler.Y);
        // With the mirror key, the main finger is moved and its counterpart follows. Otherwise the
        // second finger moves while the first rests.
        var finger = isMirrored ? 0 : 1;
        if (isMirrored)
        {
            touchRig.Input.Press(Fingers.MirrorKey);
        }
        else
        {
            // X 380 is as far from the middle of the screen at 640 as the moving finger's start at
            // 900, so the gesture begins with the same gap as a mirrored one.
            touchRig.Touch(new Vector2(380, 360));
        }

        for (var i = 0; i < 12; i++)
        {
            // The last of the 12 positions is 88 away from the start. Moving inwards is a pinch,
            // moving along Y turns the line between the fingers.
            touchRig.Touch(new Vector2(900 + i * x, 360 + i * y), finger);
        }

        touchRig.LiftFinger(finger);
        touchRig.Input.Release(Fingers.MirrorKey);
        // Each case checks both effects, so a pinch that also rotates, or a rotation that also
        // zooms, fails.
        Assert.Equal(isPinch, Camera.Position.Y > cameraPosition.Y + 20);
        Assert.Equal(!isPinch, MathF.Abs(Camera.Euler.Y - yaw) > 10);
    }

    [Theory]
    [InlineData(Key.Q)]
    [InlineData(Key.W)]
    public void HeldKeyTurnsADragIntoRotationOrZoom(Key key)
    {
        var (ship, cameraPosition, yaw) = (Own[0], Camera.Position, Camera.Euler.Y);
        touchRig.Input.Press(key);
        for (var i = 0; i < 12; i++)
        {
            // The drag starts on an own ship, where it would draw a path without the key. The
            // ship's place is converted again for each step, because the camera moves during the
            // drag.
            touchRig.Touch(ToScreen(ship.Position) + new Vector2(i * 10, 0));
        }

        touchRig.LiftFinger();
        touchRig.Input.Release(key);
        Assert.False(PathDrawer.IsDraging());
        // W raises the camera and Q turns it, and neither may do the other's part.
        Assert.Equal(key == Key.W, Camera.Position.Y > cameraPosition.Y + 10);
        Assert.Equal(key == Key.Q, MathF.Abs(Camera.Euler.Y - yaw) > 10);
    }

    [Fact]
    public void WheelTurnedForwardZoomsIn()
    {
        var cameraHeight = Camera.Position.Y;
        touchRig.Input.ScrollWheel(2);
        touchRig.Run(0.1f);
        // Zooming in lowers the camera, so the old height minus the new one is positive.
        Assert.InRange(cameraHeight - Camera.Position.Y, 40, 100);
    }

    /// <summary>
    /// Reads the colors that are in use: the hull from the property block of the first renderer
    /// found on the ship, the outline from the ship's own parameters.
    /// </summary>
    private static (Color Hull, Color Outline) GetColors(Spaceship ship)
    {
        var hull = new PropertyBlock();
        ship.RootGO!.GetComponentInChildren<Renderer>()!.GetPropertyBlock(hull);
        ship.GetSPOutlineParam(out _, out var outlineColor, out _, out _);
        return (hull.GetColor(PropertyId.FromName("_TeamColor")), outlineColor);
    }
}
