using System.Numerics;

namespace FleetEngine;

/// <summary>Property that a <see cref="TweenAnimation"/> changes to the value in <see cref="TweenAnimation.End"/>.</summary>
public enum TweenTarget
{
    /// <summary>Animates the world position.</summary>
    Position,
    LocalPosition,

    /// <summary>Animates the world rotation, given as Euler angles in degrees.</summary>
    Rotation,
    Scale,

    /// <summary>Animates the position relative to the anchors. Uses x and y.</summary>
    AnchoredPosition,

    /// <summary>
    /// Animates the alpha of the canvas group, or of the graphic if there is no canvas group. Uses x.
    /// </summary>
    Alpha,
}

/// <summary>Tween that can be configured in a template.</summary>
public sealed class TweenAnimation : Component
{
    private Tween? tween;

    /// <summary>Raised at the end of the last loop.</summary>
    public event Action? Completed;

    [Authored]
    public TweenTarget Target { get; set; }

    [Authored]
    public Vector3 End { get; set; }

    /// <summary>Seconds per loop, without the delay.</summary>
    [Authored]
    public float Duration { get; set; } = 1f;

    [Authored]
    public float Delay { get; set; }

    [Authored]
    public Ease Ease { get; set; }

    /// <summary>Number of loops; negative for endless.</summary>
    [Authored]
    public int Loops { get; set; } = 1;

    [Authored]
    public LoopKind LoopKind { get; set; }

    [Authored]
    public TweenClock Clock { get; set; }

    [Authored]
    public bool PlayOnStart { get; set; } = true;

    public bool IsPlaying => tween is { IsPlaying: true };

    /// <summary>Starts or resumes the animation.</summary>
    public void Play() => (tween ??= CreateTween()).Play();

    public void Pause() => tween?.Pause();

    public void Restart() => (tween ??= CreateTween()).Restart();

    /// <summary>Returns to the start and pauses.</summary>
    public void Rewind() => tween?.Rewind();

    protected override void OnStarted()
    {
        if (PlayOnStart)
        {
            Play();
        }
    }

    protected override void OnDestroyed() => tween?.Kill();

    private Tween CreateTween()
    {
        var newTween = Target switch
        {
            TweenTarget.LocalPosition => Transform.LocalMoveTo(End, Duration),
            TweenTarget.Rotation => Transform.RotateTo(Maths.Euler(End), Duration),
            TweenTarget.Scale => Transform.ScaleTo(End, Duration),
            TweenTarget.AnchoredPosition => UiRect.Of(this).AnchorMoveTo(new Vector2(End.X, End.Y), Duration),
            TweenTarget.Alpha when GetComponent<CanvasGroup>() is null && GetComponent<Graphic>() is { } graphic =>
                graphic.FadeTo(End.X, Duration),
            TweenTarget.Alpha =>
                (GetComponent<CanvasGroup>() ?? Owner.AddComponent<CanvasGroup>()).FadeTo(End.X, Duration),
            _ => Transform.MoveTo(End, Duration),
        };
        return newTween.SetDelay(Delay).SetEase(Ease).SetLoops(Loops, LoopKind).SetClock(Clock).Keep()
            .OnComplete(() => Callbacks.Raise(Completed));
    }
}
