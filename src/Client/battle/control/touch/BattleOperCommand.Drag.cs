using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Drags with one finger. Once one has begun, every movement counts, so that slow fingers draw as well.
public sealed partial class BattleOperCommand
{
    /// <summary>Pixels that a finger leaves its place by to lay a path, or to be no tap any more, squared.</summary>
    private const float DragSPDisTV = 50f;

    private const float TurnPerPixel = 0.1f;
    private const float ZoomPerPixel = 0.2f;

    /// <summary>How much wider the edge of the screen is to a finger with a ship.</summary>
    private const float EdgeRange = 50f;

    private const float EdgeSpeed = 0.005f;

    /// <summary>Frames a second for which the speed at the edge is meant.</summary>
    private const float EdgeFrameRate = 60f;

    private readonly LTDragComp ltDragComp;

    /// <summary>None between drags, and for one that began on the interface.</summary>
    private Finger? dragFinger;

    private bool isDragSP;
    private bool hasLeftPlace;

    public BattleOperCommand() => ltDragComp = new LTDragComp(DragBeginCB, null, DragEndCB);

    /// <summary>Drags belong to whoever draws up the ships before the battle.</summary>
    private static bool CanDrag => BattleRDataManager.Instance.m_battleRData is { m_isEmbattleOpering: true }
        && (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.OpeningEnd)
            || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));

    /// <summary>A mouse that hardly moves while it clicks on the field has dragged nothing yet.</summary>
    private bool IsDraging => dragFinger is not null && (isDragSP || hasLeftPlace);

    public override void Destroy()
    {
        ltDragComp.Destroy();
        (dragFinger, isDragSP) = (null, false);
    }

    private static bool IsCameraKeyHeld => Input.IsHeld(Key.Q) || Input.IsHeld(Key.W);

    private void DragBeginCB(Finger finger)
    {
        if (finger.StartedOverUi)
        {
            return;
        }

        (dragFinger, hasLeftPlace) = (finger, false);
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
        if (ship?.IsBelongToMainViewRole() == true)
        {
            isDragSP = true;
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            SPMovePathSetupManager.Instance.SetDargSP(ship);
        }
    }

    private void DragEndCB(Finger finger)
    {
        dragFinger = null;
        BattleCamera.SetIsZoomRun(false); // W may have zoomed beyond the limits
        DropSP();
    }

    private void DropSP()
    {
        if (isDragSP)
        {
            isDragSP = false;
            SPMovePathSetupManager.Instance.SetDargSP(null);
        }
    }

    private void UpdateDrag()
    {
        if (dragFinger is not { } finger)
        {
            return;
        }

        hasLeftPlace |= Vector2.DistanceSquared(finger.Position, finger.StartPosition) > DragSPDisTV;
        if (CanDrag)
        {
            return;
        }

        if (Input.IsHeld(Key.Q))
        {
            BattleCamera.UpdateTouchValue(0, finger.Delta.X * TurnPerPixel);
        }
        else if (Input.IsHeld(Key.W))
        {
            BattleCamera.UpdateTouchValue(finger.Delta.X * ZoomPerPixel, 0);
        }
        else if (isDragSP)
        {
            ScrollAtEdge(finger.Position);
            UpdateDragPathSP(finger);
        }
        else
        {
            BattleCamera.MoveCamera(new Vector3(-finger.Delta.X, 0, -finger.Delta.Y));
        }
    }

    private static void ScrollAtEdge(Vector2 position)
    {
        var screen = ScreenManager.Instance;
        position = screen.FromPixels(position);
        if (screen.IsInScreenEdgeArea(position, EdgeRange))
        {
            var way = (position - screen.m_screenCenterPos) * (EdgeSpeed * EdgeFrameRate * Clock.UnscaledDelta);
            BattleCamera.MoveCamera(new Vector3(way.X, 0, way.Y));
        }
    }

    /// <summary>Leads the path to the place under the finger, or to the border before it.</summary>
    private void UpdateDragPathSP(Finger finger)
    {
        if (hasLeftPlace && BattleSceneOperUtil.GetRayPointByTerrain(finger.Position, out var place))
        {
            SPMovePathSetupManager.Instance.DargSP(
                BattleRDataManager.Instance.IsOverBFBorder(place, out var inside) ? inside : place);
        }
    }
}
