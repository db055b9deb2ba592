namespace FleetClient;

/// <summary>A part of a message that fits into one datagram. Sender and receiver use each again and again.</summary>
internal sealed class KcpPiece
{
    public const int LargestDatagram = 1400;
    public const int Capacity = LargestDatagram - KcpHeader.Size;

    /// <summary>How many pieces may be under way, and how many a receiver holds for its reader.</summary>
    public const int Window = 128;

    private byte[] content = new byte[Capacity];

    public ReadOnlySpan<byte> Content => content.AsSpan(0, Length);

    public int Length { get; private set; }

    public byte PiecesLeft { get; private set; }

    // Only for the sender.
    public uint Number { get; set; }

    public uint SentAt { get; set; }

    public uint ResendAt { get; set; }

    public int Patience { get; set; }

    /// <summary>How many later pieces have arrived since this one was sent.</summary>
    public int TimesSkipped { get; set; }

    public void Fill(ReadOnlySpan<byte> source, byte piecesLeft)
    {
        if (source.Length > content.Length)
        {
            content = new byte[source.Length]; // the other side may have larger datagrams
        }

        source.CopyTo(content);
        (Length, PiecesLeft) = (source.Length, piecesLeft);
    }
}
