namespace FleetEngine;

/// <summary>
/// Value of a particle setting: a constant, a random value between two constants, or the same with curves over a time
/// from 0 to 1.
/// </summary>
public record struct ValueRange
{
    public ValueRange()
        : this(0f)
    {
    }

    public ValueRange(float value)
        : this(value, value)
    {
    }

    public ValueRange(float low, float high) => (Low, High) = (low, high);

    /// <summary>One curve for all particles.</summary>
    public ValueRange(Curve curve, float multiplier = 1f)
        : this(curve, curve, multiplier)
    {
    }

    /// <summary>Random value between two curves. Each particle keeps its random fraction.</summary>
    public ValueRange(Curve low, Curve high, float multiplier = 1f) =>
        (LowCurve, HighCurve, Multiplier) = (low, high, multiplier);

    public float Low { get; set; }

    /// <summary>Upper limit of the random value. Equal to <see cref="Low"/> for a constant.</summary>
    public float High { get; set; }

    /// <summary>Curve for the lower limit. If curves are set, the constants are ignored.</summary>
    public Curve? LowCurve { get; set; }

    public Curve? HighCurve { get; set; }

    /// <summary>Factor for the curves.</summary>
    public float Multiplier { get; set; } = 1f;

    public static implicit operator ValueRange(float value) => new(value);

    /// <summary>Evaluates the setting at a time from 0 to 1, with a random number from 0 to 1.</summary>
    public readonly float Evaluate(float time, float random)
    {
        if (HighCurve is null)
        {
            return Low + (High - Low) * random;
        }

        var high = HighCurve.Evaluate(time);
        var low = LowCurve is null || LowCurve == HighCurve ? high : LowCurve.Evaluate(time);
        return (low + (high - low) * random) * Multiplier;
    }
}
