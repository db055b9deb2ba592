namespace Orv;

/// <summary>
/// The battle's random numbers, all from one shared generator. A replay seeds it with the recorded seed and draws the
/// same numbers, so no operation may draw more or fewer than it does. Main thread only.
/// </summary>
public static class MathHelper
{
    private const double SquareRootOfTwoPi = 2.5066282746310002;

    private static SubtractiveRandom random = new((int)(DateTime.Now.Ticks / TimeSpan.TicksPerMillisecond));

    public static void InitRandom(int seed) => random = new SubtractiveRandom(seed);

    /// <summary>Draws a whole number; both ends are possible.</summary>
    public static int RandomRange(int min, int max) => random.Next(min, unchecked(max + 1));

    /// <summary>Draws a number with three decimals; both ends are possible.</summary>
    public static float RandomRange(float min, float max) =>
        RandomRange((int)(min * 1000f), (int)(max * 1000f)) / 1000f;

    /// <summary>True in 51 of 101 cases.</summary>
    public static bool RandomBool() => RandomRange(0, 100) % 2 == 0;

    /// <summary>Draws a number with four decimals, the upper end excluded.</summary>
    public static double AverageRandom(double min, double max) =>
        random.Next((int)(min * 10000), (int)(max * 10000)) / 10000.0;

    /// <summary>The density of the log-normal distribution at x.</summary>
    public static double Normal(double x, double miu, double sigma)
    {
        var distance = Math.Log(x) - miu;
        return 1 / (x * SquareRootOfTwoPi * sigma) * Math.Exp(distance * distance / (-2 * sigma * sigma));
    }

    /// <summary>Draws from the log-normal distribution, cut off at both ends; two draws a try.</summary>
    public static float RandomNormal(double min, double max, double miu, double sigma)
    {
        double value, density, height;
        do
        {
            value = AverageRandom(min, max);
            density = Normal(value, miu, sigma);
            height = AverageRandom(0, Normal(miu, miu, sigma));
        }
        while (height > density); // below zero there is no density, and every value is taken

        return (float)value;
    }

    /// <summary>Draws from an exponential distribution, using only samples below <paramref name="const_a"/>.</summary>
    public static double RandExp(double const_a)
    {
        if (const_a <= 0)
        {
            throw new InvalidOperationException("除数不能为零！不能产生参数为零的指数分布！");
        }

        double sample;
        do
        {
            sample = random.NextDouble();
        }
        while (sample >= const_a);

        return -(1 / const_a) * Math.Log(sample / const_a);
    }

    /// <summary>Draws the time to the next event, of which lam happen in a unit of time.</summary>
    public static double ngtIndex(double lam)
    {
        double sample;
        do
        {
            sample = random.NextDouble();
        }
        while (sample == 0);

        return -Math.Log(sample) / lam;
    }

    /// <summary>Draws how many events happen within a time.</summary>
    public static double poisson(double lam, double time)
    {
        var count = -1;
        do
        {
            time -= ngtIndex(lam);
            count++;
        }
        while (time > 0);

        return count;
    }

    public static float RadToDeg(float radians) => (float)(radians * 180f / Math.PI);

    public static float DegToRad(float degrees) => (float)(degrees * Math.PI / 180);
}
