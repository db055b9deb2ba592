using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Movement by touch input, and smooth movement by the game.
public abstract partial class PlayerOptBaseCS
{
    private const float m_moveSpeed = 0.5f;
    private const float m_moveToTargetSpeed = 10f;
    private const float FollowDistance = 100f;

    private Vector3 m_targetFocusPoint;
    private float m_moveToTargetTime;
    private bool m_isFollowMoveDFleet;

    /// <summary>True while the camera moves smoothly to a point. False during a drag.</summary>
    public bool IsMoving => m_moveToTargetTime > 0f;

    public void ZoomCamera(float zoomDelta)
    {
        CurZoom += zoomDelta;
        m_isZooming = true;
    }

    public void OverZoomCamera() => m_isZooming = false;

    public void SetIsMoving(bool isMoving) => m_isMoving = isMoving;

    /// <param name="offsetV3">Drag distance in pixels: x to the right, z forwards.</param>
    public void MoveCamera(Vector3 offsetV3)
    {
        if (m_cameraTran is not { } camera)
        {
            return;
        }

        var dragFactor = m_moveSpeed * Math.Clamp(m_curZoom * 0.004f, m_minDragFactor, 8f);
        var offset = ToHorizontal(camera.Right) * offsetV3.X + ToHorizontal(camera.Forward) * offsetV3.Z;
        m_focusPoint = ClampToRadius(m_focusPoint + offset * dragFactor, MaxRadius() + m_moveOutDist);
    }

    /// <summary>Points the camera at a position at once.</summary>
    public void InitFocusPoint(Vector3 focusPoint)
    {
        m_focusPoint = m_targetFocusPoint = focusPoint with { Y = 0f };
        UpdateCameraPosition();
    }

    /// <summary>Moves the camera smoothly to a point. To follow an object, call this every frame.</summary>
    /// <param name="isFollowMoveDFleet">True to slow down near the target, for following a fleet.</param>
    public void SetFocusPoint(Vector3 focusPoint, bool isFollowMoveDFleet)
    {
        var target = focusPoint with { Y = 0f };
        m_targetFocusPoint = IsLimitedToMap ? ClampToRadius(target, MaxRadius()) : target;
        (m_isFollowMoveDFleet, m_moveToTargetTime) = (isFollowMoveDFleet, 5f / m_moveToTargetSpeed);
    }

    /// <summary>Stops a smooth movement and no longer follows a fleet.</summary>
    public void CancelLerpMove()
    {
        m_moveToTargetTime = 0f;
        DungeonRDataManager.Instance.m_isCameraFollowDFleet = false;
    }

    /// <summary>
    /// Horizontal distance between a selected element and the camera's focus point, so that the element's panel doesn't
    /// cover it. In world units.
    /// </summary>
    public float CalOffset() => 120f;

    private void MoveToTarget(float deltaTime)
    {
        m_moveToTargetTime -= deltaTime;
        var isNear = m_isFollowMoveDFleet && Vector3.Distance(m_focusPoint, m_targetFocusPoint) <= FollowDistance;
        m_focusPoint = Maths.Lerp(m_focusPoint, m_targetFocusPoint, (isNear ? 1f : m_moveToTargetSpeed) * deltaTime);
    }

    private static Vector3 ToHorizontal(Vector3 direction) => Maths.Normalize(direction with { Y = 0f });
}
