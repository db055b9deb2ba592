using System.Net;
using System.Net.Sockets;

namespace Orv;

/// <summary>Network service for TCP. If created with an address, it also accepts connections.</summary>
public sealed class TService : AService
{
    private const int Backlog = 1000;

    private readonly Dictionary<long, TChannel> idChannels = [];
    private readonly SocketAsyncEventArgs innArgs = new();

    private Socket? acceptor;
    private bool hasFailedToAccept;
    private HashSet<long> needStartSend = [];
    private HashSet<long> starting = [];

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
        acceptor = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            innArgs.Completed += OnComplete;
            acceptor.Bind(address);
            acceptor.Listen(Backlog);
        }
        catch
        {
            Dispose();
            throw;
        }

        context.PostNext(AcceptAsync);
    }

    /// <summary>Address at which the service accepts connections. Null if it only connects to others.</summary>
    public IPEndPoint? LocalAddress => (IPEndPoint?)acceptor?.LocalEndPoint;

    /// <summary>Ids of channels with data to send.</summary>
    public IReadOnlySet<long> NeedStartSend => needStartSend;

    public override void Get(long id, IPEndPoint address)
    {
        if (!idChannels.ContainsKey(id))
        {
            Create(address, id);
        }
    }

    /// <param name="address">"host:port".</param>
    public override void Get(long id, string address) => Get(id, NetworkHelper.ToIPEndPoint(address));

    public TChannel? Get(long id) => idChannels.GetValueOrDefault(id);

    public TChannel Create(IPEndPoint address, long id)
    {
        var channel = new TChannel(id, address, this);
        idChannels.Add(id, channel);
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
        (needStartSend, starting) = (starting, needStartSend);
        foreach (var id in starting)
        {
            Get(id)?.Update();
        }

        starting.Clear();
    }

    public override void Remove(long id)
    {
        if (idChannels.Remove(id, out var channel))
        {
            channel.Dispose();
        }
    }

    public override bool IsDispose() => ThreadSynchronizationContext == null;

    public override void Dispose()
    {
        acceptor?.Dispose();
        acceptor = null;
        innArgs.Dispose();
        ThreadSynchronizationContext = null;
        foreach (var id in idChannels.Keys.ToArray())
        {
            Remove(id);
        }
    }

    internal void StartSendLater(long id) => needStartSend.Add(id);

    private void AcceptAsync()
    {
        while (acceptor != null && !hasFailedToAccept)
        {
            innArgs.AcceptSocket = null;
            if (acceptor.AcceptAsync(innArgs))
            {
                return;
            }

            OnAcceptComplete();
        }
    }

    private void OnComplete(object? sender, SocketAsyncEventArgs completed)
    {
        if (completed.LastOperation != SocketAsyncOperation.Accept)
        {
            throw new InvalidOperationException($"socket error: {completed.LastOperation}");
        }

        if (ThreadSynchronizationContext is not { } context)
        {
            completed.AcceptSocket?.Dispose();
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
        if (acceptor == null)
        {
            innArgs.AcceptSocket?.Dispose();
            return;
        }

        if (innArgs.SocketError != SocketError.Success)
        {
            // For example, too many open files. Retry in the next frame, as it would fail again at once.
            Log.Error("accept error {0}", innArgs.SocketError);
            hasFailedToAccept = true;
            return;
        }

        var (socket, id) = (innArgs.AcceptSocket!, CreateAcceptChannelId(0));
        try
        {
            var channel = new TChannel(id, socket, this);
            idChannels.Add(id, channel);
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
