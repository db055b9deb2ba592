namespace FleetClient;

/// <summary>Learns from acknowledgements how long to wait for the next ones. Milliseconds.</summary>
internal sealed class KcpRoundTrip
{
    private const int ShortestPatience = 30;
    private const int LongestPatience = 60_000;

    private int average;
    private int deviation;

    /// <summary>After this time without an acknowledgement a piece counts as lost.</summary>
    public int Patience { get; private set; } = 200;

    public void Add(int time)
    {
        if (time is < 0 or > LongestPatience)
        {
            return;
        }

        if (average == 0)
        {
            (average, deviation) = (Math.Max(1, time), time / 2);
        }
        else
        {
            deviation = (3 * deviation + Math.Abs(time - average)) / 4;
            average = Math.Max(1, (7 * average + time) / 8);
        }

        var patience = average + Math.Max(KcpSession.FlushInterval, 4 * deviation);
        Patience = Math.Clamp(patience, ShortestPatience, LongestPatience);
    }
}
