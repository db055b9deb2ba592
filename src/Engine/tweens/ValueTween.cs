namespace FleetEngine;

/// <summary>Animates a value from its current state, or from a given start, to an end.</summary>
internal sealed class ValueTween<T>(
    Func<T>? read, T from, T to, float duration, Action<T> write, Func<T, T, float, T> mix) : Tween(duration)
{
    private readonly T end = to;
    private T start = from;

    private protected override void Begin() => start = read is null ? start : read();

    private protected override void Show(double from, double to, bool isSilent) =>
        write(mix(start, end, Duration <= 0f ? 1f : (float)Easing.Apply(Ease, to / Duration)));
}
