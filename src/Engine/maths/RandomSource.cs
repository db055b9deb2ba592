using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A small seedable generator. <see cref="Shared"/> serves everything whose draws need not repeat; code that seeds
/// makes an instance of its own. Not for secrets, and not for several threads at once.
/// </summary>
public sealed class RandomSource
{
    public RandomSource(int seed) => Seed(seed);

    /// <summary>The generator that the whole process shares; main thread only.</summary>
    public static RandomSource Shared { get; } = new(Environment.TickCount);

    /// <summary>
    /// The same for what is only seen or heard. How much of that there is differs from run to run, and what the shared one
    /// is seeded for has to repeat all the same.
    /// </summary>
    public static RandomSource Looks { get; } = new(Environment.TickCount);

    /// <summary>Everything the next draws depend on: store it and set it again to repeat them.</summary>
    public ulong State { get; set; }

    public void Seed(int seed) => State = (ulong)(uint)seed * 0x9E3779B97F4A7C15 + 0x632BE59BD9B4E019;

    /// <summary>From 0 to 1, both ends possible.</summary>
    public float Value => (Next() >> 8) / 16777215f;

    /// <summary>Both ends possible; swapped bounds are accepted.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>
    /// Without the upper end. Swapped bounds are accepted: the first one stays possible, the second one is never drawn.
    /// </summary>
    public int Range(int from, int to)
    {
        if (from == to)
        {
            return from;
        }

        var span = (ulong)Math.Abs((long)to - from);
        var offset = (long)(Next() * span >> 32);
        return (int)(to > from ? from + offset : from - offset);
    }

    /// <summary>A direction, uniform over the sphere.</summary>
    public Vector3 UnitVector()
    {
        var z = Range(-1f, 1f);
        var (sin, cos) = PortableMath.SinCos(Range(0f, MathF.Tau));
        var radius = MathF.Sqrt(MathF.Max(0f, 1f - z * z));
        return new Vector3(radius * cos, radius * sin, z);
    }

    /// <summary>A point within the ball of radius 1.</summary>
    public Vector3 InsideBall() => UnitVector() * PortableMath.Cbrt(Value);

    private ulong Next()
    {
        State += 0x9E3779B97F4A7C15;
        var mixed = State;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return (mixed ^ (mixed >> 31)) >> 32;
    }
}
