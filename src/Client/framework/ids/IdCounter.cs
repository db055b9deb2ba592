namespace Orv;

/// <summary>Counter that restarts every second. At the limit, it continues with the next second.</summary>
internal struct IdCounter(uint now, uint limit)
{
    private uint value;

    /// <summary>Second to which the last value belongs. Ahead of the clock after an overflow.</summary>
    public uint Second { get; private set; } = Math.Max(now, 1);

    public uint Next(uint now, string kind)
    {
        if (now > Second)
        {
            Second = now;
            value = 0;
        }
        else if (++value == limit)
        {
            value = 0;
            Second++;
            Log.Error($"{kind} count per sec overflow: {now} {Second}");
        }

        return value;
    }
}
