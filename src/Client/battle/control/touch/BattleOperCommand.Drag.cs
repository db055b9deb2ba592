using System.Numerics;
using FleetEngine;

namespace FleetClient;

// One-finger drags. Once a drag has begun, every movement counts, so that a slow finger can draw a path as well.
public sealed partial class BattleOperCommand
{
    private const float RotationPerPixel = 0.1f;
    private const float ZoomPerPixel = 0.2f;

    /// <summary>Extra width of the scroll area at the screen edges while a ship's path is drawn, in HUD units.</summary>
    private const float EdgeRange = 50f;

    private const float EdgeSpeed = 0.005f;

    /// <summary><see cref="EdgeSpeed"/> is a speed per frame at this frame rate.</summary>
    private const float EdgeFrameRate = 60f;

    private readonly LTDragComp dragDetector;

    /// <summary>Finger that drags on the battlefield. Null between drags and during a drag that started on the UI.</summary>
    private Finger? dragFinger;

    /// <summary>The player's ship under a finger that hasn't moved far enough yet to draw its path.</summary>
    private Spaceship? touchedShip;

    private bool isDrawingPath;
    private bool hasPassedThreshold;

    public BattleOperCommand() => dragDetector = new LTDragComp(DragBeginCB, null, DragEndCB);

    /// <summary>True while the player moves or turns a ship before the battle: the HUD handles drags then.</summary>
    private static bool CanDrag => BattleRDataManager.Instance.m_battleRData is { m_isEmbattleOpering: true }
        && (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.OpeningEnd)
            || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));

    /// <summary>
    /// True once the finger has moved far enough for a drag. A click with a slightly moving mouse is still a tap.
    /// </summary>
    private bool IsDraging => dragFinger is { } finger && (hasPassedThreshold || IsFarFromStart(finger));

    public override void Destroy()
    {
        dragDetector.Destroy();
        (dragFinger, touchedShip, isDrawingPath) = (null, null, false);
    }

    private static bool IsFarFromStart(Finger finger) =>
        Vector2.Distance(finger.Position, finger.StartPosition) >= UiEvents.DragThreshold;

    private static bool IsCameraKeyHeld => Input.IsHeld(Key.Q) || Input.IsHeld(Key.W);

    private void DragBeginCB(Finger finger)
    {
        if (finger.StartedOverUi)
        {
            return;
        }

        (dragFinger, hasPassedThreshold) = (finger, false);
        if (IsCameraKeyHeld || CanDrag)
        {
            return;
        }

        BattleCamera.SetIsFollowSP(false);
        if (BattleRDataManager.Instance is not { CanDragSPMove: true, IsLOGMode: false })
        {
            return;
        }

        BattleSceneOperUtil.GetSceneElementByScreenPos(finger.Position, out _, out var ship);
        touchedShip = ship?.IsBelongToMainViewRole() == true ? ship : null;
    }

    private void DragEndCB(Finger finger)
    {
        // A tap selects by itself. A slow click on one of several selected ships keeps them all.
        if (touchedShip is { } ship && (finger.TapCount == 0 || IsDraging) && !SPSelectManager.Instance.IsSelected(ship.EntityId))
        {
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        }

        dragFinger = null;
        BattleCamera.SetIsZoomRun(false); // a drag with W may have exceeded the zoom limits
        EndShipDrag();
    }

    private void EndShipDrag()
    {
        touchedShip = null;
        if (isDrawingPath)
        {
            isDrawingPath = false;
            SPMovePathSetupManager.Instance.SetDargSP(null);
        }
    }

    private void UpdateDrag()
    {
        if (dragFinger is not { } finger)
        {
            return;
        }

        hasPassedThreshold |= IsFarFromStart(finger);
        if (CanDrag)
        {
            return;
        }

        if (Input.IsHeld(Key.Q))
        {
            BattleCamera.UpdateTouchValue(0, finger.Delta.X * RotationPerPixel);
        }
        else if (Input.IsHeld(Key.W))
        {
            BattleCamera.UpdateTouchValue(finger.Delta.X * ZoomPerPixel, 0);
        }
        else if (touchedShip is not null || isDrawingPath)
        {
            DrawShipPath(finger);
        }
        else
        {
            BattleCamera.MoveCamera(new Vector3(-finger.Delta.X, 0, -finger.Delta.Y));
        }
    }

    /// <summary>
    /// Draws the touched ship's path. Starts it only after the finger has moved away: a new path replaces the ship's orders,
    /// which a click must not do.
    /// </summary>
    private void DrawShipPath(Finger finger)
    {
        if (!hasPassedThreshold)
        {
            return;
        }

        if (touchedShip is { } ship)
        {
            (touchedShip, isDrawingPath) = (null, true);
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            SPMovePathSetupManager.Instance.SetDargSP(ship);
        }

        ScrollAtEdge(finger.Position);
        UpdateDragPathSP(finger);
    }

    private static void ScrollAtEdge(Vector2 position)
    {
        var screen = ScreenManager.Instance;
        position = screen.FromPixels(position);
        if (screen.IsInScreenEdgeArea(position, EdgeRange))
        {
            var movement = (position - screen.m_screenCenterPos) * (EdgeSpeed * EdgeFrameRate * Clock.UnscaledDelta);
            BattleCamera.MoveCamera(new Vector3(movement.X, 0, movement.Y));
        }
    }

    /// <summary>
    /// Extends the ship's path to the battlefield position under the finger, clamped to the battlefield's border.
    /// </summary>
    private static void UpdateDragPathSP(Finger finger)
    {
        if (BattleSceneOperUtil.GetRayPointByTerrain(finger.Position, out var position))
        {
            SPMovePathSetupManager.Instance.DargSP(
                BattleRDataManager.Instance.IsOverBFBorder(position, out var clampedPosition) ? clampedPosition : position);
        }
    }
}
