namespace Orv;

/// <summary>
/// Knuth's subtractive generator. Recorded battles are replayed by drawing the same numbers again, so its sequence for
/// a seed must never change: that is why it is written here and not taken from the platform.
/// </summary>
public sealed class SubtractiveRandom
{
    private const int M = int.MaxValue;

    /// <summary>The state; cell 0 is never used.</summary>
    private readonly int[] cell = new int[56];

    private int inext;
    private int inextp = 21;

    public SubtractiveRandom(int seed)
    {
        var mj = 161803398 - (seed == int.MinValue ? M : Math.Abs(seed));
        cell[55] = mj;
        var mk = 1;
        for (var i = 1; i < 55; i++)
        {
            var ii = 21 * i % 55;
            cell[ii] = mk;
            mk = Wrap(mj - mk);
            mj = cell[ii];
        }

        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i < 56; i++)
            {
                cell[i] = Wrap(cell[i] - cell[1 + (i + 30) % 55]);
            }
        }
    }

    /// <summary>Draws from 0 to below the largest int.</summary>
    public int Next()
    {
        inext = inext == 55 ? 1 : inext + 1;
        inextp = inextp == 55 ? 1 : inextp + 1;
        var difference = cell[inext] - cell[inextp];
        return cell[inext] = Wrap(difference == M ? M - 1 : difference);
    }

    /// <summary>Draws from 0 to below 1.</summary>
    public double NextDouble() => Next() * (1.0 / M);

    /// <summary>Draws from min to below max. One draw, or two for ranges wider than an int.</summary>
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
