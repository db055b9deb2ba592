using System.Net.Sockets;
using System.Threading.Channels;

namespace FleetClient.LocalServer;

/// <summary>
/// TCP connection of a client. Reads its frames and sends ours in order, with the network faults
/// set in <see cref="NetworkFaults"/>.
/// </summary>
public sealed class ClientConnection
{
    private const int LengthFieldSize = 4;
    private const int ContentOffset = LengthFieldSize + NetworkDefine.MSG_BODY_FRONT_LENGTH;

    private readonly GameServer server;
    private readonly Socket socket;
    private readonly Channel<(byte[]? Frame, long QueuedAt)> outgoingFrames =
        Channel.CreateUnbounded<(byte[]?, long)>(new UnboundedChannelOptions { SingleReader = true });

    internal ClientConnection(GameServer server, Socket socket)
    {
        (this.server, this.socket) = (server, socket);
        _ = Task.Run(Read);
        _ = Task.Run(SendQueuedFrames);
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
    public void Send(byte[] frame) => outgoingFrames.Writer.TryWrite((frame, Environment.TickCount64));

    /// <summary>Closes the connection after all queued frames are sent.</summary>
    public void Close() => outgoingFrames.Writer.TryWrite((null, Environment.TickCount64));

    /// <summary>Closes the connection at once, like a network failure.</summary>
    internal void Abort()
    {
        outgoingFrames.Writer.TryComplete();
        socket.Dispose();
    }

    private async Task Read()
    {
        var frameStream = new FrameStream();
        try
        {
            while (await socket.ReceiveAsync(frameStream.Space) is > 0 and var byteCount && !frameStream.IsBroken)
            {
                frameStream.Advance(byteCount);
                while (frameStream.TryTake(out var frameBytes))
                {
                    server.HandleFrame(this, frameBytes);
                }
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The client has disconnected.
        }

        server.RemoveConnection(this);
        Abort();
    }

    private async Task SendQueuedFrames()
    {
        try
        {
            await foreach (var (frame, queuedAt) in outgoingFrames.Reader.ReadAllAsync())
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
        var remainingDelay = queuedAt + (long)faults.Delay.TotalMilliseconds - Environment.TickCount64;
        if (remainingDelay > 0)
        {
            await Task.Delay((int)remainingDelay);
        }

        var status = faults.IsSilent ? FrameStatus.Ignored
            : NetworkFaults.RollChance(faults.PacketLossRate) ? FrameStatus.Lost
            : NetworkFaults.RollChance(faults.Damage) ? FrameStatus.Damaged
            : FrameStatus.Passed;
        server.ReportFrame(isFromClient: false, isKcp: false, frame.AsSpan(LengthFieldSize), status);
        if (status is FrameStatus.Passed or FrameStatus.Damaged)
        {
            await SendInParts(
                status == FrameStatus.Damaged ? NetworkFaults.CreateDamagedCopy(frame, ContentOffset) : frame,
                faults.SplitsFrames ? 3 : 1);
        }
    }

    private async Task SendInParts(byte[] frame, int partCount)
    {
        const int PauseMilliseconds = 20;
        for (var i = 0; i < partCount; i++)
        {
            if (i > 0)
            {
                await Task.Delay(PauseMilliseconds);
            }

            await socket.SendAsync(frame.AsMemory((frame.Length * i / partCount)..(frame.Length * (i + 1) / partCount)));
        }
    }
}
