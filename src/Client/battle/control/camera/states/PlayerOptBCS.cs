/*
 * Places the camera from three values: the focus point, the zoom as distance from it, and the
 * rotation around it. Their setters enforce the limits, whoever writes to them. OnUpdate brings
 * the zoom back into its range and advances the glides, then OnLateUpdate computes the transform
 * from the result. OnExit saves the transform and OnEnter restores it, or takes the battle's start
 * values if none was saved.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Camera state controlled by the player. Looks at a point on the battlefield; the greater the distance, the steeper the
/// view.
/// </summary>
internal sealed partial class PlayerOptBCS : BaseBattleCameraState
{
    private const float HeightToZoom = 1.7f;
    private const float MinZoomTolerance = 100f;
    private const float MaxZoomTolerance = 200f;
    private const float ReturnSpeed = 5f;
    private const float Turn = 360f;

    private readonly float zoomMin = CSharpCallLuaPort.Instance.GetBattleCameraZoomMin();
    private readonly float zoomMax = CSharpCallLuaPort.Instance.GetBattleCameraZoomMax();
    /// <summary>
    /// Pitch in degrees over the zoom range, from 0 to 1. Without a curve the pitch is 0.
    /// </summary>
    private readonly Curve? pitchCurve;
    private (Quaternion Rotation, Vector3 Position)? savedTransform;
    private Vector3 focusPoint;
    private float curZoom = 360f;
    private float rotationY;

    public PlayerOptBCS(CameraParameters parameters)
        : base(parameters)
    {
        if (BattleResManager.Instance.GetResGOInstanceByRN("BattleCameraAC", ResPathTypeEnum.BattleMisc) is { } curve)
        {
            curve.Transform.SetParent(Root);
            pitchCurve = curve.GetComponent<AnimationCurveMB>()?.m_animationCurve;
        }
    }

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.PlayerOpt;

    public override float CurZoom
    {
        get => curZoom;
        // Lets the zoom go 100 below the minimum and 200 above the maximum; OnUpdate brings it
        // back once the player stops zooming.
        set => curZoom = Math.Clamp(value, zoomMin - MinZoomTolerance, zoomMax + MaxZoomTolerance);
    }

    public override float RotationY
    {
        get => rotationY;
        // Keeps the angle within -360..360 by one turn at most: 370 becomes 10 and -370 becomes
        // -10. A single step must therefore not exceed a full turn.
        set => rotationY = value > Turn ? value - Turn : value < -Turn ? value + Turn : value;
    }

    /// <summary>Point on the battlefield that the camera looks at, clamped to the battlefield's border.</summary>
    private Vector3 FocusPoint
    {
        get => focusPoint;
        // X runs from Down to Up and Z from Right to Left. Y isn't limited, and without border
        // data nothing is.
        set => focusPoint = BattleRDataManager.Instance.m_battleRData?.m_bfBorderData is { } border
            ? new Vector3(
                Math.Clamp(value.X, border.Down, border.Up), value.Y, Math.Clamp(value.Z, border.Right, border.Left))
            : value;
    }

    public void SetParam(Vector3 focusPos, float zoom, float rotationY)
    {
        FocusPoint = BattleUtil.GetWorldPos(focusPos.X, focusPos.Y, focusPos.Z);
        (CurZoom, RotationY) = (zoom, rotationY);
        // A delta of 0 applies the new view at once instead of turning towards it.
        UpdateCameraTransform(0);
    }

    public override void OnEnter()
    {
        if (savedTransform is { } saved)
        {
            (Camera.LocalRotation, Camera.Position) = saved;
        }
        else if (BattleRDataManager.Instance.m_battleRData is { } battle)
        {
            Camera.LocalPosition = battle.m_battleCameraPoint;
            Camera.LocalEuler = battle.m_battleCameraAngle;
            var height = battle.m_battleCameraPoint.Y;
            // Derives the distance from the start height: with a minimum of 150, a height of 200
            // gives 340 and a height of 100 gives 150.
            CurZoom = height < zoomMin ? zoomMin : height * HeightToZoom;
            UpdateCameraTransform(0);
        }
    }

    public override void OnExit()
    {
        savedTransform = (Camera.LocalRotation, Camera.Position);
        IsZoomRun = false; // the end of the player's zoom isn't reported while another state is active
        StopZoomGlide();
        KillTweens();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // The tweens call this object's setters, so they must not outlive it.
        KillTweens();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!IsZoomRun && Math.Clamp(curZoom, zoomMin, zoomMax) is var clampedZoom && clampedZoom != curZoom)
        {
            // Covers part of the excess on each update: at 0.02 s it is 10%, so a zoom 100 beyond
            // the limit moves back by 10.
            CurZoom = float.Lerp(curZoom, clampedZoom, Math.Clamp(ReturnSpeed * deltaTime, 0f, 1f));
        }

        UpdateSmoothMovement(deltaTime);
    }

    /// <summary>
    /// Runs after OnUpdate has changed zoom and focus point. Outside of log mode, the camera turns
    /// at the pace of battle time.
    /// </summary>
    public override void OnLateUpdate() => UpdateCameraTransform(
        BattleRDataManager.Instance.IsLOGMode ? Clock.Delta : BattleTimeManager.Instance.m_deltaTime);

    private void UpdateCameraTransform(float deltaTime)
    {
        // For a shorter delta, in seconds, the rotation jumps to its target. SetParam and OnEnter
        // pass 0 to get this.
        const float SnapThreshold = 0.01f;
        var minZoom = zoomMin - MinZoomTolerance;
        // Covers the range including tolerances. With limits of 200 and 1000 it spans 100 to 1200,
        // so zoom 650 gives 0.5. The lower bound of 1 prevents a division by zero.
        var fraction = (curZoom - minZoom) / MathF.Max(1f, zoomMax + MaxZoomTolerance - minZoom);
        var targetRotation = Maths.Euler(pitchCurve?.Evaluate(fraction) ?? 0f, rotationY, 0f);
        var rotationSpeed = CSharpCallLuaPort.Instance.GetBattleCameraRotationParam();
        Camera.LocalRotation = deltaTime < SnapThreshold
            ? targetRotation : Maths.Slerp(Camera.LocalRotation, targetRotation, Math.Clamp(rotationSpeed * deltaTime, 0f, 1f));
        // Must come after the rotation is set, because Forward depends on it. Stepping back along
        // the view keeps the focus point in the centre even while the camera is still turning.
        Camera.LocalPosition = focusPoint - (Camera.Forward * curZoom);
    }
}
