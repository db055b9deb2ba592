namespace FleetClient;

/// <summary>Splits messages into numbered segments and resends each until it is acknowledged.</summary>
internal sealed class KcpSender
{
    /// <summary>
    /// Number of later acknowledged segments after which a segment counts as lost and is resent at once (fast retransmit).
    /// </summary>
    private const int SkipsBeforeResend = 2;

    private readonly Queue<KcpPiece> waiting = new();
    private readonly KcpPiece?[] underWay = new KcpPiece?[KcpPiece.Window];
    private readonly Stack<KcpPiece> idle = new();
    private readonly KcpRoundTrip roundTrip = new();
    private uint oldest;
    private uint next;

    /// <summary>Free space in the peer's receive window, in segments.</summary>
    public int PeerWindow { get; set; } = KcpPiece.Window;

    public bool IsIdle => waiting.Count == 0 && oldest == next;

    public void Add(ReadOnlySpan<byte> message)
    {
        var pieces = Math.Max(1, (message.Length + KcpPiece.Capacity - 1) / KcpPiece.Capacity);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(pieces, KcpPiece.Window, "pieces of a message");
        while (pieces-- > 0)
        {
            var piece = idle.TryPop(out var used) ? used : new KcpPiece();
            var size = Math.Min(message.Length, KcpPiece.Capacity);
            piece.Fill(message[..size], (byte)pieces);
            message = message[size..];
            waiting.Enqueue(piece);
        }
    }

    /// <summary>Marks all segments before this number as received.</summary>
    public void AcknowledgeBefore(uint number)
    {
        while (oldest != next && KcpSession.IsBefore(oldest, number))
        {
            Release(oldest++);
        }
    }

    /// <summary>Marks one segment as received. Counts a skip for earlier segments that are still unacknowledged.</summary>
    public void Acknowledge(uint number, uint sentAt, uint now)
    {
        roundTrip.Add((int)(now - sentAt));
        if (KcpSession.IsBefore(number, oldest) || !KcpSession.IsBefore(number, next))
        {
            return;
        }

        Release(number);
        for (var earlier = oldest; earlier != number; earlier++)
        {
            if (underWay[earlier % KcpPiece.Window] is { } piece && !KcpSession.IsBefore(sentAt, piece.SentAt))
            {
                piece.TimesSkipped++;
            }
        }

        while (oldest != next && underWay[oldest % KcpPiece.Window] is null)
        {
            oldest++;
        }
    }

    /// <summary>Sends all new segments that fit into the window, and resends lost ones.</summary>
    public void Flush(uint now, KcpPacker packer)
    {
        while (next - oldest < Math.Min(KcpPiece.Window, PeerWindow) && waiting.TryDequeue(out var piece))
        {
            (piece.Number, piece.ResendAt, piece.Patience, piece.TimesSkipped) = (next, now, 0, 0);
            underWay[next++ % KcpPiece.Window] = piece;
        }

        for (var number = oldest; number != next; number++)
        {
            if (underWay[number % KcpPiece.Window] is not { } piece)
            {
                continue;
            }

            var isDue = !KcpSession.IsBefore(now, piece.ResendAt);
            if (isDue || piece.TimesSkipped >= SkipsBeforeResend)
            {
                // Increase the timeout only after a timeout, which indicates a slow connection. Skips only indicate a
                // single lost segment.
                piece.Patience = piece.Patience == 0 ? roundTrip.Patience
                    : isDue ? piece.Patience + piece.Patience / 2
                    : piece.Patience;
                (piece.SentAt, piece.ResendAt, piece.TimesSkipped) = (now, now + (uint)piece.Patience, 0);
                packer.Add(piece);
            }
        }
    }

    private void Release(uint number)
    {
        ref var place = ref underWay[number % KcpPiece.Window];
        if (place is not null)
        {
            idle.Push(place);
            place = null;
        }
    }
}
