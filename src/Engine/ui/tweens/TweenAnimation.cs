using System.Numerics;

namespace FleetEngine;

/// <summary>What a <see cref="TweenAnimation"/> moves, and how its end is read.</summary>
public enum TweenTarget
{
    /// <summary>The place in the world.</summary>
    Position,
    LocalPosition,

    /// <summary>Euler angles in degrees, in the world.</summary>
    Rotation,
    Scale,

    /// <summary>x and y.</summary>
    AnchoredPosition,

    /// <summary>x is the alpha of the object's canvas group or, without one, of its graphic.</summary>
    Alpha,
}

/// <summary>A tween that stands ready on an object, set up in its template.</summary>
public sealed class TweenAnimation : Component
{
    private Tween? tween;

    /// <summary>Told at the end of the last pass.</summary>
    public event Action? Completed;

    [Authored]
    public TweenTarget Target { get; set; }

    [Authored]
    public Vector3 End { get; set; }

    /// <summary>Seconds of one pass, without the delay.</summary>
    [Authored]
    public float Duration { get; set; } = 1f;

    [Authored]
    public float Delay { get; set; }

    [Authored]
    public Ease Ease { get; set; }

    /// <summary>The number of passes; below 0 without end.</summary>
    [Authored]
    public int Loops { get; set; } = 1;

    [Authored]
    public LoopKind LoopKind { get; set; }

    [Authored]
    public TweenClock Clock { get; set; }

    [Authored]
    public bool PlayOnStart { get; set; } = true;

    public bool IsPlaying => tween is { IsPlaying: true };

    /// <summary>Goes on, or begins when it has not yet.</summary>
    public void Play() => (tween ??= Make()).Play();

    public void Pause() => tween?.Pause();

    public void Restart() => (tween ??= Make()).Restart();

    /// <summary>Back to the start, waiting there.</summary>
    public void Rewind() => tween?.Rewind();

    protected override void OnStarted()
    {
        if (PlayOnStart)
        {
            Play();
        }
    }

    protected override void OnDestroyed() => tween?.Kill();

    private Tween Make()
    {
        var moved = Target switch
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
        return moved.SetDelay(Delay).SetEase(Ease).SetLoops(Loops, LoopKind).SetClock(Clock).Keep()
            .OnComplete(() => Callbacks.Raise(Completed));
    }
}
