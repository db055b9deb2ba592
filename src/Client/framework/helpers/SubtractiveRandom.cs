namespace Orv;

/// <summary>
/// Knuth's subtractive random number generator. Replays depend on its exact sequence, so it must never change. For that
/// reason, it doesn't use the .NET implementation.
/// </summary>
public sealed class SubtractiveRandom
{
    private const int M = int.MaxValue;

    /// <summary>State of the generator. Index 0 isn't used.</summary>
    private readonly int[] state = new int[56];

    private int inext;
    private int inextp = 21;

    public SubtractiveRandom(int seed)
    {
        var mj = 161803398 - (seed == int.MinValue ? M : Math.Abs(seed));
        state[55] = mj;
        var mk = 1;
        for (var i = 1; i < 55; i++)
        {
            var ii = 21 * i % 55;
            state[ii] = mk;
            mk = Wrap(mj - mk);
            mj = state[ii];
        }

        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i < 56; i++)
            {
                state[i] = Wrap(state[i] - state[1 + (i + 30) % 55]);
            }
        }
    }

    /// <summary>Returns a random integer from 0 to <see cref="int.MaxValue"/>, exclusive.</summary>
    public int Next()
    {
        inext = inext == 55 ? 1 : inext + 1;
        inextp = inextp == 55 ? 1 : inextp + 1;
        var difference = state[inext] - state[inextp];
        return state[inext] = Wrap(difference == M ? M - 1 : difference);
    }

    /// <summary>Returns a random number from 0 to 1, exclusive.</summary>
    public double NextDouble() => Next() * (1.0 / M);

    /// <summary>
    /// Returns a random integer from the minimum up to, but not including, the maximum. Draws one value, or two if the range
    /// exceeds an int.
    /// </summary>
    public int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        var range = (long)max - min;
        return range <= M ? min + (int)(NextDouble() * range) : (int)(min + (long)(WideSample() * range));
    }

    private double WideSample()
    {
        double sample = Next();
        return ((Next() % 2 == 0 ? -sample : sample) + (M - 1)) / (2.0 * M - 1);
    }

    private static int Wrap(int value) => value < 0 ? value + M : value;
}
