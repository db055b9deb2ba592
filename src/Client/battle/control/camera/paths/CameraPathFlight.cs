using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>
/// Playback of one camera path. Either the path's <see cref="CameraPathAnimator"/> moves the camera, or a tween does: to
/// reach the path smoothly, or to only turn the camera to a target. Ends at the end of the path or, with the animator, at
/// the first path event.
/// </summary>
/// <param name="over">Called once at the end, but not after <see cref="Stop"/> or <see cref="Release"/>.</param>
internal sealed class CameraPathFlight(Transform camera, CameraPathAnimator animator, Action over)
{
    private const float GlideTime = 1f;
    private const float UsualLookTime = 5f;

    /// <summary>Seconds by which a camera that a tween moves lags behind its target position.</summary>
    private const float Lag = 0.1f;

    private readonly CameraPath? path = animator.Path;
    private readonly bool looksAtTarget = animator.Orientation == PathOrientation.FollowTransform;
    private Sequence? glide;

    /// <param name="glides">True to move smoothly from the current position to the path, false to jump there.</param>
    public void Begin(bool glides)
    {
        var lookTime = looksAtTarget ? animator.OrientationTarget?.GetComponent<UITweener>()?.Duration : null;
        if (looksAtTarget && !glides)
        {
            glide = new Sequence();
            Follow(lookTime ?? UsualLookTime, isMoving: false);
            return;
        }

        if (path is null)
        {
            over();
            return;
        }

        animator.Owner.Active = true;
        if (glides)
        {
            glide = new Sequence();
            glide.Append(camera.RotateTo(path.RotationAt(0f), GlideTime)).Join(camera.MoveTo(path.PositionAt(0f), GlideTime));
            Follow(path.Length / path.SpeedAt(0f) + (lookTime ?? 0f), isMoving: true);
            return;
        }

        animator.AnimatedObject = camera;
        animator.Finished += over;
        path.EventReached += OnEvent;
        animator.Play();
    }

    public void Play()
    {
        glide?.Play();
        if (glide is null)
        {
            animator.Play();
        }
    }

    public void Pause()
    {
        glide?.Pause();
        animator.Pause();
    }

    /// <summary>
    /// Unsubscribes from the path and kills the tween. The animator keeps moving the camera, for example while the screen
    /// fades to black before the next path.
    /// </summary>
    public void Release()
    {
        glide?.Kill();
        animator.Finished -= over;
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

    private void OnEvent(string name) => over();

    private void Follow(float duration, bool isMoving) => glide!
        .Append(Tweens.FromTo(0f, 1f, duration, place => MoveOn(place, isMoving)))
        .SetOwner(camera).OnComplete(over);

    private void MoveOn(float place, bool isMoving)
    {
        var share = Clock.Delta / Lag;
        if (isMoving)
        {
            camera.MoveSoftlyTo(path!.PositionAt(place), share);
        }

        if (looksAtTarget && EngineObject.Exists(animator.OrientationTarget))
        {
            camera.LookSoftlyAt(animator.OrientationTarget.Position, share);
        }
        else if (!looksAtTarget && path is not null)
        {
            camera.TurnSoftlyTo(path.RotationAt(place), share);
        }
    }
}
