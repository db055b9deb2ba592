namespace FleetClient;

/// <summary>Segment of a message, small enough for one datagram. Instances are reused.</summary>
internal sealed class KcpSegment
{
    public const int MaxDatagramSize = 1400;
    public const int Capacity = MaxDatagramSize - KcpHeader.Size;

    /// <summary>Maximum number of unacknowledged segments, and capacity of the receive buffer.</summary>
    public const int Window = 128;

    private byte[] content = new byte[Capacity];

    public ReadOnlySpan<byte> Content => content.AsSpan(0, Length);

    public int Length { get; private set; }

    public byte RemainingSegments { get; private set; }

    // The members below are used only by the sender.
    public uint Number { get; set; }

    public uint SentAt { get; set; }

    public uint ResendAt { get; set; }

    public int Timeout { get; set; }

    /// <summary>Number of later segments that were acknowledged since this one was sent.</summary>
    public int SkipCount { get; set; }

    public void SetContent(ReadOnlySpan<byte> source, byte remainingSegments)
    {
        if (source.Length > content.Length)
        {
            content = new byte[source.Length]; // the peer may use larger datagrams
        }

        source.CopyTo(content);
        (Length, RemainingSegments) = (source.Length, remainingSegments);
    }
}
