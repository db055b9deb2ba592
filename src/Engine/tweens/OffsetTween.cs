using System.Numerics;

namespace FleetEngine;

/// <summary>Moves a value through a list of offsets from its start value, evenly spaced in time.</summary>
internal sealed class OffsetTween(
    Func<Vector3> read, Action<Vector3> write, Vector3[] offsets, float duration, bool snapping = false)
    : Tween(duration)
{
    private Vector3 start;

    private protected override void Begin() => start = read();

    private protected override void Show(double from, double to, bool isSilent)
    {
        var place = Duration <= 0f ? offsets.Length : to / Duration * offsets.Length;
        var next = Math.Min((int)place, offsets.Length - 1);
        var offset = Vector3.Lerp(
            next == 0 ? Vector3.Zero : offsets[next - 1], offsets[next], (float)Easing.Apply(Ease, place - next));
        write(start + (snapping ? Vector3.Round(offset) : offset));
    }
}
