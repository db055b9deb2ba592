namespace FleetClient;

/// <summary>
/// Reorders received segments and reassembles messages. Buffers up to <see cref="KcpSegment.Window"/> segments.
/// </summary>
internal sealed class KcpReceiver
{
    private readonly KcpSegment?[] segments = new KcpSegment?[KcpSegment.Window];
    private readonly bool[] isReceived = new bool[KcpSegment.Window];
    private readonly List<(uint Number, uint Time)> acknowledgements = [];
    private byte[] messageBuffer = new byte[KcpSegment.Capacity];
    private uint firstUnread;

    /// <summary>True while the segments of an oversized message are being skipped.</summary>
    private bool isSkippingMessage;

    /// <summary>Lowest segment number that hasn't been received yet.</summary>
    public uint Missing { get; private set; }

    public ushort FreeWindow => (ushort)(KcpSegment.Window - (Missing - firstUnread));

    /// <summary>
    /// Stores a segment. Duplicates are acknowledged again, because the first acknowledgement may have been lost.
    /// </summary>
    public void Add(in KcpHeader header, ReadOnlySpan<byte> content)
    {
        if (!KcpSession.IsBefore(header.Number, firstUnread + KcpSegment.Window))
        {
            return;
        }

        acknowledgements.Add((header.Number, header.Time));
        var index = header.Number % KcpSegment.Window;
        if (KcpSession.IsBefore(header.Number, Missing) || isReceived[index])
        {
            return;
        }

        (segments[index] ??= new KcpSegment()).SetContent(content, header.RemainingSegments);
        isReceived[index] = true;
        while (Missing - firstUnread < KcpSegment.Window && isReceived[Missing % KcpSegment.Window])
        {
            Missing++;
        }
    }

    /// <summary>Returns the next complete message. Valid until the next call.</summary>
    public bool TryTake(out ReadOnlySpan<byte> message)
    {
        message = default;
        SkipOversizedMessages();
        var segmentCount = firstUnread == Missing ? 0u : segments[firstUnread % KcpSegment.Window]!.RemainingSegments + 1u;
        if (segmentCount == 0 || segmentCount > Missing - firstUnread)
        {
            return false;
        }

        var length = 0;
        for (; segmentCount > 0; segmentCount--)
        {
            var index = firstUnread++ % KcpSegment.Window;
            var content = segments[index]!.Content;
            if (length + content.Length > messageBuffer.Length)
            {
                Array.Resize(ref messageBuffer, 2 * (length + content.Length));
            }

            content.CopyTo(messageBuffer.AsSpan(length));
            length += content.Length;
            isReceived[index] = false;
        }

        message = messageBuffer.AsSpan(0, length);
        return true;
    }

    /// <summary>
    /// Skips messages with more segments than the buffer can hold: they could never be completed and would block all
    /// later ones.
    /// </summary>
    private void SkipOversizedMessages()
    {
        for (; firstUnread != Missing; firstUnread++)
        {
            var segment = segments[firstUnread % KcpSegment.Window]!;
            if (!isSkippingMessage && segment.RemainingSegments < KcpSegment.Window)
            {
                return;
            }

            if (!isSkippingMessage)
            {
                var name = Frame.TryRead(segment.Content, out var frame) ? MessageCatalogue.GetMessageName(frame.ProtoId) : "";
                Logger.LogErrorUnlimited($"kcp : too long to be received : {name}");
            }

            isSkippingMessage = segment.RemainingSegments > 0;
            isReceived[firstUnread % KcpSegment.Window] = false;
        }
    }

    public void Flush(KcpDatagramWriter writer)
    {
        foreach (var (segmentNumber, time) in acknowledgements)
        {
            writer.AddAcknowledgement(segmentNumber, time);
        }

        acknowledgements.Clear();
    }
}
