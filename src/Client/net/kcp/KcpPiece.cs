namespace FleetClient;

/// <summary>Segment of a message, small enough for one datagram. Instances are reused.</summary>
internal sealed class KcpPiece
{
    public const int LargestDatagram = 1400;
    public const int Capacity = LargestDatagram - KcpHeader.Size;

    /// <summary>Maximum number of unacknowledged segments, and capacity of the receive buffer.</summary>
    public const int Window = 128;

    private byte[] content = new byte[Capacity];

    public ReadOnlySpan<byte> Content => content.AsSpan(0, Length);

    public int Length { get; private set; }

    public byte PiecesLeft { get; private set; }

    // The members below are used only by the sender.
    public uint Number { get; set; }

    public uint SentAt { get; set; }

    public uint ResendAt { get; set; }

    public int Patience { get; set; }

    /// <summary>Number of later segments that were acknowledged since this one was sent.</summary>
    public int TimesSkipped { get; set; }

    public void Fill(ReadOnlySpan<byte> source, byte piecesLeft)
    {
        if (source.Length > content.Length)
        {
            content = new byte[source.Length]; // the peer may use larger datagrams
        }

        source.CopyTo(content);
        (Length, PiecesLeft) = (source.Length, piecesLeft);
    }
}
