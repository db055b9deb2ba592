namespace Orv;

/// <summary>Numbers the ids of one second from 0 to below a limit, then goes on in the next second.</summary>
internal struct IdCounter(uint now, uint limit)
{
    private uint value;

    /// <summary>The second that the last number belongs to. It runs ahead of the clock after an overflow.</summary>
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
