using FleetEngine;

namespace UITweening;

/// <summary>A tweener with its two ends.</summary>
public abstract class UITweenBetween<T> : UITweener
{
    [Authored]
    public T From = default!;

    [Authored]
    public T To = default!;

    /// <summary>What the target shows now, in the terms of the two ends.</summary>
    protected abstract T Shown { get; set; }

    public override void SetFrom() => From = Shown;

    public override void SetTo() => To = Shown;

    public override void AssumeFrom() => Shown = From;

    public override void AssumeTo() => Shown = To;
}
