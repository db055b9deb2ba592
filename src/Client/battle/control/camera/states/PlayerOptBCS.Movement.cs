using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Sources of camera movement: touch input, smooth moves to a position or zoom, following a ship, and tutorials, whose tweens
// block the others.
internal sealed partial class PlayerOptBCS
{
    private const float MoveSpeed = 0.5f;
    private const float MostAngle = 100f;
    private const float TurnSpeed = 2.5f;
    private const float LerpTime = 0.5f;
    private const float FollowTime = 30f;
    private const float ZoomTime = 0.45f;
    private const float GlideSpeed = 8f;
    private const float ReplayGlideSpeed = 0.5f;

    private Tween? lerpZoom;
    private Tween? lerpRotateY;
    private Vector3 glideTarget;
    private float glideTime;
    private float glideSpeed = GlideSpeed;
    private float? zoomTarget;
    private float zoomSpeed;
    private Spaceship? followed;

    public BattleCameraLockEnum Lock { get; set; }

    /// <summary>True while the player zooms. Meanwhile, the zoom may exceed its limits; afterwards it returns to them.</summary>
    public bool IsZoomRun { get; set; }

    /// <summary>
    /// True after the player has moved, rotated or zoomed the camera, until the next order or tap on an own ship.
    /// </summary>
    public bool IsHeld { get; set; }

    public bool IsFollowing =>
        followed is { IsDestroy: false } && followed == SPSelectManager.Instance.GetSingleSelectedSP();

    private bool IsLed => lerpZoom is { IsAlive: true } zoom && lerpRotateY is { IsAlive: true } turn
        && (zoom.IsPlaying || turn.IsPlaying);

    public void UpdateTouchValue(float zoomDelta, float angleDelta)
    {
        if (IsLed)
        {
            return;
        }

        if (zoomDelta != 0 && !Lock.HasFlag(BattleCameraLockEnum.LockZoom))
        {
            Hold();
            lerpZoom?.Kill(); // would undo the player's zoom
            CurZoom += zoomDelta;
            IsZoomRun = true;
        }

        if (angleDelta != 0 && !Lock.HasFlag(BattleCameraLockEnum.LockRotate))
        {
            Hold();
            RotationY += Math.Clamp(angleDelta, -MostAngle, MostAngle) * TurnSpeed;
        }
    }

    public void MoveCamera(Vector3 offset)
    {
        if (Lock.HasFlag(BattleCameraLockEnum.LockMove) || IsLed)
        {
            return;
        }

        if (offset != default)
        {
            Hold();
        }

        var way = (Flat(Camera.Right) * offset.X) + (Flat(Camera.Forward) * offset.Z);
        FocusPoint += way * (MoveSpeed * Math.Clamp(CurZoom * 0.004f, 1f, 8f));
        glideTime = 0;
    }

    /// <inheritdoc cref="BattleCameraManager.SetFocusPoint"/>
    public void GlideTo(Vector3 pos, bool isByScript)
    {
        if (!IsLed)
        {
            glideSpeed = BattleRDataManager.Instance.IsLOGMode && !isByScript ? ReplayGlideSpeed : GlideSpeed;
            (glideTarget, glideTime) = (BattleUtil.GetWorldPos(pos.X, 0, pos.Z), 5f / glideSpeed);
        }
    }

    public void GlideToZoom(float zoom)
    {
        lerpZoom?.Kill();
        zoomTarget = zoom;
    }

    public void LerpToZoom(float zoom)
    {
        lerpZoom?.Kill();
        StopZoomGlide();
        lerpZoom = Tweens.To(() => CurZoom, value => CurZoom = value, zoom, LerpTime);
    }

    public void LerpToRotate(float rotation)
    {
        lerpRotateY?.Kill();
        lerpRotateY = Tweens.To(() => RotationY, value => RotationY = value, rotation, LerpTime);
    }

    public void SetIsFollowSP(bool isFollow)
    {
        if (!isFollow)
        {
            (followed, glideTime) = (null, 0);
        }
        else if (BattleRDataManager.Instance.IsLOGMode)
        {
            IsHeld = false;
        }
        else
        {
            followed = SPSelectManager.Instance.GetSingleSelectedSP();
            IsHeld &= followed is null;
        }
    }

    private static Vector3 Flat(Vector3 way)
    {
        var flat = way with { Y = 0 };
        return flat == default ? default : Vector3.Normalize(flat);
    }

    private void Hold()
    {
        IsHeld = true;
        StopZoomGlide();
    }

    private void StopZoomGlide() => (zoomTarget, zoomSpeed) = (null, 0);

    private void Glide(float deltaTime)
    {
        if (zoomTarget is { } zoom)
        {
            CurZoom = Maths.SmoothDamp(CurZoom, zoom, ref zoomSpeed, ZoomTime, deltaTime);
        }

        if (glideTime > 0)
        {
            glideTime -= deltaTime;
            FocusPoint = Vector3.Lerp(FocusPoint, glideTarget, Math.Clamp(glideSpeed * deltaTime, 0f, 1f));
        }

        if (followed is { IsDestroy: false } && !IsLed)
        {
            (glideTarget, glideTime) = (followed.Position, FollowTime);
        }
    }

    private void KillTweens()
    {
        lerpZoom?.Kill();
        lerpRotateY?.Kill();
    }
}
