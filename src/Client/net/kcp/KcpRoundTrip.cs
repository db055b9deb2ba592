namespace FleetClient;

/// <summary>Calculates the retransmission timeout from measured round-trip times. All times in milliseconds.</summary>
internal sealed class KcpRoundTrip
{
    private const int ShortestPatience = 30;
    private const int LongestPatience = 60_000;

    private int average;
    private int deviation;

    /// <summary>Retransmission timeout: a segment without an acknowledgement counts as lost after this time.</summary>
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
