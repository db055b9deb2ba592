namespace FleetEngine;

/// <summary>
/// What a particle setting can be: a number, a draw between two numbers, or the same with curves over a time from 0 to
/// 1. Whoever is given one keeps a copy of it.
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

    /// <summary>A curve, the same for all particles.</summary>
    public ValueRange(Curve curve, float multiplier = 1f)
        : this(curve, curve, multiplier)
    {
    }

    /// <summary>Each particle keeps its own place between the curves.</summary>
    public ValueRange(Curve low, Curve high, float multiplier = 1f) =>
        (LowCurve, HighCurve, Multiplier) = (low, high, multiplier);

    public float Low { get; set; }

    /// <summary>Where there is just one number, this is it.</summary>
    public float High { get; set; }

    /// <summary>Takes the place of the numbers.</summary>
    public Curve? LowCurve { get; set; }

    public Curve? HighCurve { get; set; }

    /// <summary>Of the curves' values.</summary>
    public float Multiplier { get; set; } = 1f;

    public static implicit operator ValueRange(float value) => new(value);

    /// <summary>The value at a time from 0 to 1, for a draw from 0 to 1.</summary>
    public readonly float At(float time, float draw)
    {
        if (HighCurve is null)
        {
            return Low + (High - Low) * draw;
        }

        var high = HighCurve.Evaluate(time);
        var low = LowCurve is null || LowCurve == HighCurve ? high : LowCurve.Evaluate(time);
        return (low + (high - low) * draw) * Multiplier;
    }
}
