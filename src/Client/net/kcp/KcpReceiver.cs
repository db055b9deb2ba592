namespace FleetClient;

/// <summary>
/// Reorders received segments and reassembles messages. Buffers up to <see cref="KcpPiece.Window"/> segments.
/// </summary>
internal sealed class KcpReceiver
{
    private readonly KcpPiece?[] places = new KcpPiece?[KcpPiece.Window];
    private readonly bool[] isFilled = new bool[KcpPiece.Window];
    private readonly List<(uint Number, uint Time)> acknowledgements = [];
    private byte[] joined = new byte[KcpPiece.Capacity];
    private uint unread;

    /// <summary>True while the segments of an oversized message are being skipped.</summary>
    private bool isPassingOver;

    /// <summary>Lowest segment number that hasn't been received yet.</summary>
    public uint Missing { get; private set; }

    public ushort FreeWindow => (ushort)(KcpPiece.Window - (Missing - unread));

    /// <summary>
    /// Stores a segment. Duplicates are acknowledged again, because the first acknowledgement may have been lost.
    /// </summary>
    public void Add(in KcpHeader header, ReadOnlySpan<byte> content)
    {
        if (!KcpSession.IsBefore(header.Number, unread + KcpPiece.Window))
        {
            return;
        }

        acknowledgements.Add((header.Number, header.Time));
        var place = header.Number % KcpPiece.Window;
        if (KcpSession.IsBefore(header.Number, Missing) || isFilled[place])
        {
            return;
        }

        (places[place] ??= new KcpPiece()).Fill(content, header.PiecesLeft);
        isFilled[place] = true;
        while (Missing - unread < KcpPiece.Window && isFilled[Missing % KcpPiece.Window])
        {
            Missing++;
        }
    }

    /// <summary>Returns the next complete message. Valid until the next call.</summary>
    public bool TryTake(out ReadOnlySpan<byte> message)
    {
        message = default;
        PassOver();
        var pieces = unread == Missing ? 0u : places[unread % KcpPiece.Window]!.PiecesLeft + 1u;
        if (pieces == 0 || pieces > Missing - unread)
        {
            return false;
        }

        var length = 0;
        for (; pieces > 0; pieces--)
        {
            var place = unread++ % KcpPiece.Window;
            var content = places[place]!.Content;
            if (length + content.Length > joined.Length)
            {
                Array.Resize(ref joined, 2 * (length + content.Length));
            }

            content.CopyTo(joined.AsSpan(length));
            length += content.Length;
            isFilled[place] = false;
        }

        message = joined.AsSpan(0, length);
        return true;
    }

    /// <summary>
    /// Skips messages with more segments than the buffer can hold: they could never be completed and would block all
    /// later ones.
    /// </summary>
    private void PassOver()
    {
        for (; unread != Missing; unread++)
        {
            var piece = places[unread % KcpPiece.Window]!;
            if (!isPassingOver && piece.PiecesLeft < KcpPiece.Window)
            {
                return;
            }

            if (!isPassingOver)
            {
                var name = Frame.TryRead(piece.Content, out var frame) ? MessageCatalogue.NameOf(frame.ProtoId) : "";
                Logger.LogErrorUnlimited($"kcp : too long to be received : {name}");
            }

            isPassingOver = piece.PiecesLeft > 0;
            isFilled[unread % KcpPiece.Window] = false;
        }
    }

    public void Flush(KcpPacker packer)
    {
        foreach (var (number, time) in acknowledgements)
        {
            packer.Acknowledge(number, time);
        }

        acknowledgements.Clear();
    }
}
