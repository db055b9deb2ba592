using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Small seedable random number generator. Use <see cref="Shared"/> unless results must be reproducible; otherwise create
/// and seed your own instance. Not thread-safe, and not for cryptography.
/// </summary>
public sealed class RandomSource
{
    public RandomSource(int seed) => SetSeed(seed);

    /// <summary>Global generator. Main thread only.</summary>
    public static RandomSource Shared { get; } = new(Environment.TickCount);

    /// <summary>
    /// Global generator for visual effects and sounds. Separate from <see cref="Shared"/>, because the number of effects
    /// varies between runs and would change the sequence of code that seeds the shared generator.
    /// </summary>
    public static RandomSource Effects { get; } = new(Environment.TickCount);

    /// <summary>Complete internal state. Save and restore it to repeat a sequence.</summary>
    public ulong State { get; set; }

    public void SetSeed(int seed) => State = (ulong)(uint)seed * 0x9E3779B97F4A7C15 + 0x632BE59BD9B4E019;

    /// <summary>Random value from 0 to 1, both inclusive.</summary>
    public float Value => (NextBits() >> 8) / 16777215f;

    /// <summary>Random value between two bounds. Both are inclusive and may be swapped.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>
    /// Random integer between two bounds. The second bound is exclusive. If the bounds are swapped, the first is still
    /// inclusive and the second exclusive.
    /// </summary>
    public int Range(int from, int to)
    {
        if (from == to)
        {
            return from;
        }

        var range = (ulong)Math.Abs((long)to - from);
        var offset = (long)(NextBits() * range >> 32);
        return (int)(to > from ? from + offset : from - offset);
    }

    /// <summary>Random direction, uniformly distributed.</summary>
    public Vector3 NextDirection()
    {
        var z = Range(-1f, 1f);
        var (sin, cos) = PortableMath.SinCos(Range(0f, MathF.Tau));
        var radius = MathF.Sqrt(MathF.Max(0f, 1f - z * z));
        return new Vector3(radius * cos, radius * sin, z);
    }

    /// <summary>Random point inside the unit sphere, uniformly distributed.</summary>
    public Vector3 NextPointInSphere() => NextDirection() * PortableMath.Cbrt(Value);

    private ulong NextBits()
    {
        State += 0x9E3779B97F4A7C15;
        var result = State;
        result = (result ^ (result >> 30)) * 0xBF58476D1CE4E5B9;
        result = (result ^ (result >> 27)) * 0x94D049BB133111EB;
        return (result ^ (result >> 31)) >> 32;
    }
}
