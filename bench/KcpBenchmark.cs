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
    private const double LossRate = 0.1;

    private readonly PriorityQueue<(KcpSession To, byte[] Datagram), long> inTransit = new();
    private readonly Random random = new(1);
    private long currentTime;

    public void Run(ResultTable table)
    {
        KcpSession? sender = null;
        var receiver = new KcpSession(1, datagram => Transmit(sender!, datagram));
        sender = new KcpSession(1, datagram => Transmit(receiver, datagram));
        var totalDelay = 0L;
        for (var arrivedCount = 0; arrivedCount < Messages; currentTime++)
        {
            if (currentTime % Interval == 0 && currentTime / Interval < Messages)
            {
                sender.Send(BitConverter.GetBytes(currentTime));
            }

            while (inTransit.TryPeek(out var packet, out var arrivalTime) && arrivalTime <= currentTime)
            {
                inTransit.Dequeue();
                packet.To.Receive(packet.Datagram, (uint)currentTime);
            }

            sender.Update((uint)currentTime);
            receiver.Update((uint)currentTime);
            for (; receiver.TryTake(out var message); arrivedCount++)
            {
                totalDelay += currentTime - BitConverter.ToInt64(message);
            }
        }

        var idealDelay = CalculateIdealDelay();
        var measuredDelay = (double)totalDelay / Messages;
        table.Add(
            "KCP, 10 % loss and 50 ms: mean time to arrive in order, against the ideal",
            $"{measuredDelay / idealDelay:0.00} x  ({measuredDelay:0} ms / {idealDelay:0} ms)");
    }

    /// <summary>Messages are delivered in order, so each one also waits for all earlier ones.</summary>
    private double CalculateIdealDelay()
    {
        double totalDelay = 0, deliveryTime = 0;
        for (var i = 0; i < Messages; i++)
        {
            double arrivalTime = i * Interval + Delay;
            while (random.NextDouble() < LossRate)
            {
                arrivalTime += 2 * Delay;
            }

            deliveryTime = Math.Max(deliveryTime, arrivalTime);
            totalDelay += deliveryTime - i * Interval;
        }

        return totalDelay / Messages;
    }

    private void Transmit(KcpSession receiver, ReadOnlySpan<byte> datagram)
    {
        if (random.NextDouble() >= LossRate)
        {
            inTransit.Enqueue((receiver, datagram.ToArray()), currentTime + Delay);
        }
    }
}
