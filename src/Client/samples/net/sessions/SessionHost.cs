using System.Net;

namespace Orv;

/// <summary>
/// Joins a service with its sessions and with what takes in their packets; clients and servers use the same one. Its
/// sessions are its children, so their domain is the scene that it stands in. It owns the service.
/// </summary>
public sealed class SessionHost : Entity, IAwake<AService, int>, IDestroy
{
    private int dispatcher;

    /// <summary>Told of each session that somebody else opened, before its first packet.</summary>
    public event Action<Session>? Accepted;

    public AService Service { get; private set; } = null!;

    /// <summary>
    /// Opens a session to "host:port" or, over WebSockets, to a URL. What is sent before the line stands waits for it.
    /// </summary>
    public Session Connect(string address)
    {
        var session = Open(Service.CreateConnectChannelId(0), IPEndPoint.TryParse(address, out var place) ? place : null);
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
