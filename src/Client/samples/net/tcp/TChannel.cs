using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Orv;

/// <summary>
/// A TCP connection. Outgoing data is queued until <see cref="TService.Update"/>; incoming data is split into packets.
/// Socket callbacks run on other threads and are posted to the service's context; those that arrive after the channel was
/// disposed are ignored.
/// </summary>
public sealed class TChannel : AChannel
{
    private readonly TService service;
    private readonly ThreadSynchronizationContext context;
    private readonly CircularBuffer receiveBuffer = new();
    private readonly CircularBuffer sendBuffer = new();
    private readonly PacketParser parser;
    private readonly byte[] sizeBuffer = new byte[10];
    private readonly SocketAsyncEventArgs receiveArgs = new();
    private readonly SocketAsyncEventArgs sendArgs = new();
    private readonly Action onRecvComplete;
    private readonly Action onSendComplete;

    private Socket? socket;
    private bool isSending;
    private bool isConnected;

    /// <summary>Connects in the next logic step, so that the caller can set the callbacks first.</summary>
    public TChannel(long id, IPEndPoint address, TService service)
        : this(id, new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp), address, service)
    {
        ChannelType = ChannelType.Connect;
        context.PostNext(ConnectAsync);
    }

    /// <summary>Wraps an accepted connection.</summary>
    public TChannel(long id, Socket socket, TService service)
        : this(id, socket, (IPEndPoint)socket.RemoteEndPoint!, service)
    {
        ChannelType = ChannelType.Accept;
        isConnected = true;
        context.PostNext(StartTransfer);
    }

    private TChannel(long id, Socket socket, IPEndPoint address, TService service)
    {
        Id = id;
        RemoteAddress = address;
        this.service = service;
        this.socket = socket;
        context = service.ThreadSynchronizationContext ?? throw new ObjectDisposedException(nameof(TService));
        parser = new PacketParser(receiveBuffer, service);
        onRecvComplete = OnRecvComplete;
        onSendComplete = OnSendComplete;
        socket.NoDelay = true;
        receiveArgs.Completed += OnComplete;
        sendArgs.Completed += OnComplete;
    }

    /// <summary>Queues a message with the layout of <see cref="Packet"/>. Throws if it is too long.</summary>
    public void Send(long actorId, MemoryStream stream)
    {
        if (IsDisposed)
        {
            throw new InvalidOperationException("TChannel已经被Dispose, 不能发送消息");
        }

        if (service.ServiceType == ServiceType.Inner)
        {
            var size = GetPacketSize(stream);
            BinaryPrimitives.WriteInt32LittleEndian(sizeBuffer, size);
            sendBuffer.Write(sizeBuffer, 0, PacketParser.InnerPacketSizeLength);
            stream.GetBuffer().WriteTo(Packet.ActorIdIndex, actorId);
        }
        else
        {
            stream.Position = Packet.OpcodeIndex;
            var size = GetPacketSize(stream);
            BinaryPrimitives.WriteUInt16LittleEndian(sizeBuffer, (ushort)size);
            sendBuffer.Write(sizeBuffer, 0, PacketParser.OuterPacketSizeLength);
        }

        sendBuffer.Write(stream);
        if (sendBuffer.Length > MaxQueuedBytes)
        {
            OnError(ErrorCore.ERR_SocketCantSend);
        }
        else if (!isSending)
        {
            service.StartSendLater(Id);
        }
    }

    public void Update() => StartSend();

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        var id = Id;
        Id = 0;
        service.Remove(id);
        CloseSocket();
        receiveArgs.Dispose();
        sendArgs.Dispose();
    }

    private int GetPacketSize(MemoryStream stream) => stream.Length <= service.MaxMessageSize
        ? (int)(stream.Length - stream.Position)
        : throw new InvalidDataException($"send packet too large: {stream.Length} {stream.Position}");

    /// <summary>
    /// Shuts the socket down before closing it: closing alone could discard data that the peer hasn't read yet.
    /// </summary>
    private void CloseSocket()
    {
        try
        {
            socket?.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // Not connected, or already closed by the peer.
        }

        socket?.Dispose();
        socket = null;
    }

    private void OnError(int error)
    {
        var id = Id;
        Error = error;
        service.OnError(id, error);
    }

    /// <summary>Returns true if a socket operation was successful. Otherwise the channel is closed.</summary>
    private bool CheckResult(SocketAsyncEventArgs args, bool hasBytes = true)
    {
        if (socket == null)
        {
            return false;
        }

        var error = args.SocketError != SocketError.Success ? (int)args.SocketError
            : hasBytes && args.BytesTransferred == 0 ? ErrorCore.ERR_PeerDisconnect
            : ErrorCode.ERR_Success;
        if (error == ErrorCode.ERR_Success)
        {
            return true;
        }

        OnError(error);
        return false;
    }

    /// <summary>Posts the result of a socket operation to the service's thread. Called on an I/O thread.</summary>
    private void OnComplete(object? sender, SocketAsyncEventArgs args) =>
        context.Post(args.LastOperation switch
        {
            SocketAsyncOperation.Connect => OnConnectComplete,
            SocketAsyncOperation.Receive => onRecvComplete,
            SocketAsyncOperation.Send => onSendComplete,
            SocketAsyncOperation.Disconnect => OnDisconnectComplete,
            _ => throw new InvalidOperationException($"socket error: {args.LastOperation}"),
        });

    private void ConnectAsync()
    {
        if (socket == null)
        {
            return;
        }

        sendArgs.RemoteEndPoint = RemoteAddress;
        if (!socket.ConnectAsync(sendArgs))
        {
            OnConnectComplete();
        }
    }

    private void OnConnectComplete()
    {
        if (CheckResult(sendArgs, hasBytes: false))
        {
            sendArgs.RemoteEndPoint = null;
            isConnected = true;
            StartTransfer();
        }
    }

    private void OnDisconnectComplete()
    {
        if (socket != null)
        {
            OnError((int)sendArgs.SocketError);
        }
    }

    private void StartTransfer()
    {
        StartRecv();
        StartSend();
    }

    private void StartRecv()
    {
        while (socket != null)
        {
            try
            {
                receiveArgs.SetBuffer(
                    receiveBuffer.Last, receiveBuffer.LastIndex, receiveBuffer.ChunkSize - receiveBuffer.LastIndex);
            }
            catch (Exception exception)
            {
                Log.Error("tchannel error: {0}\n{1}", Id, exception);
                OnError(ErrorCore.ERR_TChannelRecvError);
                return;
            }

            if (socket.ReceiveAsync(receiveArgs))
            {
                return;
            }

            HandleRecv();
        }
    }

    private void OnRecvComplete()
    {
        HandleRecv();
        StartRecv();
    }

    private void HandleRecv()
    {
        if (!CheckResult(receiveArgs))
        {
            return;
        }

        receiveBuffer.LastIndex += receiveArgs.BytesTransferred;
        if (receiveBuffer.LastIndex == receiveBuffer.ChunkSize)
        {
            receiveBuffer.AddLast();
            receiveBuffer.LastIndex = 0;
        }

        while (socket != null && Parse())
        {
            PassToService(parser.MemoryStream!);
        }
    }

    private bool Parse()
    {
        try
        {
            return parser.Parse();
        }
        catch (Exception exception)
        {
            Log.Error("ip: {0} {1}", RemoteAddress, exception);
            OnError(ErrorCore.ERR_SocketError);
            return false;
        }
    }

    private void PassToService(MemoryStream packet)
    {
        try
        {
            service.OnRead(Id, packet);
        }
        catch (Exception exception)
        {
            Log.Error("{0} {1} {2}", RemoteAddress, packet.Length, exception);
            if (!IsDisposed)
            {
                OnError(ErrorCore.ERR_PacketParserError);
            }
        }
    }

    private void StartSend()
    {
        if (!isConnected || isSending)
        {
            return;
        }

        while (socket != null && sendBuffer.Length > 0)
        {
            isSending = true;
            var (chunk, start) = (sendBuffer.First, sendBuffer.FirstIndex);
            try
            {
                sendArgs.SetBuffer(chunk, start, (int)Math.Min(sendBuffer.ChunkSize - start, sendBuffer.Length));
            }
            catch (Exception exception)
            {
                throw new InvalidOperationException($"socket set buffer error: {chunk.Length}, {start}", exception);
            }

            if (socket.SendAsync(sendArgs))
            {
                return;
            }

            HandleSend();
        }

        isSending = false;
    }

    private void OnSendComplete()
    {
        HandleSend();
        isSending = false;
        StartSend();
    }

    private void HandleSend()
    {
        if (CheckResult(sendArgs))
        {
            sendBuffer.Consume(sendArgs.BytesTransferred);
        }
    }
}
