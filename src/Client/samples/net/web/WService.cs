using System.Net;
using System.Net.WebSockets;

namespace Orv;

/// <summary>
/// Network service for WebSockets. If created with URL prefixes such as "http://127.0.0.1:8080/", it also accepts
/// connections.
/// </summary>
public sealed class WService : AService
{
    private const int AccessDenied = 5;

    private readonly Dictionary<long, WChannel> channels = [];

    /// <summary>Closing handshakes of disposed channels that are still running.</summary>
    private readonly List<Task> closingTasks = [];
    private HttpListener? httpListener;
    private long lastId = 200_000_000;

    public WService(ThreadSynchronizationContext context)
        : base(context, ServiceType.Outer)
    {
    }

    public WService(ThreadSynchronizationContext context, IEnumerable<string> prefixes)
        : base(context, ServiceType.Outer)
    {
        httpListener = new HttpListener();
        StartAccept(httpListener, prefixes).Coroutine();
    }

    /// <summary>Returns a new id for an incoming connection.</summary>
    public long GetId => ++lastId;

    public WChannel Create(string address, long id)
    {
        var webSocket = new ClientWebSocket { Options = { Proxy = FleetEngine.HttpClients.Proxy } };
        var channel = new WChannel(id, webSocket, address, this);
        channels[id] = channel;
        return channel;
    }

    /// <param name="address">URL, such as "ws://127.0.0.1:8080/".</param>
    public override void Get(long id, string address)
    {
        if (!channels.ContainsKey(id))
        {
            Create(address, id);
        }
    }

    public override void Get(long id, IPEndPoint address) =>
        throw new NotSupportedException("a WebSocket is opened by its URL");

    public override void Remove(long id)
    {
        if (channels.Remove(id, out var channel))
        {
            channel.Dispose();
        }
    }

    public override void Send(long channelId, long actorId, MemoryStream stream) =>
        channels.GetValueOrDefault(channelId)?.Send(stream);

    /// <summary>Does nothing, because channels send their data at once.</summary>
    public override void Update()
    {
    }

    public override bool IsDispose() => ThreadSynchronizationContext == null;

    public override void Dispose()
    {
        ThreadSynchronizationContext = null;
        foreach (var id in channels.Keys.ToArray())
        {
            Remove(id);
        }

        if (httpListener != null)
        {
            _ = Close(httpListener, Task.WhenAll(closingTasks));
            httpListener = null;
        }
    }

    internal void AddClosingTask(Task closingTask)
    {
        closingTasks.RemoveAll(static task => task.IsCompleted);
        closingTasks.Add(closingTask);
    }

    /// <summary>
    /// Releases the port at once, but closes the listener only after all connections have ended: closing it writes to all of
    /// them and would block on peers that don't read.
    /// </summary>
    private static async Task Close(HttpListener listener, Task closingTasks)
    {
        listener.Prefixes.Clear();
        await closingTasks.ConfigureAwait(false);
        listener.Close();
    }

    private static void StartListening(HttpListener listener, IEnumerable<string> prefixes)
    {
        try
        {
            foreach (var prefix in prefixes)
            {
                listener.Prefixes.Add(prefix);
            }

            listener.Start();
        }
        catch (HttpListenerException exception) when (exception.ErrorCode == AccessDenied)
        {
            throw new InvalidOperationException(
                "CMD管理员中输入: netsh http add urlacl url=http://*:8080/ user=Everyone", exception);
        }
    }

    private async OrvTask StartAccept(HttpListener listener, IEnumerable<string> prefixes)
    {
        try
        {
            StartListening(listener, prefixes);
        }
        catch (Exception exception) when (exception is not InvalidOperationException)
        {
            Log.Error(exception);
            return;
        }

        while (!IsDispose() && listener.IsListening)
        {
            try
            {
                await Accept(await listener.GetContextAsync());
            }
            catch (Exception exception) when (!IsDispose())
            {
                Log.Error(exception);
            }
            catch
            {
                // The listener was closed intentionally.
            }
        }
    }

    private async OrvTask Accept(HttpListenerContext request)
    {
        if (!request.Request.IsWebSocketRequest)
        {
            // Not a WebSocket request, for example from a browser.
            request.Response.StatusCode = (int)HttpStatusCode.UpgradeRequired;
            request.Response.AddHeader("Upgrade", "websocket");
            request.Response.Close();
            return;
        }

        HttpListenerWebSocketContext context;
        try
        {
            // Accept the first subprotocol offered: some clients require one, and all work with this format.
            var subprotocol = request.Request.Headers["Sec-WebSocket-Protocol"]?.Split(',')[0].Trim();
            context = await request.AcceptWebSocketAsync(subprotocol);
        }
        catch
        {
            // Abort, because closing would wait for the reply to be sent.
            request.Response.Abort();
            throw;
        }

        if (IsDispose())
        {
            context.WebSocket.Dispose();
            return;
        }

        var channel = new WChannel(GetId, context, request.Request.RemoteEndPoint, this);
        channels[channel.Id] = channel;
        OnAccept(channel.Id, request.Request.RemoteEndPoint);
    }
}
