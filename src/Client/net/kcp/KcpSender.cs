namespace FleetClient;

/// <summary>Splits messages into numbered segments and resends each until it is acknowledged.</summary>
internal sealed class KcpSender
{
    /// <summary>
    /// Number of later acknowledged segments after which a segment counts as lost and is resent at once (fast retransmit).
    /// </summary>
    private const int SkipsBeforeResend = 2;

    private readonly Queue<KcpSegment> queuedSegments = new();
    private readonly KcpSegment?[] unacknowledgedSegments = new KcpSegment?[KcpSegment.Window];
    private readonly Stack<KcpSegment> unusedSegments = new();
    private readonly KcpRoundTripTimer roundTrip = new();
    private uint firstUnacknowledged;
    private uint nextNumber;

    /// <summary>Free space in the peer's receive window, in segments.</summary>
    public int PeerWindow { get; set; } = KcpSegment.Window;

    public bool IsIdle => queuedSegments.Count == 0 && firstUnacknowledged == nextNumber;

    public void Add(ReadOnlySpan<byte> message)
    {
        var segmentCount = Math.Max(1, (message.Length + KcpSegment.Capacity - 1) / KcpSegment.Capacity);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(segmentCount, KcpSegment.Window, "pieces of a message");
        while (segmentCount-- > 0)
        {
            var segment = unusedSegments.TryPop(out var pooled) ? pooled : new KcpSegment();
            var size = Math.Min(message.Length, KcpSegment.Capacity);
            segment.SetContent(message[..size], (byte)segmentCount);
            message = message[size..];
            queuedSegments.Enqueue(segment);
        }
    }

    /// <summary>Marks all segments before this number as received.</summary>
    public void AcknowledgeBefore(uint segmentNumber)
    {
        while (firstUnacknowledged != nextNumber && KcpSession.IsBefore(firstUnacknowledged, segmentNumber))
        {
            ReleaseSegment(firstUnacknowledged++);
        }
    }

    /// <summary>Marks one segment as received. Counts a skip for earlier segments that are still unacknowledged.</summary>
    public void Acknowledge(uint segmentNumber, uint sentAt, uint now)
    {
        roundTrip.AddMeasurement((int)(now - sentAt));
        if (KcpSession.IsBefore(segmentNumber, firstUnacknowledged) || !KcpSession.IsBefore(segmentNumber, nextNumber))
        {
            return;
        }

        ReleaseSegment(segmentNumber);
        for (var earlierNumber = firstUnacknowledged; earlierNumber != segmentNumber; earlierNumber++)
        {
            if (unacknowledgedSegments[earlierNumber % KcpSegment.Window] is { } segment
                && !KcpSession.IsBefore(sentAt, segment.SentAt))
            {
                segment.SkipCount++;
            }
        }

        while (firstUnacknowledged != nextNumber && unacknowledgedSegments[firstUnacknowledged % KcpSegment.Window] is null)
        {
            firstUnacknowledged++;
        }
    }

    /// <summary>Sends all new segments that fit into the window, and resends lost ones.</summary>
    public void Flush(uint now, KcpDatagramWriter writer)
    {
        while (nextNumber - firstUnacknowledged < Math.Min(KcpSegment.Window, PeerWindow)
            && queuedSegments.TryDequeue(out var segment))
        {
            (segment.Number, segment.ResendAt, segment.Timeout, segment.SkipCount) = (nextNumber, now, 0, 0);
            unacknowledgedSegments[nextNumber++ % KcpSegment.Window] = segment;
        }

        for (var segmentNumber = firstUnacknowledged; segmentNumber != nextNumber; segmentNumber++)
        {
            if (unacknowledgedSegments[segmentNumber % KcpSegment.Window] is not { } segment)
            {
                continue;
            }

            var hasTimedOut = !KcpSession.IsBefore(now, segment.ResendAt);
            if (hasTimedOut || segment.SkipCount >= SkipsBeforeResend)
            {
                // Increase the timeout only after a timeout, which indicates a slow connection. Skips only indicate a
                // single lost segment.
                segment.Timeout = segment.Timeout == 0 ? roundTrip.Timeout
                    : hasTimedOut ? segment.Timeout + segment.Timeout / 2
                    : segment.Timeout;
                (segment.SentAt, segment.ResendAt, segment.SkipCount) = (now, now + (uint)segment.Timeout, 0);
                writer.Add(segment);
            }
        }
    }

    private void ReleaseSegment(uint segmentNumber)
    {
        ref var segment = ref unacknowledgedSegments[segmentNumber % KcpSegment.Window];
        if (segment is not null)
        {
            unusedSegments.Push(segment);
            segment = null;
        }
    }
}
