namespace Orv;

/// <summary>
/// Random numbers for battles. All come from one shared generator, which replays seed with the recorded seed. Every method
/// must therefore always draw the same number of values. Main thread only.
/// </summary>
public static class MathHelper
{
    private const double SquareRootOfTwoPi = 2.5066282746310002;

    private static SubtractiveRandom random = new((int)(DateTime.Now.Ticks / TimeSpan.TicksPerMillisecond));

    public static void InitRandom(int seed) => random = new SubtractiveRandom(seed);

    /// <summary>Returns a random integer between two values, both included.</summary>
    public static int RandomRange(int min, int max) => random.Next(min, unchecked(max + 1));

    /// <summary>Returns a random number with three decimals between two values, both included.</summary>
    public static float RandomRange(float min, float max) =>
        RandomRange((int)(min * 1000f), (int)(max * 1000f)) / 1000f;

    /// <summary>Returns true with a probability of 51/101. Not exactly even, but replays depend on it.</summary>
    public static bool RandomBool() => RandomRange(0, 100) % 2 == 0;

    /// <summary>Returns a random number with four decimals. The maximum is never reached.</summary>
    public static double AverageRandom(double min, double max) =>
        random.Next((int)(min * 10000), (int)(max * 10000)) / 10000.0;

    /// <summary>Returns the probability density of the log-normal distribution at x.</summary>
    public static double Normal(double x, double mu, double sigma)
    {
        var distance = Math.Log(x) - mu;
        return 1 / (x * SquareRootOfTwoPi * sigma) * Math.Exp(distance * distance / (-2 * sigma * sigma));
    }

    /// <summary>
    /// Returns a random number from a log-normal distribution that is limited to a range. Draws values until one is accepted;
    /// each attempt needs two.
    /// </summary>
    public static float RandomNormal(double min, double max, double mu, double sigma)
    {
        double value, density, height;
        do
        {
            value = AverageRandom(min, max);
            density = Normal(value, mu, sigma);
            height = AverageRandom(0, Normal(mu, mu, sigma));
        }
        while (height > density); // the density is NaN for negative values, so they are always accepted

        return (float)value;
    }

    /// <summary>
    /// Returns a random number from an exponential distribution. Uses only samples below <paramref name="rate"/>.
    /// </summary>
    public static double RandExp(double rate)
    {
        if (rate <= 0)
        {
            throw new InvalidOperationException("除数不能为零！不能产生参数为零的指数分布！");
        }

        double sample;
        do
        {
            sample = random.NextDouble();
        }
        while (sample >= rate);

        return -(1 / rate) * Math.Log(sample / rate);
    }

    /// <summary>
    /// Returns the random time until the next event if <c>lam</c> events happen per unit of time on average (exponential
    /// distribution).
    /// </summary>
    public static double ngtIndex(double eventRate)
    {
        double sample;
        do
        {
            sample = random.NextDouble();
        }
        while (sample == 0);

        return -Math.Log(sample) / eventRate;
    }

    /// <summary>Returns how many random events happen within a time (Poisson distribution).</summary>
    public static double poisson(double eventRate, double time)
    {
        var count = -1;
        do
        {
            time -= ngtIndex(eventRate);
            count++;
        }
        while (time > 0);

        return count;
    }

    public static float RadToDeg(float radians) => (float)(radians * 180f / Math.PI);

    public static float DegToRad(float degrees) => (float)(degrees * Math.PI / 180);
}
