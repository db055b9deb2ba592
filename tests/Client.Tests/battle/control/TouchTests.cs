using System.Numerics;
using FleetEngine;
using static FleetClient.Tests.Battles.FieldFingers;

namespace FleetClient.Tests.Battles;

/// <summary>Touch, mouse wheel and keyboard control of a running battle.</summary>
public sealed class TouchTests : IDisposable
{
    private readonly FieldFingers fingers = new();

    private static SPSelectManager Selection => SPSelectManager.Instance;

    private static SPMovePathSetupManager Drawing => SPMovePathSetupManager.Instance;

    private static Transform Camera => BattleCameraManager.Instance.CameraRootTran!;

    public void Dispose() => fingers.Dispose();

    [Fact]
    public void TapsSelectMoveAttackAndDeselect()
    {
        var (ship, enemy) = (Own[0], Enemies[0]);
        fingers.Tap(At(ship.Position));
        Assert.Equal([ship], Selection.GetSelectedSPs());
        Assert.Equal(SPAuxiliaryHintStateEnum.SelectSelfSP, ship.GetSPAuxiliaryHintState());

        // The camera moves smoothly to the ship.
        fingers.Run(1.5f);
        Assert.InRange(Vector2.Distance(At(ship.Position), new Vector2(640, 360)), 0, 20);
        var place = ship.Position + new Vector3(60, 0, -150);
        fingers.Tap(At(place));
        Assert.True(ship.IsMoveToSpecifiedPos());
        Assert.InRange(Vector3.Distance(place, Assert.Single(ship.GetPathPoints()!).Pos), 0, 3);

        fingers.Tap(At(enemy.Position));
        fingers.Run(0.3f);
        Assert.Equal(enemy, ship.GetTargetSP());
        Assert.False(ship.IsMoveToSpecifiedPos());

        // A touch with a second finger down isn't a tap.
        fingers.Touch(new Vector2(100, 100), finger: 1);
        fingers.Tap(At(ship.Position));
        fingers.Lift(finger: 1);
        Assert.True(Selection.HasSelected());
        fingers.Tap(At(ship.Position));
        Assert.False(Selection.HasSelected());
        Assert.Equal(SPAuxiliaryHintStateEnum.None, ship.GetSPAuxiliaryHintState());
    }

    /// <summary>Few players hold the mouse completely still while clicking.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(12, false)]
    public void AClickMayMoveALittle(float way, bool isClick)
    {
        var ship = Own[0];
        Selection.SetOneSelectedSP(ship.EntityId);
        var place = At(ship.Position + new Vector3(60, 0, -150));
        fingers.Touch(place);
        fingers.Touch(place + new Vector2(way, 0));
        fingers.Touch(place + new Vector2(way, 0));
        fingers.Lift();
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
            var place = At(ship.Position);
            fingers.Touch(place);
            fingers.Touch(place + new Vector2(8, 0));
            fingers.Lift();
            Assert.Equal(isSelected, Selection.IsSelected(ship.EntityId));
            Assert.True(ship.IsMoveToSpecifiedPos());
            fingers.Run(0.3f); // otherwise a double click
        }
    }

    /// <summary>The first click moves the camera to the ship, so the second one may hit the battlefield beside it.</summary>
    [Fact]
    public void DoubleClickSelectsAShipWithoutMovingIt()
    {
        foreach (var ship in Own)
        {
            var place = At(ship.Position);
            fingers.Tap(place);
            fingers.Run(0.1f);
            fingers.Tap(place);
            Assert.Equal([ship], Selection.GetSelectedSPs());
            Assert.False(ship.IsMoveToSpecifiedPos());
            fingers.Run(2f);
        }
    }

    /// <summary>The path must reach the last position of the finger, even if the finger rests before it is lifted.</summary>
    [Fact]
    public void DragDrawsAPathThatTheShipFollows()
    {
        var ship = Own[0];
        var begin = At(ship.Position);
        fingers.Touch(begin);
        for (var i = 1; i <= 60; i++)
        {
            fingers.Touch(begin + new Vector2(200 * MathF.Sin(i * MathF.PI / 120), -i));
        }

        Assert.Equal(ship, Drawing.GetDargSP());
        BattleSceneOperUtil.GetRayPointByTerrain(begin + new Vector2(200, -60), out var end);
        fingers.Lift();
        Assert.False(Drawing.IsDraging());
        Assert.InRange(ship.GetPathPoints()!.Count, 20, 61);
        Assert.InRange(Vector3.Distance(end with { Y = 0 }, ship.GetPathPoints()![^1].Pos), 0, 4);
    }

    [Theory]
    [InlineData(3.0f, 300, 151)]
    [InlineData(3.2f, 150, 151)]
    [InlineData(3.2f, 250, 200)]
    public void DrawnPathLimitsDistanceAndNumberOfPoints(float step, int steps, int count)
    {
        var ship = Own[0];
        ship.SetPosOriginal(default);
        Drawing.SetDargSP(ship);
        for (var i = 1; i <= steps; i++)
        {
            // Steps below the minimum distance are added to the next ones.
            Drawing.DargSP(new Vector3(i * step, 5, 0));
        }

        Drawing.SetDargSP(null);
        Assert.Equal(count, ship.GetPathPoints()!.Count);
    }

    /// <summary>The ship is destroyed while the player draws its path.</summary>
    [Fact]
    public void LostShipEndsThePathThatIsDrawn()
    {
        var ship = Own[0];
        fingers.Touch(At(ship.Position));
        fingers.Touch(At(ship.Position) + new Vector2(100, 0));
        fingers.Touch(At(ship.Position) + new Vector2(150, 0));
        Assert.True(Drawing.IsDraging());
        ship.BeDestroyed();
        fingers.Run(0.1f);
        Assert.False(Drawing.IsDraging());
        fingers.Lift();
        Assert.Equal(SPAuxiliaryHintStateEnum.None, ship.GetSPAuxiliaryHintState());
    }

    /// <summary>While the player steers a ship by hand, one finger turns the camera and two zoom.</summary>
    [Fact]
    public void ManuallySteeredShipsCannotBeSelected()
    {
        BattleRDataManager.Instance.m_battleRData!.m_spOperationType = SPOperationTypeEnum.Drive;
        BattleOperManager.Instance.RefreshBattleOper();
        fingers.Tap(At(Own[0].Position));
        Assert.False(Selection.HasSelected());

        var turn = Camera.Euler.Y;
        fingers.Touch(new Vector2(300, 300));
        fingers.Touch(new Vector2(320, 300));
        Assert.NotEqual(turn, Camera.Euler.Y, 5f);

        var height = Camera.Position.Y;
        fingers.Touch(new Vector2(900, 300), finger: 1);
        fingers.Touch(new Vector2(860, 300), finger: 1);
        Assert.InRange(Camera.Position.Y, height + 10, height + 50);
    }

    /// <summary>Dragging moves the camera with the finger, without rotation or zoom.</summary>
    [Fact]
    public void DragOnTheBattlefieldMovesTheCamera()
    {
        var (place, turn) = (Camera.Position, Camera.Euler);
        fingers.Touch(new Vector2(300, 600));
        fingers.Touch(new Vector2(320, 600));
        fingers.Touch(new Vector2(360, 600));
        fingers.Lift();
        Assert.InRange(Vector3.Distance(place, Camera.Position), 40, 200);
        Assert.Equal(place.Y, Camera.Position.Y, 0.1f);
        Assert.Equal(turn.Y, Camera.Euler.Y, 0.1f);
        Assert.False(Selection.HasSelected());

        // A fast drag of a single frame moves the camera just as far.
        var way = Vector3.Distance(place, Camera.Position);
        place = Camera.Position;
        fingers.Touch(new Vector2(300, 600));
        fingers.Touch(new Vector2(360, 600));
        fingers.Lift();
        Assert.Equal(way, Vector3.Distance(place, Camera.Position), 0.1f);
    }

    /// <summary>The second finger is simulated by the key that mirrors the mouse.</summary>
    [Theory]
    [InlineData(-8f, 0f, true)]
    [InlineData(0f, 8f, false)]
    public void TwoFingersZoomOrRotateTheCamera(float x, float y, bool isPinch)
    {
        var (place, turn) = (Camera.Position, Camera.Euler.Y);
        fingers.Input.Press(Fingers.MirrorKey);
        for (var i = 0; i < 12; i++)
        {
            fingers.Touch(new Vector2(900 + i * x, 360 + i * y));
        }

        fingers.Lift();
        fingers.Input.Release(Fingers.MirrorKey);
        Assert.Equal(isPinch, Camera.Position.Y > place.Y + 20);
        Assert.Equal(!isPinch, MathF.Abs(Camera.Euler.Y - turn) > 10);
    }

    [Theory]
    [InlineData(Key.Q)]
    [InlineData(Key.W)]
    public void HeldKeyTurnsADragIntoRotationOrZoom(Key key)
    {
        var (ship, place, turn) = (Own[0], Camera.Position, Camera.Euler.Y);
        fingers.Input.Press(key);
        for (var i = 0; i < 12; i++)
        {
            fingers.Touch(At(ship.Position) + new Vector2(i * 10, 0));
        }

        fingers.Lift();
        fingers.Input.Release(key);
        Assert.False(Drawing.IsDraging());
        Assert.Equal(key == Key.W, Camera.Position.Y > place.Y + 10);
        Assert.Equal(key == Key.Q, MathF.Abs(Camera.Euler.Y - turn) > 10);
    }

    [Fact]
    public void WheelTurnedForwardZoomsIn()
    {
        var height = Camera.Position.Y;
        fingers.Input.ScrollWheel(2);
        fingers.Run(0.1f);
        Assert.InRange(height - Camera.Position.Y, 40, 100);
    }
}
