namespace FleetClient.Tests.Net;

/// <summary>Two KCP sessions with a simulated network that delays, loses, duplicates and reorders datagrams.</summary>
internal sealed class LossyLink
{
    private readonly PriorityQueue<(KcpSession To, byte[] Datagram), long> flying = new();
    private readonly Random random = new(1);

    public LossyLink(uint start = 0)
    {
        Now = start;
        Left = new KcpSession(7, datagram => Carry(Right!, datagram));
        Right = new KcpSession(7, datagram => Carry(Left, datagram));
    }

    public KcpSession Left { get; }

    public KcpSession Right { get; }

    /// <summary>Simulated time in milliseconds. Wraps like the real clock.</summary>
    public uint Now { get; private set; }

    public double Loss { get; init; }

    /// <summary>One-way delay in milliseconds. Each datagram may take up to 50 % longer.</summary>
    public int Delay { get; init; } = 25;

    public void Step(int milliseconds = 10)
    {
        for (; milliseconds > 0; milliseconds--)
        {
            Now++;
            steps++;
            while (flying.TryPeek(out var next, out var due) && due <= steps)
            {
                flying.Dequeue();
                next.To.Receive(next.Datagram, Now);
            }
        }

        Left.Update(Now);
        Right.Update(Now);
    }

    private long steps;

    private void Carry(KcpSession to, ReadOnlySpan<byte> datagram)
    {
        for (var copies = random.NextDouble() < 0.05 ? 2 : 1; copies > 0; copies--)
        {
            if (random.NextDouble() >= Loss)
            {
                flying.Enqueue((to, datagram.ToArray()), steps + Delay + random.Next(Delay / 2 + 1));
            }
        }
    }
}
