using System.Net;

namespace Orv;

/// <summary>
/// Owns a network service and its sessions, for clients and servers. The sessions are children of this entity and belong to
/// its scene.
/// </summary>
public sealed class SessionHost : Entity, IAwake<AService, int>, IDestroy
{
    private int dispatcher;

    /// <summary>Raised for each incoming connection, before its first packet is handled.</summary>
    public event Action<Session>? Accepted;

    public AService Service { get; private set; } = null!;

    /// <summary>
    /// Connects to "host:port", or to a URL for WebSockets. Messages sent before the connection is established are queued.
    /// </summary>
    public Session Connect(string address)
    {
        var session = Open(Service.CreateConnectChannelId(0), IPEndPoint.TryParse(address, out var endPoint) ? endPoint : null);
        Service.Get(session.Id, address);
        return session;
    }

    /// <inheritdoc cref="Connect(string)"/>
    public Session Connect(IPEndPoint address)
    {
        var session = Open(Service.CreateConnectChannelId(0), address);
        Service.GetOrCreate(session.Id, address);
        return session;
    }

    internal void Awake(AService service, int dispatcherType)
    {
        (Service, dispatcher) = (service, dispatcherType);
        service.AcceptCallback = (id, address) =>
        {
            var session = Open(id, address);
            Accepted?.Invoke(session);
        };
        service.ReadCallback = OnRead;
        service.ErrorCallback = OnError;
        NetThreadComponent.Running.Add(service);
    }

    private Session Open(long id, IPEndPoint? address)
    {
        var session = AddChildWithId<Session, AService>(id, Service);
        session.RemoteAddress = address;
        return session;
    }

    private void OnRead(long id, MemoryStream stream)
    {
        if (GetChild<Session>(id) is { } session)
        {
            session.LastRecvTime = TimeHelper.ClientNow();
            SessionStreamDispatcher.Running.Dispatch(dispatcher, session, stream);
        }
    }

    private void OnError(long id, int error)
    {
        if (GetChild<Session>(id) is { } session)
        {
            session.Error = error;
            session.Dispose();
        }
    }
}

public sealed class SessionHostAwakeSystem : AwakeSystem<SessionHost, AService, int>
{
    protected override void Awake(SessionHost self, AService service, int dispatcherType) =>
        self.Awake(service, dispatcherType);
}

public sealed class SessionHostDestroySystem : DestroySystem<SessionHost>
{
    protected override void Destroy(SessionHost self)
    {
        NetThreadComponent.Instance?.Remove(self.Service);
        self.Service.Dispose();
    }
}
