namespace Orv;

/// <summary>Counter that restarts every second. At the limit, it continues with the next second.</summary>
internal struct IdCounter(uint nowSeconds, uint limit)
{
    private uint counter;

    /// <summary>Second to which the last value belongs. Ahead of the clock after an overflow.</summary>
    public uint Second { get; private set; } = Math.Max(nowSeconds, 1);

    public uint Next(uint nowSeconds, string idType)
    {
        if (nowSeconds > Second)
        {
            Second = nowSeconds;
            counter = 0;
        }
        else if (++counter == limit)
        {
            counter = 0;
            Second++;
            Log.Error($"{idType} count per sec overflow: {nowSeconds} {Second}");
        }

        return counter;
    }
}
