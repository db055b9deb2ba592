namespace FleetClient;

/// <summary>
/// One endpoint of a KCP connection: delivers messages complete, once and in order over unreliable datagrams. Tuned for
/// low latency: resends early and has no congestion control. Uses no socket or clock of its own: the caller passes
/// datagrams and a time in milliseconds, which may wrap around. Not thread-safe.
/// </summary>
/// <param name="conversationId">Connection id. Both endpoints must use the same one; other datagrams are ignored.</param>
/// <param name="sendDatagram">Sends a datagram. Delivery needn't be reliable.</param>
public sealed class KcpSession(uint conversationId, Action<ReadOnlySpan<byte>> sendDatagram)
{
    /// <summary>Minimum time between two flushes in milliseconds.</summary>
    internal const int FlushInterval = 10;

    /// <summary>Maximum message size in bytes.</summary>
    public const int MaxMessageSize = KcpSegment.Window * KcpSegment.Capacity;

    private const int FirstProbeInterval = 7_000;
    private const int MaxProbeInterval = 120_000;

    private readonly KcpSender sender = new();
    private readonly KcpReceiver receiver = new();
    private readonly KcpDatagramWriter writer = new(conversationId, sendDatagram);
    private uint? nextFlushTime;
    private uint nextProbeTime;
    private int probeInterval;
    private bool isWindowRequested;

    /// <summary>True if all sent messages have been acknowledged.</summary>
    public bool IsIdle => sender.IsIdle;

    /// <summary>Queues a message for the next flush. Its maximum size is <see cref="MaxMessageSize"/>.</summary>
    public void Send(ReadOnlySpan<byte> message) => sender.Add(message);

    /// <summary>Processes a received datagram. Stops at the first invalid segment.</summary>
    public void Receive(ReadOnlySpan<byte> datagram, uint now)
    {
        while (datagram.Length >= KcpHeader.Size)
        {
            var header = KcpHeader.Read(datagram);
            datagram = datagram[KcpHeader.Size..];
            if (header.ConversationId != conversationId || !Enum.IsDefined(header.Command)
                || header.Length < 0 || header.Length > datagram.Length)
            {
                return;
            }

            HandleSegment(header, datagram[..header.Length], now);
            datagram = datagram[header.Length..];
        }
    }

    /// <summary>Returns the next complete message. Valid until the next call.</summary>
    public bool TryTake(out ReadOnlySpan<byte> message)
    {
        var wasFull = receiver.FreeWindow == 0;
        var hasMessage = receiver.TryTake(out message);
        isWindowRequested |= wasFull && hasMessage;
        return hasMessage;
    }

    /// <summary>Flushes if the flush interval has passed. Call about every 10 ms.</summary>
    public void Update(uint now)
    {
        if (nextFlushTime is not { } flushTime || !IsBefore(now, flushTime))
        {
            Flush(now);
            nextFlushTime = now + FlushInterval;
        }
    }

    /// <summary>Immediately sends acknowledgements and all segments that are due.</summary>
    public void Flush(uint now)
    {
        writer.SetCommonHeader(receiver.FreeWindow, receiver.Missing);
        receiver.Flush(writer);
        ProbePeerWindow(now);
        sender.Flush(now, writer);
        writer.Flush();
    }

    /// <summary>
    /// True if one sequence number or time is before another. Works across the wrap-around after the largest value.
    /// </summary>
    internal static bool IsBefore(uint first, uint second) => (int)(first - second) < 0;

    private void HandleSegment(in KcpHeader header, ReadOnlySpan<byte> content, uint now)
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
            case KcpCommand.RequestWindow:
                isWindowRequested = true;
                break;
        }
    }

    /// <summary>
    /// Asks a peer with a full receive window for its free space, at growing intervals, because it doesn't report new
    /// space reliably by itself.
    /// </summary>
    private void ProbePeerWindow(uint now)
    {
        if (isWindowRequested)
        {
            writer.Add(KcpCommand.ReportWindow);
            isWindowRequested = false;
        }

        if (sender.PeerWindow > 0)
        {
            probeInterval = 0;
        }
        else if (probeInterval == 0 || !IsBefore(now, nextProbeTime))
        {
            if (probeInterval > 0)
            {
                writer.Add(KcpCommand.RequestWindow);
            }

            probeInterval = probeInterval == 0 ? FirstProbeInterval
                : Math.Min(probeInterval + probeInterval / 2, MaxProbeInterval);
            nextProbeTime = now + (uint)probeInterval;
        }
    }
}
