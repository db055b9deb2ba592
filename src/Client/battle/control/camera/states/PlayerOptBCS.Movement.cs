/*
 * Turns input, glides and tweens into changes of FocusPoint, CurZoom and RotationY, from which
 * UpdateCameraTransform places the camera. Glides only store a target, and UpdateSmoothMovement
 * advances them on each update; tweens write to the properties themselves. Zoom has both kinds, so
 * starting one ends the other. Input from the player ends both for zoom, and a pan ends a glide of
 * the focus point.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Sources of camera movement: touch input, smooth moves to a position or zoom, following a ship, and tutorials, whose tweens
// block the others.
internal sealed partial class PlayerOptBCS
{
    private const float MoveSpeed = 0.5f;
    private const float MaxAngle = 100f;
    private const float TurnSpeed = 2.5f;
    private const float LerpTime = 0.5f;
    private const float FollowTime = 30f;
    private const float ZoomTime = 0.45f;
    private const float GlideSpeed = 8f;
    private const float ReplayGlideSpeed = 0.5f;

    private Tween? zoomTween;
    private Tween? rotationTween;
    private Vector3 glideTarget;
    /// <summary>
    /// Seconds left of the glide to glideTarget; zero or less means none.
    /// </summary>
    private float glideTime;
    private float glideSpeed = GlideSpeed;
    /// <summary>
    /// Stays set after the zoom is reached and holds it there until StopZoomGlide clears it.
    /// </summary>
    private float? zoomTarget;
    private float zoomSpeed;
    private Spaceship? followedShip;

    public BattleCameraLockEnum Lock { get; set; }

    /// <summary>True while the player zooms. Meanwhile, the zoom may exceed its limits; afterwards it returns to them.</summary>
    public bool IsZoomRun { get; set; }

    /// <summary>
    /// True after the player has moved, rotated or zoomed the camera, until the next order or tap on an own ship.
    /// </summary>
    public bool IsPlayerControlled { get; set; }

    /// <summary>
    /// Selecting another ship makes this false even though followedShip is still set.
    /// </summary>
    public bool IsFollowing =>
        followedShip is { IsDestroy: false } && followedShip == SPSelectManager.Instance.GetSingleSelectedSP();

    /// <summary>
    /// Needs a living tween of each kind, at least one of them playing. LerpToZoom alone therefore
    /// doesn't block input.
    /// </summary>
    private bool IsTutorialMoving => zoomTween is { IsAlive: true } zoom && rotationTween is { IsAlive: true } turn
        && (zoom.IsPlaying || turn.IsPlaying);

    public void UpdateTouchValue(float zoomDelta, float angleDelta)
    {
        if (IsTutorialMoving)
        {
            return;
        }

        if (zoomDelta != 0 && !Lock.HasFlag(BattleCameraLockEnum.LockZoom))
        {
            StartPlayerControl();
            zoomTween?.Kill(); // would undo the player's zoom
            CurZoom += zoomDelta;
            IsZoomRun = true;
        }

        if (angleDelta != 0 && !Lock.HasFlag(BattleCameraLockEnum.LockRotate))
        {
            StartPlayerControl();
            // One call turns by at most 100 * 2.5 = 250 degrees. That is less than a full turn, so
            // the single wrap in RotationY is enough.
            RotationY += Math.Clamp(angleDelta, -MaxAngle, MaxAngle) * TurnSpeed;
        }
    }

    public void MoveCamera(Vector3 offset)
    {
        if (Lock.HasFlag(BattleCameraLockEnum.LockMove) || IsTutorialMoving)
        {
            return;
        }

        if (offset != default)
        {
            StartPlayerControl();
        }

        // Uses horizontal directions so that the camera's pitch neither slows the movement nor
        // changes the focus point's height.
        var movement = (FlattenDirection(Camera.Right) * offset.X) + (FlattenDirection(Camera.Forward) * offset.Z);
        // Moves faster when zoomed out: the factor is 1 up to zoom 250, 2 at 500 and 8 from 2000
        // on.
        FocusPoint += movement * (MoveSpeed * Math.Clamp(CurZoom * 0.004f, 1f, 8f));
        // Ends a glide even if the offset is zero. While a ship is followed, the next update
        // starts it again.
        glideTime = 0;
    }

    /// <inheritdoc cref="BattleCameraManager.SetFocusPoint"/>
    public void GlideTo(Vector3 pos, bool isByScript)
    {
        if (!IsTutorialMoving)
        {
            // The duration on the next line is 0.625 s at speed 8 and 10 s at speed 0.5. Either
            // way, less than 1% of the distance is left at the end.
            glideSpeed = BattleRDataManager.Instance.IsLOGMode && !isByScript ? ReplayGlideSpeed : GlideSpeed;
            (glideTarget, glideTime) = (BattleUtil.GetWorldPos(pos.X, 0, pos.Z), 5f / glideSpeed);
        }
    }

    public void GlideToZoom(float zoom)
    {
        // A running tween would write to CurZoom as well and compete with the glide.
        zoomTween?.Kill();
        zoomTarget = zoom;
    }

    public void LerpToZoom(float zoom)
    {
        zoomTween?.Kill();
        StopZoomGlide();
        zoomTween = Tweens.To(() => CurZoom, value => CurZoom = value, zoom, LerpTime);
    }

    public void LerpToRotate(float rotation)
    {
        rotationTween?.Kill();
        rotationTween = Tweens.To(() => RotationY, value => RotationY = value, rotation, LerpTime);
    }

    public void SetIsFollowSP(bool isFollow)
    {
        if (!isFollow)
        {
            (followedShip, glideTime) = (null, 0);
        }
        else if (BattleRDataManager.Instance.IsLOGMode)
        {
            // In this mode no ship is followed; the call only ends the player's control.
            IsPlayerControlled = false;
        }
        else
        {
            followedShip = SPSelectManager.Instance.GetSingleSelectedSP();
            // Ends the player's control only if a single selected ship was found; otherwise the
            // flag keeps its value.
            IsPlayerControlled &= followedShip is null;
        }
    }

    private static Vector3 FlattenDirection(Vector3 direction)
    {
        var horizontal = direction with { Y = 0 };
        // A vertical direction has no horizontal part, and normalizing a zero vector would give
        // NaN.
        return horizontal == default ? default : Vector3.Normalize(horizontal);
    }

    private void StartPlayerControl()
    {
        IsPlayerControlled = true;
        StopZoomGlide();
    }

    private void StopZoomGlide() => (zoomTarget, zoomSpeed) = (null, 0);

    private void UpdateSmoothMovement(float deltaTime)
    {
        if (zoomTarget is { } zoom)
        {
            // zoomSpeed carries the velocity from one update to the next, so StopZoomGlide resets
            // it together with the target.
            CurZoom = Maths.SmoothDamp(CurZoom, zoom, ref zoomSpeed, ZoomTime, deltaTime);
        }

        if (glideTime > 0)
        {
            glideTime -= deltaTime;
            FocusPoint = Vector3.Lerp(FocusPoint, glideTarget, Math.Clamp(glideSpeed * deltaTime, 0f, 1f));
        }

        // Renews the target and the time on each update. If the ship is destroyed, the camera
        // glides on to its last position for up to 30 seconds.
        if (followedShip is { IsDestroy: false } && !IsTutorialMoving)
        {
            (glideTarget, glideTime) = (followedShip.Position, FollowTime);
        }
    }

    /// <summary>
    /// Living tweens would go on changing zoom and rotation after the state is left or destroyed.
    /// </summary>
    private void KillTweens()
    {
        zoomTween?.Kill();
        rotationTween?.Kill();
    }
}
