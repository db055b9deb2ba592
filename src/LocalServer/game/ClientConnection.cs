using System.Net.Sockets;
using System.Threading.Channels;

namespace FleetClient.LocalServer;

/// <summary>
/// TCP connection of a client. Reads its frames and sends ours in order, with the network faults
/// set in <see cref="NetworkFaults"/>.
/// </summary>
public sealed class ClientConnection
{
    private const int LengthField = 4;
    private const int FirstContentByte = LengthField + NetworkDefine.MSG_BODY_FRONT_LENGTH;

    private readonly GameServer server;
    private readonly Socket socket;
    private readonly Channel<(byte[]? Frame, long QueuedAt)> outgoing =
        Channel.CreateUnbounded<(byte[]?, long)>(new UnboundedChannelOptions { SingleReader = true });

    internal ClientConnection(GameServer server, Socket socket)
    {
        (this.server, this.socket) = (server, socket);
        _ = Task.Run(Read);
        _ = Task.Run(Write);
    }

    /// <summary>The logged-in player; null before the login.</summary>
    public Player? Player { get; internal set; }

    /// <summary>
    /// True if the client has closed the connection. The thread that reads from it may notice this only a moment later.
    /// </summary>
    internal bool IsClosedByClient
    {
        get
        {
            try
            {
                return socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0;
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return true;
            }
        }
    }

    /// <summary>Queues a complete frame, including its length prefix.</summary>
    public void Send(byte[] frame) => outgoing.Writer.TryWrite((frame, Environment.TickCount64));

    /// <summary>Closes the connection after all queued frames are sent.</summary>
    public void Close() => outgoing.Writer.TryWrite((null, Environment.TickCount64));

    /// <summary>Closes the connection at once, like a network failure.</summary>
    internal void Cut()
    {
        outgoing.Writer.TryComplete();
        socket.Dispose();
    }

    private async Task Read()
    {
        var stream = new FrameStream();
        try
        {
            while (await socket.ReceiveAsync(stream.Space) is > 0 and var count && !stream.IsBroken)
            {
                stream.Advance(count);
                while (stream.TryTake(out var bytes))
                {
                    server.Handle(this, bytes);
                }
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The client has disconnected.
        }

        server.Leave(this);
        Cut();
    }

    private async Task Write()
    {
        try
        {
            await foreach (var (frame, queuedAt) in outgoing.Reader.ReadAllAsync())
            {
                if (frame is null)
                {
                    break;
                }

                await Send(frame, queuedAt);
            }

            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The client has disconnected. Read() notices this as well and reports it.
        }
    }

    private async Task Send(byte[] frame, long queuedAt)
    {
        var faults = server.Faults;
        var wait = queuedAt + (long)faults.Delay.TotalMilliseconds - Environment.TickCount64;
        if (wait > 0)
        {
            await Task.Delay((int)wait);
        }

        var fate = faults.IsSilent ? FrameFate.Ignored
            : NetworkFaults.Happens(faults.Loss) ? FrameFate.Lost
            : NetworkFaults.Happens(faults.Damage) ? FrameFate.Damaged
            : FrameFate.Passed;
        server.Show(isFromClient: false, isKcp: false, frame.AsSpan(LengthField), fate);
        if (fate is FrameFate.Passed or FrameFate.Damaged)
        {
            await SendPieces(
                fate == FrameFate.Damaged ? NetworkFaults.Damaged(frame, FirstContentByte) : frame,
                faults.IsSplit ? 3 : 1);
        }
    }

    private async Task SendPieces(byte[] frame, int pieces)
    {
        const int Pause = 20;
        for (var i = 0; i < pieces; i++)
        {
            if (i > 0)
            {
                await Task.Delay(Pause);
            }

            await socket.SendAsync(frame.AsMemory((frame.Length * i / pieces)..(frame.Length * (i + 1) / pieces)));
        }
    }
}
