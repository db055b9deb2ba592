namespace FleetClient.Tests.Net;

/// <summary>Two KCP sessions with a simulated network that delays, loses, duplicates and reorders datagrams.</summary>
internal sealed class LossyLink
{
    private readonly PriorityQueue<(KcpSession To, byte[] Datagram), long> inTransit = new();
    private readonly Random random = new(1);

    public LossyLink(uint startTime = 0)
    {
        Now = startTime;
        Left = new KcpSession(7, datagram => Transmit(Right!, datagram));
        Right = new KcpSession(7, datagram => Transmit(Left, datagram));
    }

    public KcpSession Left { get; }

    public KcpSession Right { get; }

    /// <summary>Simulated time in milliseconds. Wraps like the real clock.</summary>
    public uint Now { get; private set; }

    public double LossRate { get; init; }

    /// <summary>One-way delay in milliseconds. Each datagram may take up to 50 % longer.</summary>
    public int Delay { get; init; } = 25;

    public void Step(int milliseconds = 10)
    {
        for (; milliseconds > 0; milliseconds--)
        {
            Now++;
            elapsedMilliseconds++;
            while (inTransit.TryPeek(out var packet, out var arrivalTime) && arrivalTime <= elapsedMilliseconds)
            {
                inTransit.Dequeue();
                packet.To.Receive(packet.Datagram, Now);
            }
        }

        Left.Update(Now);
        Right.Update(Now);
    }

    private long elapsedMilliseconds;

    private void Transmit(KcpSession receiver, ReadOnlySpan<byte> datagram)
    {
        for (var copies = random.NextDouble() < 0.05 ? 2 : 1; copies > 0; copies--)
        {
            if (random.NextDouble() >= LossRate)
            {
                inTransit.Enqueue((receiver, datagram.ToArray()), elapsedMilliseconds + Delay + random.Next(Delay / 2 + 1));
            }
        }
    }
}
