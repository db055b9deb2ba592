using FleetEngine;

namespace UITweening;

/// <summary>Base class of tweeners with a start and an end value.</summary>
public abstract class UITweenBetween<T> : UITweener
{
    [Authored]
    public T From = default!;

    [Authored]
    public T To = default!;

    /// <summary>Value that the target currently has, such as its position or colour.</summary>
    protected abstract T Shown { get; set; }

    public override void SetFrom() => From = Shown;

    public override void SetTo() => To = Shown;

    public override void AssumeFrom() => Shown = From;

    public override void AssumeTo() => Shown = To;
}
