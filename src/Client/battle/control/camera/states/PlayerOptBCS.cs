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
    private const float LessThanMin = 100f;
    private const float MoreThanMax = 200f;
    private const float ReturnSpeed = 5f;
    private const float Turn = 360f;

    private readonly float zoomMin = CSharpCallLuaPort.Instance.GetBattleCameraZoomMin();
    private readonly float zoomMax = CSharpCallLuaPort.Instance.GetBattleCameraZoomMax();
    private readonly Curve? pitches;
    private (Quaternion Rotation, Vector3 Position)? exit;
    private Vector3 focusPoint;
    private float curZoom = 360f;
    private float rotationY;

    public PlayerOptBCS(CameraPlace place)
        : base(place)
    {
        if (BattleResManager.Instance.GetResGOInstanceByRN("BattleCameraAC", ResPathTypeEnum.BattleMisc) is { } curve)
        {
            curve.Transform.SetParent(Root);
            pitches = curve.GetComponent<AnimationCurveMB>()?.m_animationCurve;
        }
    }

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.PlayerOpt;

    public override float CurZoom
    {
        get => curZoom;
        set => curZoom = Math.Clamp(value, zoomMin - LessThanMin, zoomMax + MoreThanMax);
    }

    public override float RotationY
    {
        get => rotationY;
        set => rotationY = value > Turn ? value - Turn : value < -Turn ? value + Turn : value;
    }

    /// <summary>Point on the battlefield that the camera looks at, clamped to the battlefield's border.</summary>
    private Vector3 FocusPoint
    {
        get => focusPoint;
        set => focusPoint = BattleRDataManager.Instance.m_battleRData?.m_bfBorderData is { } border
            ? new Vector3(
                Math.Clamp(value.X, border.Down, border.Up), value.Y, Math.Clamp(value.Z, border.Right, border.Left))
            : value;
    }

    public void SetParam(Vector3 focusPos, float zoom, float rotationY)
    {
        FocusPoint = BattleUtil.GetWorldPos(focusPos.X, focusPos.Y, focusPos.Z);
        (CurZoom, RotationY) = (zoom, rotationY);
        Place(0);
    }

    public override void OnEnter()
    {
        if (exit is { } last)
        {
            (Camera.LocalRotation, Camera.Position) = last;
        }
        else if (BattleRDataManager.Instance.m_battleRData is { } battle)
        {
            Camera.LocalPosition = battle.m_battleCameraPoint;
            Camera.LocalEuler = battle.m_battleCameraAngle;
            var height = battle.m_battleCameraPoint.Y;
            CurZoom = height < zoomMin ? zoomMin : height * HeightToZoom;
            Place(0);
        }
    }

    public override void OnExit()
    {
        exit = (Camera.LocalRotation, Camera.Position);
        IsZoomRun = false; // the end of the player's zoom isn't reported while another state is active
        StopZoomGlide();
        KillTweens();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        KillTweens();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!IsZoomRun && Math.Clamp(curZoom, zoomMin, zoomMax) is var near && near != curZoom)
        {
            CurZoom = float.Lerp(curZoom, near, Math.Clamp(ReturnSpeed * deltaTime, 0f, 1f));
        }

        Glide(deltaTime);
    }

    public override void OnLateUpdate() => Place(
        BattleRDataManager.Instance.IsLOGMode ? Clock.Delta : BattleTimeManager.Instance.m_deltaTime);

    private void Place(float deltaTime)
    {
        const float AtOnce = 0.01f;
        var least = zoomMin - LessThanMin;
        var share = (curZoom - least) / MathF.Max(1f, zoomMax + MoreThanMax - least);
        var target = Maths.Euler(pitches?.Evaluate(share) ?? 0f, rotationY, 0f);
        var speed = CSharpCallLuaPort.Instance.GetBattleCameraRotationParam();
        Camera.LocalRotation = deltaTime < AtOnce
            ? target : Maths.Slerp(Camera.LocalRotation, target, Math.Clamp(speed * deltaTime, 0f, 1f));
        Camera.LocalPosition = focusPoint - (Camera.Forward * curZoom);
    }
}
