using System.Net;
using System.Net.WebSockets;

namespace Orv;

/// <summary>
/// A WebSocket connection. Each WebSocket message contains one packet: opcode and body. Continuations run in logic steps and
/// are ignored after the channel was disposed.
/// </summary>
public sealed class WChannel : AChannel
{
    private const int MaxMessageSize = 65_535;

    private static readonly TimeSpan closeTimeout = TimeSpan.FromSeconds(1);

    private readonly WService service;
    private readonly WebSocket webSocket;
    private readonly Queue<byte[]> sendQueue = [];
    private readonly MemoryStream packetStream = new(MaxMessageSize);
    private readonly byte[] receiveBuffer = new byte[MaxMessageSize];
    private readonly CancellationTokenSource cancellation = new();

    private bool isSending;
    private bool isConnected;
    private int queuedBytes;

    /// <summary>Wraps an accepted connection.</summary>
    public WChannel(long id, HttpListenerWebSocketContext context, IPEndPoint address, WService service)
        : this(id, ChannelType.Accept, context.WebSocket, service)
    {
        RemoteAddress = address;
        WebSocketContext = context;
        isConnected = true;
        service.ThreadSynchronizationContext!.PostNext(StartTransfer);
    }

    /// <summary>Connects in the next logic step, so that the caller can set the callbacks first.</summary>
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

    /// <summary>Server side of the WebSocket. Null for outgoing connections.</summary>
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
            CloseWithError(exception, ErrorCore.ERR_WebsocketConnectError);
            return;
        }

        isConnected = true;
        StartTransfer();
    }

    /// <summary>Queues a message with the layout of <see cref="Packet"/>.</summary>
    public void Send(MemoryStream stream)
    {
        var bytes = stream.GetBuffer().AsSpan(Packet.OpcodeIndex, (int)stream.Length - Packet.OpcodeIndex).ToArray();
        queuedBytes += bytes.Length;
        sendQueue.Enqueue(bytes);
        if (queuedBytes > MaxQueuedBytes)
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
        service.AddClosingTask(CloseSocket());
    }

    /// <summary>
    /// Sends a close message and releases the socket. Doesn't depend on logic steps, because the program may be closing.
    /// </summary>
    private async Task CloseSocket()
    {
        try
        {
            if (webSocket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            {
                using var timeout = new CancellationTokenSource(closeTimeout);
                await webSocket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, timeout.Token)
                    .ConfigureAwait(false);
            }
        }
        catch (Exception)
        {
            // The peer has already disconnected.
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
    /// Closes the channel with an error. Ignored if it is already disposed. A peer that disconnects without a close message
    /// isn't logged.
    /// </summary>
    private void CloseWithError(Exception exception, int error)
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

    private void StartTransfer()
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
        while (!IsDisposed && sendQueue.TryDequeue(out var bytes))
        {
            try
            {
                await webSocket.SendAsync(
                    bytes.AsMemory(), WebSocketMessageType.Binary, endOfMessage: true, cancellation.Token);
            }
            catch (Exception exception)
            {
                CloseWithError(exception, ErrorCore.ERR_WebsocketSendError);
                return;
            }

            queuedBytes -= bytes.Length;
        }

        isSending = false;
    }

    private async OrvTask StartRecv()
    {
        for (var receivedBytes = 0; !IsDisposed;)
        {
            ValueWebSocketReceiveResult fragment;
            try
            {
                fragment = await webSocket.ReceiveAsync(receiveBuffer.AsMemory(receivedBytes), cancellation.Token);
            }
            catch (Exception exception)
            {
                CloseWithError(exception, ErrorCore.ERR_WebsocketRecvError);
                return;
            }

            receivedBytes += fragment.Count;
            if (IsDisposed)
            {
                return;
            }

            if (!fragment.EndOfMessage)
            {
                if (receivedBytes == receiveBuffer.Length)
                {
                    await RejectLongMessage(receivedBytes);
                    return;
                }
            }
            else if (fragment.MessageType == WebSocketMessageType.Close)
            {
                OnError(ErrorCore.ERR_WebsocketPeerReset);
            }
            else
            {
                PassToService(receivedBytes);
                receivedBytes = 0;
            }
        }
    }

    /// <summary>
    /// Closes the connection because a message is too long. Waits up to a second for the peer's confirmation.
    /// </summary>
    private async OrvTask RejectLongMessage(int receivedBytes)
    {
        try
        {
            using var timeout = new CancellationTokenSource(closeTimeout);
            await webSocket.CloseAsync(
                WebSocketCloseStatus.MessageTooBig, $"message too big: {receivedBytes}", timeout.Token);
        }
        catch (Exception)
        {
            // The peer hasn't replied.
        }

        if (!IsDisposed)
        {
            OnError(ErrorCore.ERR_WebsocketMessageTooBig);
        }
    }

    private void PassToService(int length)
    {
        packetStream.SetLength(length);
        receiveBuffer.AsSpan(0, length).CopyTo(packetStream.GetBuffer());
        try
        {
            if (length < Packet.MinPacketSize)
            {
                throw new InvalidDataException($"a packet of {length} bytes has no opcode");
            }

            packetStream.Position = Packet.OpcodeLength;
            service.OnRead(Id, packetStream);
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
