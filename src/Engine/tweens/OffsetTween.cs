/*
 * Gives each offset an equal share of the duration and eases each share separately, adding the
 * result to the value read in Begin.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Moves a value through a list of offsets from its start value, evenly spaced in time.</summary>
internal sealed class OffsetTween(
    Func<Vector3> getValue, Action<Vector3> setValue, Vector3[] offsets, float duration, bool snapping = false)
    : Tween(duration)
{
    private Vector3 start;

    private protected override void Begin() => start = getValue();

    private protected override void ApplyValues(double fromTime, double toTime, bool isSilent)
    {
        var position = Duration <= 0f ? offsets.Length : toTime / Duration * offsets.Length;
        // With 4 offsets, position 1.5 is halfway in time from offsets[0] to offsets[1]. The end,
        // position 4, is capped to index 3 with fraction 1.
        var index = Math.Min((int)position, offsets.Length - 1);
        var offset = Vector3.Lerp(
            index == 0 ? Vector3.Zero : offsets[index - 1], offsets[index], (float)Easing.Apply(Ease, position - index));
        setValue(start + (snapping ? Vector3.Round(offset) : offset));
    }
}
