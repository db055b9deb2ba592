using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Handle for dragging a ship within the deployment area. A ship can't be dropped on another one.</summary>
public sealed class BtnMoveComp
{
    private readonly EmbattleUIComp embattleUIComp;
    private readonly SceneObject? root;
    private readonly Vector2 minPos;
    private readonly Vector2 maxPos;

    /// <summary>Last valid position: confirmed by the server or, offline, set by the last drag.</summary>
    private Vector3 lastValidPosition;
    private Vector3 lastDragPosition;
    private bool isDragging;

    public BtnMoveComp(EmbattleUIComp embattleUIComp, SceneObject? rootGO)
    {
        (this.embattleUIComp, root) = (embattleUIComp, rootGO);
        if (BattleRDataManager.Instance.m_battleRData?.m_osEmbattleData is { } area)
        {
            var (center, halfSize) = (new Vector2(area.Pos.X, area.Pos.Z), new Vector2(area.Width, area.Length) / 2);
            (minPos, maxPos) = (center - halfSize, center + halfSize);
        }

        if (root is not null)
        {
            UIUtil.AddUIEventByET(root, PointerEventKind.BeginDrag, OnBeginDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.Drag, OnDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.EndDrag, EndDrag);
        }

        BattleEvents.ShipDeployed.Listen(OnEmbattleRefreshSPPos);
    }

    public void RecordOldSPPos() => lastValidPosition = embattleUIComp.OwnerSP?.Position ?? default;

    public void Destroy()
    {
        BattleEvents.ShipDeployed.Listen(OnEmbattleRefreshSPPos, isAdd: false);
        if (root is not null)
        {
            UIUtil.ClearUIEventByET(root);
        }
    }

    /// <summary>Moves the ship back to its last valid position.</summary>
    internal void RestorePosition() => embattleUIComp.OwnerSP?.SetPosOriginal(lastValidPosition);

    /// <summary>Ends the current drag and leaves the ship at its position.</summary>
    internal void Release()
    {
        if (!isDragging)
        {
            return;
        }

        isDragging = false;
        embattleUIComp.SetAlpha(false);
        EmbattleUIComp.SetDeploying(false);
        if (embattleUIComp.OwnerSP is { } ship)
        {
            ship.EnableSPPartCollider(true);
            ship.m_isDrag = false;
            ship.SetOutLine(true);
        }
    }

    private void OnBeginDrag(PointerEvent pointer)
    {
        if (embattleUIComp.OwnerSP is not { } ship)
        {
            return;
        }

        // A camera that follows the ship would move the drag target with it, endlessly.
        BattleCameraManager.Instance.SetIsFollowSP(false);
        isDragging = true;
        embattleUIComp.SetAlpha(true);
        EmbattleUIComp.SetDeploying(true);
        RecordOldSPPos();
        ship.ClearPathPoints();
        ship.EnableSPPartCollider(false);
        lastDragPosition = CalcDragTargetPos(ship, pointer.Position);
    }

    private void OnDrag(PointerEvent pointer)
    {
        if (isDragging && embattleUIComp.OwnerSP is { } ship)
        {
            var dragPosition = CalcDragTargetPos(ship, pointer.Position);
            var newPosition = ship.Position + dragPosition - lastDragPosition;
            lastDragPosition = dragPosition;
            ship.Position = new Vector3(
                BattleMathf.Clamp(newPosition.X, minPos.X, maxPos.X), 0, BattleMathf.Clamp(newPosition.Z, minPos.Y, maxPos.Y));
            ship.m_isDrag = true;
        }
    }

    private void EndDrag(PointerEvent pointer)
    {
        if (!isDragging)
        {
            return;
        }

        Release();
        if (embattleUIComp.OwnerSP is { m_isCollisionSP: true })
        {
            RestorePosition();
            return;
        }

        embattleUIComp.SendPosition();
        if (BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine)
        {
            RecordOldSPPos(); // offline no server confirms it
        }
    }

    private void OnEmbattleRefreshSPPos(int entityId)
    {
        if (embattleUIComp.OwnerSP?.EntityId == entityId)
        {
            RecordOldSPPos();
        }
    }

    /// <summary>World position under the pointer, at the ship's distance from the camera.</summary>
    private static Vector3 CalcDragTargetPos(Spaceship ship, Vector2 pointer)
    {
        var camera = BattleCameraManager.Instance;
        return camera.ScreenToWorldPoint(new Vector3(pointer, camera.WorldToScreenPoint(ship.Position).Z));
    }
}
