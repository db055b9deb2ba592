namespace FleetEngine;

/// <summary>Moves an object along a <see cref="CameraPath"/> at the speeds of its points. Uses scaled time.</summary>
public sealed class CameraPathAnimator : Component
{
    private Tween? tween;

    /// <summary>Position up to which the path's events have been raised.</summary>
    private float lastEventPosition;

    /// <summary>Raised when the end of the path is reached, but not after <see cref="Stop"/>.</summary>
    public event Action? Finished;

    /// <summary>Path to follow. Null uses the path component on the same object.</summary>
    [Authored]
    public CameraPath? Path
    {
        get => field ?? GetComponent<CameraPath>();
        set;
    }

    [Authored]
    public Transform? AnimatedObject { get; set; }

    [Authored]
    public PathOrientation Orientation { get; set; }

    /// <summary>Target to look at with <see cref="PathOrientation.FollowTransform"/>.</summary>
    [Authored]
    public Transform? OrientationTarget { get; set; }

    /// <summary>Progress along the path, 0 to 1.</summary>
    public float Place { get; private set; }

    public bool IsPlaying => tween is { IsPlaying: true };

    /// <summary>Resumes after a pause, otherwise starts from the beginning.</summary>
    public void Play()
    {
        if (tween is { IsAlive: true })
        {
            tween.Play();
            return;
        }

        if (!Exists(Path))
        {
            EngineLog.Warning($"{Transform.Path} has no camera path.");
            return;
        }

        (Place, lastEventPosition) = (0f, -1f);
        var path = Path;
        tween = Tweens
            .FromTo(0f, path.Duration, path.Duration, seconds => MoveTo(path, path.Curve.GetFractionAtTime(seconds)))
            .SetEase(Ease.Linear)
            .SetOwner(path)
            .OnComplete(() => Callbacks.Raise(Finished));
    }

    public void Pause() => tween?.Pause();

    public void Stop()
    {
        tween?.Kill();
        Place = 0f;
    }

    protected override void OnDisabled() => Stop();

    private void MoveTo(CameraPath path, float fraction)
    {
        var previousPosition = lastEventPosition;
        Place = lastEventPosition = fraction;
        if (Exists(AnimatedObject))
        {
            AnimatedObject.Position = path.PositionAt(fraction);
            RotateTarget(AnimatedObject, path);
        }

        path.RaiseEvents(previousPosition, fraction);
    }

    private void RotateTarget(Transform target, CameraPath path)
    {
        switch (Orientation)
        {
            case PathOrientation.Points:
                target.Rotation = path.RotationAt(Place);
                break;
            case PathOrientation.AlongPath:
                target.Forward = path.DirectionAt(Place);
                break;
            case PathOrientation.FollowTransform when Exists(OrientationTarget):
                target.LookAt(OrientationTarget.Position);
                break;
        }
    }
}
