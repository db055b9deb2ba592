namespace FleetClient;

/// <summary>Combines segments into datagrams of up to the maximum size and sends them.</summary>
internal sealed class KcpDatagramWriter(uint conversationId, Action<ReadOnlySpan<byte>> sendDatagram)
{
    private readonly byte[] datagram = new byte[KcpSegment.MaxDatagramSize];
    private int length;

    /// <summary>Header fields shared by all segments of a flush: the state of the receiving side.</summary>
    public KcpHeader Common { get; private set; }

    public void SetCommonHeader(ushort freeWindow, uint firstMissing) =>
        Common = new KcpHeader { ConversationId = conversationId, Window = freeWindow, Missing = firstMissing };

    public void AddAcknowledgement(uint segmentNumber, uint sentTime) =>
        Add(Common with { Command = KcpCommand.Acknowledge, Number = segmentNumber, Time = sentTime }, []);

    public void Add(KcpCommand command) => Add(Common with { Command = command }, []);

    public void Add(KcpSegment segment) => Add(
        Common with
        {
            Command = KcpCommand.Push,
            RemainingSegments = segment.RemainingSegments,
            Number = segment.Number,
            Time = segment.SentAt,
            Length = segment.Length,
        },
        segment.Content);

    /// <summary>Sends the last datagram, which may be partly filled.</summary>
    public void Flush()
    {
        if (length > 0)
        {
            sendDatagram(datagram.AsSpan(0, length));
            length = 0;
        }
    }

    private void Add(KcpHeader header, ReadOnlySpan<byte> content)
    {
        if (length + KcpHeader.Size + content.Length > datagram.Length)
        {
            Flush();
        }

        header.Write(datagram.AsSpan(length));
        content.CopyTo(datagram.AsSpan(length + KcpHeader.Size));
        length += KcpHeader.Size + content.Length;
    }
}
