using FleetEngine;

namespace UITweening;

/// <summary>Base class of tweeners with a start and an end value.</summary>
public abstract class UITweenFromTo<T> : UITweener
{
    [Authored]
    public T From = default!;

    [Authored]
    public T To = default!;

    /// <summary>Value that the target currently has, such as its position or colour.</summary>
    protected abstract T CurrentValue { get; set; }

    public override void SetFrom() => From = CurrentValue;

    public override void SetTo() => To = CurrentValue;

    public override void AssumeFrom() => CurrentValue = From;

    public override void AssumeTo() => CurrentValue = To;
}
