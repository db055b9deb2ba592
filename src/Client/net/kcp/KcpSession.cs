namespace FleetClient;

/// <summary>
/// One end of a KCP conversation: messages arrive whole, once and in order, although the datagrams that carry them get
/// lost, doubled and mixed up. Tuned for speed: lost pieces are sent again early, and nothing slows down for the sake
/// of others on the line. Has neither socket nor clock: the caller passes datagrams and milliseconds, which may wrap.
/// One thread at a time.
/// </summary>
/// <param name="conversation">Both ends must use the same number; other datagrams are ignored.</param>
/// <param name="transmit">Sends a datagram. It may get lost.</param>
public sealed class KcpSession(uint conversation, Action<ReadOnlySpan<byte>> transmit)
{
    /// <summary>The shortest time between two flushes.</summary>
    internal const int FlushInterval = 10;

    /// <summary>Bytes of a message.</summary>
    public const int LongestMessage = KcpPiece.Window * KcpPiece.Capacity;

    private const int FirstProbe = 7_000;
    private const int SlowestProbe = 120_000;

    private readonly KcpSender sender = new();
    private readonly KcpReceiver receiver = new();
    private readonly KcpPacker packer = new(conversation, transmit);
    private uint? flushAt;
    private uint probeAt;
    private int probeWait;
    private bool isWindowAsked;

    /// <summary>Whether everything sent has arrived.</summary>
    public bool IsIdle => sender.IsIdle;

    /// <summary>Queues a message, at most <see cref="LongestMessage"/> long, for the next flush.</summary>
    public void Send(ReadOnlySpan<byte> message) => sender.Add(message);

    /// <summary>Takes a datagram. What makes no sense in it is ignored, with all that follows.</summary>
    public void Receive(ReadOnlySpan<byte> datagram, uint now)
    {
        while (datagram.Length >= KcpHeader.Size)
        {
            var header = KcpHeader.Read(datagram);
            datagram = datagram[KcpHeader.Size..];
            if (header.Conversation != conversation || !Enum.IsDefined(header.Command)
                || header.Length < 0 || header.Length > datagram.Length)
            {
                return;
            }

            Handle(header, datagram[..header.Length], now);
            datagram = datagram[header.Length..];
        }
    }

    /// <summary>The next whole message. Valid until the next call.</summary>
    public bool TryTake(out ReadOnlySpan<byte> message)
    {
        var wasFull = receiver.FreeWindow == 0;
        var isTaken = receiver.TryTake(out message);
        isWindowAsked |= wasFull && isTaken;
        return isTaken;
    }

    /// <summary>Flushes when it is time to. To be called every 10 ms or so.</summary>
    public void Update(uint now)
    {
        if (flushAt is not { } due || !IsBefore(now, due))
        {
            Flush(now);
            flushAt = now + FlushInterval;
        }
    }

    /// <summary>Sends at once what is to be sent.</summary>
    public void Flush(uint now)
    {
        packer.Begin(receiver.FreeWindow, receiver.Missing);
        receiver.Flush(packer);
        Probe(now);
        sender.Flush(now, packer);
        packer.End();
    }

    /// <summary>Compares numbers and times that start again at 0 after the largest one.</summary>
    internal static bool IsBefore(uint one, uint other) => (int)(one - other) < 0;

    private void Handle(in KcpHeader header, ReadOnlySpan<byte> content, uint now)
    {
        sender.PeerWindow = header.Window;
        sender.AcknowledgeBefore(header.Missing);
        switch (header.Command)
        {
            case KcpCommand.Push:
                receiver.Add(header, content);
                break;
            case KcpCommand.Acknowledge:
                sender.Acknowledge(header.Number, header.Time, now);
                break;
            case KcpCommand.AskForWindow:
                isWindowAsked = true;
                break;
        }
    }

    /// <summary>A receiver without room says nothing when it has some again, so it is asked, ever less often.</summary>
    private void Probe(uint now)
    {
        if (isWindowAsked)
        {
            packer.Add(KcpCommand.TellWindow);
            isWindowAsked = false;
        }

        if (sender.PeerWindow > 0)
        {
            probeWait = 0;
        }
        else if (probeWait == 0 || !IsBefore(now, probeAt))
        {
            if (probeWait > 0)
            {
                packer.Add(KcpCommand.AskForWindow);
            }

            probeWait = probeWait == 0 ? FirstProbe : Math.Min(probeWait + probeWait / 2, SlowestProbe);
            probeAt = now + (uint)probeWait;
        }
    }
}
