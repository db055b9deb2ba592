using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The handle that moves a ship within the area where its side draws up. On top of another ship it can't stay.
/// </summary>
public sealed class BtnMoveComp
{
    private readonly EmbattleUIComp embattleUIComp;
    private readonly SceneObject? root;
    private readonly Vector2 minPos;
    private readonly Vector2 maxPos;

    /// <summary>Where the ship stands for certain: as the server has confirmed, or offline as the last drag left it.</summary>
    private Vector3 oldSPPos;
    private Vector3 oldTargetPos;
    private bool isDragging;

    public BtnMoveComp(EmbattleUIComp embattleUIComp, SceneObject? rootGO)
    {
        (this.embattleUIComp, root) = (embattleUIComp, rootGO);
        if (BattleRDataManager.Instance.m_battleRData?.m_osEmbattleData is { } area)
        {
            var (center, half) = (new Vector2(area.Pos.X, area.Pos.Z), new Vector2(area.Width, area.Length) / 2);
            (minPos, maxPos) = (center - half, center + half);
        }

        if (root is not null)
        {
            UIUtil.AddUIEventByET(root, PointerEventKind.BeginDrag, OnBeginDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.Drag, OnDrag);
            UIUtil.AddUIEventByET(root, PointerEventKind.EndDrag, EndDrag);
        }

        BattleEvents.ShipDrawnUp.Listen(OnEmbattleRefreshSPPos);
    }

    public void RecordOldSPPos() => oldSPPos = embattleUIComp.OwnerSP?.Position ?? default;

    public void Destroy()
    {
        BattleEvents.ShipDrawnUp.Listen(OnEmbattleRefreshSPPos, isAdd: false);
        if (root is not null)
        {
            UIUtil.ClearUIEventByET(root);
        }
    }

    /// <summary>Moves the ship to where it stands for certain.</summary>
    internal void PutBack() => embattleUIComp.OwnerSP?.SetPosOriginal(oldSPPos);

    /// <summary>Ends a drag that is under way, and leaves the ship where it is.</summary>
    internal void Release()
    {
        if (!isDragging)
        {
            return;
        }

        isDragging = false;
        embattleUIComp.SetAlpha(false);
        EmbattleUIComp.SetOpering(false);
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

        // A camera that came along would carry the ship on and on.
        BattleCameraManager.Instance.SetIsFollowSP(false);
        isDragging = true;
        embattleUIComp.SetAlpha(true);
        EmbattleUIComp.SetOpering(true);
        RecordOldSPPos();
        ship.ClearPathPoints();
        ship.EnableSPPartCollider(false);
        oldTargetPos = CalcDragTargetPos(ship, pointer.Position);
    }

    private void OnDrag(PointerEvent pointer)
    {
        if (isDragging && embattleUIComp.OwnerSP is { } ship)
        {
            var target = CalcDragTargetPos(ship, pointer.Position);
            var moved = ship.Position + target - oldTargetPos;
            oldTargetPos = target;
            ship.Position = new Vector3(
                BattleMathf.Clamp(moved.X, minPos.X, maxPos.X), 0, BattleMathf.Clamp(moved.Z, minPos.Y, maxPos.Y));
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
            PutBack();
            return;
        }

        embattleUIComp.Report();
        if (BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine)
        {
            RecordOldSPPos(); // nobody confirms it
        }
    }

    private void OnEmbattleRefreshSPPos(int entityId)
    {
        if (embattleUIComp.OwnerSP?.EntityId == entityId)
        {
            RecordOldSPPos();
        }
    }

    /// <summary>The pointer's place in the world, as far from the camera as the ship.</summary>
    private static Vector3 CalcDragTargetPos(Spaceship ship, Vector2 pointer)
    {
        var camera = BattleCameraManager.Instance;
        return camera.ScreenToWorldPoint(new Vector3(pointer, camera.WorldToScreenPoint(ship.Position).Z));
    }
}
