namespace FleetClient.Bench;

/// <summary>
/// Average delay of messages over KCP on a simulated connection with 10 % packet loss and 50 ms latency. The ideal delay is
/// the latency, plus one round trip per lost packet, because a loss can't be detected earlier.
/// </summary>
public sealed class KcpBenchmark : IBenchmark
{
    private const int Messages = 20_000;
    private const int Interval = 20;
    private const int Delay = 50;
    private const double Loss = 0.1;

    private readonly PriorityQueue<(KcpSession To, byte[] Datagram), long> flying = new();
    private readonly Random random = new(1);
    private long now;

    public void Run(ResultTable table)
    {
        KcpSession? left = null;
        var right = new KcpSession(1, datagram => Carry(left!, datagram));
        left = new KcpSession(1, datagram => Carry(right, datagram));
        var late = 0L;
        for (var arrived = 0; arrived < Messages; now++)
        {
            if (now % Interval == 0 && now / Interval < Messages)
            {
                left.Send(BitConverter.GetBytes(now));
            }

            while (flying.TryPeek(out var next, out var due) && due <= now)
            {
                flying.Dequeue();
                next.To.Receive(next.Datagram, (uint)now);
            }

            left.Update((uint)now);
            right.Update((uint)now);
            for (; right.TryTake(out var message); arrived++)
            {
                late += now - BitConverter.ToInt64(message);
            }
        }

        var ideal = IdealLateness();
        var measured = (double)late / Messages;
        table.Add(
            "KCP, 10 % loss and 50 ms: mean time to arrive in order, against the ideal",
            $"{measured / ideal:0.00} x  ({measured:0} ms / {ideal:0} ms)");
    }

    /// <summary>Messages are delivered in order, so each one also waits for all earlier ones.</summary>
    private double IdealLateness()
    {
        double sum = 0, readable = 0;
        for (var i = 0; i < Messages; i++)
        {
            double arrival = i * Interval + Delay;
            while (random.NextDouble() < Loss)
            {
                arrival += 2 * Delay;
            }

            readable = Math.Max(readable, arrival);
            sum += readable - i * Interval;
        }

        return sum / Messages;
    }

    private void Carry(KcpSession to, ReadOnlySpan<byte> datagram)
    {
        if (random.NextDouble() >= Loss)
        {
            flying.Enqueue((to, datagram.ToArray()), now + Delay);
        }
    }
}
