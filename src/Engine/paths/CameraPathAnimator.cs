namespace FleetEngine;

/// <summary>Moves an object along a path at the speeds of its points, in scaled time.</summary>
public sealed class CameraPathAnimator : Component
{
    private Tween? flight;

    /// <summary>Up to where the path's events have been told.</summary>
    private float told;

    /// <summary>Told when the end of the path is reached; a stop does not count.</summary>
    public event Action? Finished;

    /// <summary>None stands for the path on this object.</summary>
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

    /// <summary>What the animated object looks at when it follows a transform.</summary>
    [Authored]
    public Transform? OrientationTarget { get; set; }

    /// <summary>The share of the path that lies behind, 0 to 1.</summary>
    public float Place { get; private set; }

    public bool IsPlaying => flight is { IsPlaying: true };

    /// <summary>Goes on after a pause, else begins at the start.</summary>
    public void Play()
    {
        if (flight is { IsAlive: true })
        {
            flight.Play();
            return;
        }

        if (!Exists(Path))
        {
            EngineLog.Warning($"{Transform.Path} has no path to move along.");
            return;
        }

        (Place, told) = (0f, -1f);
        var path = Path;
        flight = Tweens
            .FromTo(0f, path.Duration, path.Duration, seconds => MoveTo(path, path.Curve.PlaceAfter(seconds)))
            .SetEase(Ease.Linear)
            .SetOwner(path)
            .OnComplete(() => Callbacks.Raise(Finished));
    }

    public void Pause() => flight?.Pause();

    public void Stop()
    {
        flight?.Kill();
        Place = 0f;
    }

    protected override void OnDisabled() => Stop();

    private void MoveTo(CameraPath path, float place)
    {
        var last = told;
        Place = told = place;
        if (Exists(AnimatedObject))
        {
            AnimatedObject.Position = path.PositionAt(place);
            Turn(AnimatedObject, path);
        }

        path.Pass(last, place);
    }

    private void Turn(Transform moved, CameraPath path)
    {
        switch (Orientation)
        {
            case PathOrientation.Points:
                moved.Rotation = path.RotationAt(Place);
                break;
            case PathOrientation.AlongPath:
                moved.Forward = path.DirectionAt(Place);
                break;
            case PathOrientation.FollowTransform when Exists(OrientationTarget):
                moved.LookAt(OrientationTarget.Position);
                break;
        }
    }
}
