namespace FleetClient;

/// <summary>Combines segments into datagrams of up to the maximum size and sends them.</summary>
internal sealed class KcpPacker(uint conversation, Action<ReadOnlySpan<byte>> transmit)
{
    private readonly byte[] datagram = new byte[KcpPiece.LargestDatagram];
    private int length;

    /// <summary>Header fields shared by all segments of a flush: the state of the receiving side.</summary>
    public KcpHeader Common { get; private set; }

    public void Begin(ushort window, uint missing) =>
        Common = new KcpHeader { Conversation = conversation, Window = window, Missing = missing };

    public void Acknowledge(uint number, uint time) =>
        Add(Common with { Command = KcpCommand.Acknowledge, Number = number, Time = time }, []);

    public void Add(KcpCommand command) => Add(Common with { Command = command }, []);

    public void Add(KcpPiece piece) => Add(
        Common with
        {
            Command = KcpCommand.Push,
            PiecesLeft = piece.PiecesLeft,
            Number = piece.Number,
            Time = piece.SentAt,
            Length = piece.Length,
        },
        piece.Content);

    /// <summary>Sends the last datagram, which may be partly filled.</summary>
    public void End()
    {
        if (length > 0)
        {
            transmit(datagram.AsSpan(0, length));
            length = 0;
        }
    }

    private void Add(KcpHeader header, ReadOnlySpan<byte> content)
    {
        if (length + KcpHeader.Size + content.Length > datagram.Length)
        {
            End();
        }

        header.Write(datagram.AsSpan(length));
        content.CopyTo(datagram.AsSpan(length + KcpHeader.Size));
        length += KcpHeader.Size + content.Length;
    }
}
