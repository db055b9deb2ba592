using System.Net;
using System.Net.Sockets;

namespace Orv;

/// <summary>Network service for TCP. If created with an address, it also accepts connections.</summary>
public sealed class TService : AService
{
    private const int Backlog = 1000;

    private readonly Dictionary<long, TChannel> channelsById = [];
    private readonly SocketAsyncEventArgs acceptArgs = new();

    private Socket? listenSocket;
    private bool hasFailedToAccept;
    private HashSet<long> channelsToSend = [];
    private HashSet<long> sendingChannels = [];

    public TService(ThreadSynchronizationContext context, ServiceType serviceType)
        : base(context, serviceType)
    {
    }

    /// <summary>
    /// Opens a port for incoming connections. Throws if the port is in use. Address reuse stays off: with it, two
    /// servers could listen on the same port and each would get some of the clients. The port of a server that has just
    /// ended is available without it.
    /// </summary>
    public TService(ThreadSynchronizationContext context, IPEndPoint address, ServiceType serviceType)
        : base(context, serviceType)
    {
        listenSocket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            acceptArgs.Completed += OnComplete;
            listenSocket.Bind(address);
            listenSocket.Listen(Backlog);
        }
        catch
        {
            Dispose();
            throw;
        }

        context.PostNext(AcceptAsync);
    }

    /// <summary>Address at which the service accepts connections. Null if it only connects to others.</summary>
    public IPEndPoint? LocalAddress => (IPEndPoint?)listenSocket?.LocalEndPoint;

    /// <summary>Ids of channels with data to send.</summary>
    public IReadOnlySet<long> NeedStartSend => channelsToSend;

    public override void Get(long id, IPEndPoint address)
    {
        if (!channelsById.ContainsKey(id))
        {
            Create(address, id);
        }
    }

    /// <param name="address">"host:port".</param>
    public override void Get(long id, string address) => Get(id, NetworkHelper.ToIPEndPoint(address));

    public TChannel? Get(long id) => channelsById.GetValueOrDefault(id);

    public TChannel Create(IPEndPoint address, long id)
    {
        var channel = new TChannel(id, address, this);
        channelsById.Add(id, channel);
        return channel;
    }

    public override void Send(long channelId, long actorId, MemoryStream stream)
    {
        try
        {
            if (Get(channelId) is { } channel)
            {
                channel.Send(actorId, stream);
            }
            else
            {
                OnError(channelId, ErrorCore.ERR_SendMessageNotFoundTChannel);
            }
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    /// <summary>Sends the queued data of all channels.</summary>
    public override void Update()
    {
        if (hasFailedToAccept)
        {
            hasFailedToAccept = false;
            AcceptAsync();
        }

        // Swap the sets first: an error handler may queue new data.
        (channelsToSend, sendingChannels) = (sendingChannels, channelsToSend);
        foreach (var id in sendingChannels)
        {
            Get(id)?.Update();
        }

        sendingChannels.Clear();
    }

    public override void Remove(long id)
    {
        if (channelsById.Remove(id, out var channel))
        {
            channel.Dispose();
        }
    }

    public override bool IsDispose() => ThreadSynchronizationContext == null;

    public override void Dispose()
    {
        listenSocket?.Dispose();
        listenSocket = null;
        acceptArgs.Dispose();
        ThreadSynchronizationContext = null;
        foreach (var id in channelsById.Keys.ToArray())
        {
            Remove(id);
        }
    }

    internal void StartSendLater(long id) => channelsToSend.Add(id);

    private void AcceptAsync()
    {
        while (listenSocket != null && !hasFailedToAccept)
        {
            acceptArgs.AcceptSocket = null;
            if (listenSocket.AcceptAsync(acceptArgs))
            {
                return;
            }

            OnAcceptComplete();
        }
    }

    private void OnComplete(object? sender, SocketAsyncEventArgs args)
    {
        if (args.LastOperation != SocketAsyncOperation.Accept)
        {
            throw new InvalidOperationException($"socket error: {args.LastOperation}");
        }

        if (ThreadSynchronizationContext is not { } context)
        {
            args.AcceptSocket?.Dispose();
            return;
        }

        context.Post(() =>
        {
            OnAcceptComplete();
            AcceptAsync();
        });
    }

    private void OnAcceptComplete()
    {
        if (listenSocket == null)
        {
            acceptArgs.AcceptSocket?.Dispose();
            return;
        }

        if (acceptArgs.SocketError != SocketError.Success)
        {
            // For example, too many open files. Retry in the next frame, as it would fail again at once.
            Log.Error("accept error {0}", acceptArgs.SocketError);
            hasFailedToAccept = true;
            return;
        }

        var (socket, id) = (acceptArgs.AcceptSocket!, CreateAcceptChannelId(0));
        try
        {
            var channel = new TChannel(id, socket, this);
            channelsById.Add(id, channel);
            OnAccept(id, channel.RemoteAddress!);
        }
        catch (Exception exception)
        {
            // For example, the peer has already disconnected. Close the socket, because nothing else will.
            Log.Error(exception);
            Remove(id);
            socket.Dispose();
        }
    }
}
