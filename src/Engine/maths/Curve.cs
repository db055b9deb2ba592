namespace FleetEngine;

/// <summary>Key of a <see cref="Curve"/>, with the slope on each side. An infinite slope makes a step.</summary>
public readonly record struct CurveKey(float Time, float Value, float InSlope = 0f, float OutSlope = 0f);

/// <summary>Animation curve: cubic interpolation between keys, constant before the first and after the last.</summary>
public sealed class Curve
{
    private readonly List<CurveKey> keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        this.keys = [.. keys];
        this.keys.Sort(static (a, b) => a.Time.CompareTo(b.Time));
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>Time of the last key; 0 if there are no keys.</summary>
    public float Duration => keys.Count == 0 ? 0f : keys[^1].Time;

    public static Curve Constant(float value) => new(new CurveKey(0f, value));

    /// <summary>Creates a straight line between two points.</summary>
    public static Curve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        var slope = endTime == startTime ? 0f : (endValue - startValue) / (endTime - startTime);
        return new Curve(
            new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    public float Evaluate(float time)
    {
        if (keys.Count == 0)
        {
            return 0f;
        }

        if (!(time > keys[0].Time))
        {
            return keys[0].Value;
        }

        if (time >= keys[^1].Time)
        {
            return keys[^1].Value;
        }

        int low = 0, high = keys.Count - 1;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            (low, high) = keys[middle].Time <= time ? (middle, high) : (low, middle);
        }

        return Interpolate(keys[low], keys[high], time);
    }

    private static float Interpolate(CurveKey from, CurveKey to, float time)
    {
        if (float.IsInfinity(from.OutSlope) || float.IsInfinity(to.InSlope))
        {
            return from.Value;
        }

        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value
            + (t3 - 2 * t2 + t) * length * from.OutSlope
            + (3 * t2 - 2 * t3) * to.Value
            + (t3 - t2) * length * to.InSlope;
    }
}
