using System.Net;
using System.Net.WebSockets;

namespace Orv;

/// <summary>
/// One WebSocket. Each of its messages is a packet: the opcode and the body. Everything resumes in logic steps; what
/// comes back after the channel has ended is for nobody.
/// </summary>
public sealed class WChannel : AChannel
{
    private const int LongestMessage = 65_535;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    private readonly WService service;
    private readonly WebSocket webSocket;
    private readonly Queue<byte[]> queue = [];
    private readonly MemoryStream recvStream = new(LongestMessage);
    private readonly byte[] cache = new byte[LongestMessage];
    private readonly CancellationTokenSource cancellation = new();

    private bool isSending;
    private bool isConnected;
    private int waiting;

    /// <summary>Takes over a connection that was accepted.</summary>
    public WChannel(long id, HttpListenerWebSocketContext context, IPEndPoint address, WService service)
        : this(id, ChannelType.Accept, context.WebSocket, service)
    {
        RemoteAddress = address;
        WebSocketContext = context;
        isConnected = true;
        service.ThreadSynchronizationContext!.PostNext(StartBoth);
    }

    /// <summary>Dials in the next logic step, so that its callbacks can be set by then.</summary>
    public WChannel(long id, ClientWebSocket webSocket, string connectUrl, WService service)
        : this(id, ChannelType.Connect, webSocket, service) =>
        service.ThreadSynchronizationContext!.PostNext(() => ConnectAsync(connectUrl).Coroutine());

    private WChannel(long id, ChannelType type, WebSocket webSocket, WService service)
    {
        Id = id;
        ChannelType = type;
        this.webSocket = webSocket;
        this.service = service;
    }

    /// <summary>None for a channel that dialled out.</summary>
    public HttpListenerWebSocketContext? WebSocketContext { get; }

    public async OrvTask ConnectAsync(string url)
    {
        if (IsDisposed)
        {
            return;
        }

        try
        {
            await ((ClientWebSocket)webSocket).ConnectAsync(new Uri(url), cancellation.Token);
        }
        catch (Exception exception)
        {
            Fail(exception, ErrorCore.ERR_WebsocketConnectError);
            return;
        }

        isConnected = true;
        StartBoth();
    }

    /// <summary>Queues one message, which begins as <see cref="Packet"/> says.</summary>
    public void Send(MemoryStream stream)
    {
        var bytes = stream.GetBuffer().AsSpan(Packet.OpcodeIndex, (int)stream.Length - Packet.OpcodeIndex).ToArray();
        waiting += bytes.Length;
        queue.Enqueue(bytes);
        if (waiting > MostWaiting)
        {
            OnError(ErrorCore.ERR_SocketCantSend);
        }
        else if (isConnected)
        {
            StartSend().Coroutine();
        }
    }

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        var id = Id;
        Id = 0;
        service.Remove(id);
        service.AddGoodbye(HangUp());
    }

    /// <summary>
    /// Says goodbye, so that the other end knows it for one, and lets go. Needs no logic steps, as there may be none left.
    /// </summary>
    private async Task HangUp()
    {
        try
        {
            if (webSocket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            {
                using var limit = new CancellationTokenSource(patience);
                await webSocket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, limit.Token)
                    .ConfigureAwait(false);
            }
        }
        catch (Exception)
        {
            // The other end has gone first.
        }

        cancellation.Cancel();
        webSocket.Dispose();
        cancellation.Dispose();
    }

    private void OnError(int error)
    {
        var id = Id;
        Error = error;
        service.OnError(id, error);
    }

    /// <summary>
    /// Tells of the failure, unless the channel was ended on purpose. It is none when the peer goes without a word.
    /// </summary>
    private void Fail(Exception exception, int error)
    {
        if (IsDisposed)
        {
            return;
        }

        if (exception is not WebSocketException { WebSocketErrorCode: WebSocketError.ConnectionClosedPrematurely })
        {
            Log.Error(exception);
        }

        OnError(error);
    }

    private void StartBoth()
    {
        StartRecv().Coroutine();
        StartSend().Coroutine();
    }

    private async OrvTask StartSend()
    {
        if (IsDisposed || isSending)
        {
            return;
        }

        isSending = true;
        while (!IsDisposed && queue.TryDequeue(out var bytes))
        {
            try
            {
                await webSocket.SendAsync(
                    bytes.AsMemory(), WebSocketMessageType.Binary, endOfMessage: true, cancellation.Token);
            }
            catch (Exception exception)
            {
                Fail(exception, ErrorCore.ERR_WebsocketSendError);
                return;
            }

            waiting -= bytes.Length;
        }

        isSending = false;
    }

    private async OrvTask StartRecv()
    {
        for (var received = 0; !IsDisposed;)
        {
            ValueWebSocketReceiveResult fragment;
            try
            {
                fragment = await webSocket.ReceiveAsync(cache.AsMemory(received), cancellation.Token);
            }
            catch (Exception exception)
            {
                Fail(exception, ErrorCore.ERR_WebsocketRecvError);
                return;
            }

            received += fragment.Count;
            if (IsDisposed)
            {
                return;
            }

            if (!fragment.EndOfMessage)
            {
                if (received == cache.Length)
                {
                    await Refuse(received);
                    return;
                }
            }
            else if (fragment.MessageType == WebSocketMessageType.Close)
            {
                OnError(ErrorCore.ERR_WebsocketPeerReset);
            }
            else
            {
                HandOver(received);
                received = 0;
            }
        }
    }

    /// <summary>Ends the line with a reason. Whoever doesn't answer within a second is let go all the same.</summary>
    private async OrvTask Refuse(int received)
    {
        try
        {
            using var limit = new CancellationTokenSource(patience);
            await webSocket.CloseAsync(
                WebSocketCloseStatus.MessageTooBig, $"message too big: {received}", limit.Token);
        }
        catch (Exception)
        {
            // No answer.
        }

        if (!IsDisposed)
        {
            OnError(ErrorCore.ERR_WebsocketMessageTooBig);
        }
    }

    private void HandOver(int length)
    {
        recvStream.SetLength(length);
        cache.AsSpan(0, length).CopyTo(recvStream.GetBuffer());
        try
        {
            if (length < Packet.MinPacketSize)
            {
                throw new InvalidDataException($"a packet of {length} bytes has no opcode");
            }

            recvStream.Position = Packet.OpcodeLength;
            service.OnRead(Id, recvStream);
        }
        catch (Exception exception)
        {
            Log.Error("{0} {1} {2}", RemoteAddress, length, exception);
            if (!IsDisposed)
            {
                OnError(ErrorCore.ERR_PacketParserError);
            }
        }
    }
}
