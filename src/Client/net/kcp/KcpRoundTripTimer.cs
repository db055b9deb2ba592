namespace FleetClient;

/// <summary>Calculates the retransmission timeout from measured round-trip times. All times in milliseconds.</summary>
internal sealed class KcpRoundTripTimer
{
    private const int MinTimeout = 30;
    private const int MaxTimeout = 60_000;

    private int averageTime;
    private int deviation;

    /// <summary>Retransmission timeout: a segment without an acknowledgement counts as lost after this time.</summary>
    public int Timeout { get; private set; } = 200;

    public void AddMeasurement(int roundTripTime)
    {
        if (roundTripTime is < 0 or > MaxTimeout)
        {
            return;
        }

        if (averageTime == 0)
        {
            (averageTime, deviation) = (Math.Max(1, roundTripTime), roundTripTime / 2);
        }
        else
        {
            deviation = (3 * deviation + Math.Abs(roundTripTime - averageTime)) / 4;
            averageTime = Math.Max(1, (7 * averageTime + roundTripTime) / 8);
        }

        var timeout = averageTime + Math.Max(KcpSession.FlushInterval, 4 * deviation);
        Timeout = Math.Clamp(timeout, MinTimeout, MaxTimeout);
    }
}
