/*
 * Turns the ship owned by EmbattleUIComp while the rotate handle is dragged, and sends its heading
 * when the drag ends with the handle still held. Pointer down sets isHeld and the shared deploying
 * flag, begin drag hides the handles, and each drag step faces the ship towards the scene point
 * under the pointer. Release undoes the hold, whether it comes from this class or from
 * EmbattleUIComp.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Handle for rotating a ship towards the pointer.</summary>
public sealed class BtnRotateComp
{
    private readonly EmbattleUIComp embattleUIComp;
    private readonly SceneObject? root;
    private bool isHeld;

    public BtnRotateComp(EmbattleUIComp embattleUIComp, SceneObject? rootGO)
    {
        (this.embattleUIComp, root) = (embattleUIComp, rootGO);
        if (root is not null)
        {
            UIUtil.AddUIEventByET(root, PointerEventKind.Down, OnPointerDown);
            UIUtil.AddUIEventByET(root, PointerEventKind.BeginDrag, OnBeginDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.Drag, OnDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.EndDrag, EndDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.Up, OnPointerUp);
        }
    }

    public void Destroy()
    {
        if (root is not null)
        {
            UIUtil.ClearUIEventByET(root);
        }
    }

    /// <summary>
    /// Must also be called after a press without a drag, otherwise the battlefield would stay blocked for touches.
    /// </summary>
    internal void Release()
    {
        if (isHeld)
        {
            // Clearing the flag makes further calls do nothing, so pointer up, end of drag and the
            // owner can each call this for the same press.
            isHeld = false;
            embattleUIComp.SetAlpha(false);
            EmbattleUIComp.SetDeploying(false);
        }
    }

    private void OnPointerDown(PointerEvent pointer)
    {
        isHeld = true;
        EmbattleUIComp.SetDeploying(true);
    }

    private void OnBeginDrag(PointerEvent pointer)
    {
        if (isHeld)
        {
            embattleUIComp.SetAlpha(true);
            embattleUIComp.OwnerSP?.ClearPathPoints();
        }
    }

    private void OnDrag(PointerEvent pointer)
    {
        if (isHeld && embattleUIComp.OwnerSP is { } ship
            && BattleSceneOperUtil.GetSceneElementByScreenPos(pointer.Position, out var target, out _))
        {
            // The heading is target minus position: a ship at (10, 0, 5) with the pointer over
            // (13, 0, 9) faces along (3, 0, 4).
            ship.RootTran?.Forward = target - ship.Position;
        }
    }

    private void EndDrag(PointerEvent pointer)
    {
        if (isHeld)
        {
            // Release clears isHeld, so the check above has to come before it.
            Release();
            embattleUIComp.SendPosition();
        }
    }

    private void OnPointerUp(PointerEvent pointer) => Release();
}
