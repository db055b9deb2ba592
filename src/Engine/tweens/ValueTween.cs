namespace FleetEngine;

/// <summary>Animates a value from its current state, or from a given start, to an end.</summary>
internal sealed class ValueTween<T>(
    Func<T>? getValue, T startValue, T endValue, float duration, Action<T> setValue, Func<T, T, float, T> lerp) : Tween(duration)
{
    private readonly T end = endValue;
    private T start = startValue;

    private protected override void Begin() => start = getValue is null ? start : getValue();

    private protected override void ApplyValues(double fromTime, double toTime, bool isSilent) =>
        setValue(lerp(start, end, Duration <= 0f ? 1f : (float)Easing.Apply(Ease, toTime / Duration)));
}
