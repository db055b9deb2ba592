using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>
/// Playback of one camera path. Either the path's <see cref="CameraPathAnimator"/> moves the camera, or a tween does: to
/// reach the path smoothly, or to only turn the camera to a target. Ends at the end of the path or, with the animator, at
/// the first path event.
/// </summary>
/// <param name="onFinished">Called once at the end, but not after <see cref="Stop"/> or <see cref="Release"/>.</param>
internal sealed class CameraPathFlight(Transform camera, CameraPathAnimator animator, Action onFinished)
{
    private const float GlideTime = 1f;
    private const float DefaultLookTime = 5f;

    /// <summary>Seconds by which a camera that a tween moves lags behind its target position.</summary>
    private const float LagSeconds = 0.1f;

    private readonly CameraPath? path = animator.Path;
    private readonly bool looksAtTarget = animator.Orientation == PathOrientation.FollowTransform;
    private Sequence? moveSequence;

    /// <param name="isSmooth">True to move smoothly from the current position to the path, false to jump there.</param>
    public void Begin(bool isSmooth)
    {
        var lookTime = looksAtTarget ? animator.OrientationTarget?.GetComponent<UITweener>()?.Duration : null;
        if (looksAtTarget && !isSmooth)
        {
            moveSequence = new Sequence();
            StartMovement(lookTime ?? DefaultLookTime, isMoving: false);
            return;
        }

        if (path is null)
        {
            onFinished();
            return;
        }

        animator.Owner.Active = true;
        if (isSmooth)
        {
            moveSequence = new Sequence();
            moveSequence.Append(camera.RotateTo(path.RotationAt(0f), GlideTime)).Join(
                camera.MoveTo(path.PositionAt(0f), GlideTime));
            StartMovement(path.Length / path.SpeedAt(0f) + (lookTime ?? 0f), isMoving: true);
            return;
        }

        animator.AnimatedObject = camera;
        animator.Finished += onFinished;
        path.EventReached += OnEvent;
        animator.Play();
    }

    public void Play()
    {
        moveSequence?.Play();
        if (moveSequence is null)
        {
            animator.Play();
        }
    }

    public void Pause()
    {
        moveSequence?.Pause();
        animator.Pause();
    }

    /// <summary>
    /// Unsubscribes from the path and kills the tween. The animator keeps moving the camera, for example while the screen
    /// fades to black before the next path.
    /// </summary>
    public void Release()
    {
        moveSequence?.Kill();
        animator.Finished -= onFinished;
        path?.EventReached -= OnEvent;
    }

    public void Stop()
    {
        Release();
        if (EngineObject.Exists(animator))
        {
            animator.Stop();
            animator.Owner.Active = false;
        }
    }

    private void OnEvent(string name) => onFinished();

    private void StartMovement(float duration, bool isMoving) => moveSequence!
        .Append(Tweens.FromTo(0f, 1f, duration, fraction => MoveTo(fraction, isMoving)))
        .SetOwner(camera).OnComplete(onFinished);

    private void MoveTo(float pathFraction, bool isMoving)
    {
        var lerpFraction = Clock.Delta / LagSeconds;
        if (isMoving)
        {
            camera.LerpTo(path!.PositionAt(pathFraction), lerpFraction);
        }

        if (looksAtTarget && EngineObject.Exists(animator.OrientationTarget))
        {
            camera.SlerpLookAt(animator.OrientationTarget.Position, lerpFraction);
        }
        else if (!looksAtTarget && path is not null)
        {
            camera.SlerpTo(path.RotationAt(pathFraction), lerpFraction);
        }
    }
}
