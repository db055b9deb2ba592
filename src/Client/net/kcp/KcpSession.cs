namespace FleetClient;

/// <summary>
/// One endpoint of a KCP connection: delivers messages complete, once and in order over unreliable datagrams. Tuned for
/// low latency: resends early and has no congestion control. Uses no socket or clock of its own: the caller passes
/// datagrams and a time in milliseconds, which may wrap around. Not thread-safe.
/// </summary>
/// <param name="conversation">Connection id. Both endpoints must use the same one; other datagrams are ignored.</param>
/// <param name="transmit">Sends a datagram. Delivery needn't be reliable.</param>
public sealed class KcpSession(uint conversation, Action<ReadOnlySpan<byte>> transmit)
{
    /// <summary>Minimum time between two flushes in milliseconds.</summary>
    internal const int FlushInterval = 10;

    /// <summary>Maximum message size in bytes.</summary>
    public const int LongestMessage = KcpPiece.Window * KcpPiece.Capacity;

    private const int FirstProbe = 7_000;
    private const int SlowestProbe = 120_000;

    private readonly KcpSender sender = new();
    private readonly KcpReceiver receiver = new();
    private readonly KcpPacker packer = new(conversation, transmit);
    private uint? flushAt;
    private uint probeAt;
    private int probeWait;
    private bool isWindowAsked;

    /// <summary>True if all sent messages have been acknowledged.</summary>
    public bool IsIdle => sender.IsIdle;

    /// <summary>Queues a message for the next flush. Its maximum size is <see cref="LongestMessage"/>.</summary>
    public void Send(ReadOnlySpan<byte> message) => sender.Add(message);

    /// <summary>Processes a received datagram. Stops at the first invalid segment.</summary>
    public void Receive(ReadOnlySpan<byte> datagram, uint now)
    {
        while (datagram.Length >= KcpHeader.Size)
        {
            var header = KcpHeader.Read(datagram);
            datagram = datagram[KcpHeader.Size..];
            if (header.Conversation != conversation || !Enum.IsDefined(header.Command)
                || header.Length < 0 || header.Length > datagram.Length)
            {
                return;
            }

            Handle(header, datagram[..header.Length], now);
            datagram = datagram[header.Length..];
        }
    }

    /// <summary>Returns the next complete message. Valid until the next call.</summary>
    public bool TryTake(out ReadOnlySpan<byte> message)
    {
        var wasFull = receiver.FreeWindow == 0;
        var isTaken = receiver.TryTake(out message);
        isWindowAsked |= wasFull && isTaken;
        return isTaken;
    }

    /// <summary>Flushes if the flush interval has passed. Call about every 10 ms.</summary>
    public void Update(uint now)
    {
        if (flushAt is not { } due || !IsBefore(now, due))
        {
            Flush(now);
            flushAt = now + FlushInterval;
        }
    }

    /// <summary>Immediately sends acknowledgements and all segments that are due.</summary>
    public void Flush(uint now)
    {
        packer.Begin(receiver.FreeWindow, receiver.Missing);
        receiver.Flush(packer);
        Probe(now);
        sender.Flush(now, packer);
        packer.End();
    }

    /// <summary>
    /// True if one sequence number or time is before another. Works across the wrap-around after the largest value.
    /// </summary>
    internal static bool IsBefore(uint one, uint other) => (int)(one - other) < 0;

    private void Handle(in KcpHeader header, ReadOnlySpan<byte> content, uint now)
    {
        sender.PeerWindow = header.Window;
        sender.AcknowledgeBefore(header.Missing);
        switch (header.Command)
        {
            case KcpCommand.Push:
                receiver.Add(header, content);
                break;
            case KcpCommand.Acknowledge:
                sender.Acknowledge(header.Number, header.Time, now);
                break;
            case KcpCommand.AskForWindow:
                isWindowAsked = true;
                break;
        }
    }

    /// <summary>
    /// Asks a peer with a full receive window for its free space, at growing intervals, because it doesn't report new
    /// space reliably by itself.
    /// </summary>
    private void Probe(uint now)
    {
        if (isWindowAsked)
        {
            packer.Add(KcpCommand.TellWindow);
            isWindowAsked = false;
        }

        if (sender.PeerWindow > 0)
        {
            probeWait = 0;
        }
        else if (probeWait == 0 || !IsBefore(now, probeAt))
        {
            if (probeWait > 0)
            {
                packer.Add(KcpCommand.AskForWindow);
            }

            probeWait = probeWait == 0 ? FirstProbe : Math.Min(probeWait + probeWait / 2, SlowestProbe);
            probeAt = now + (uint)probeWait;
        }
    }
}
