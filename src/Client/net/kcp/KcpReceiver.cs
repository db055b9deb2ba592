namespace FleetClient;

/// <summary>Puts pieces back in order and joins them to messages. Holds as many as the window allows.</summary>
internal sealed class KcpReceiver
{
    private readonly KcpPiece?[] places = new KcpPiece?[KcpPiece.Window];
    private readonly bool[] isFilled = new bool[KcpPiece.Window];
    private readonly List<(uint Number, uint Time)> acknowledgements = [];
    private byte[] joined = new byte[KcpPiece.Capacity];
    private uint unread;

    /// <summary>The rest of a message that is too long comes piece by piece as well.</summary>
    private bool isPassingOver;

    /// <summary>The first number that has not arrived.</summary>
    public uint Missing { get; private set; }

    public ushort FreeWindow => (ushort)(KcpPiece.Window - (Missing - unread));

    /// <summary>Takes a piece and notes that it is to be acknowledged, also when it is here already.</summary>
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

    /// <summary>The next whole message. Valid until the next call.</summary>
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

    /// <summary>A message with more pieces than there is room for would never be whole, and hold up all behind it.</summary>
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
