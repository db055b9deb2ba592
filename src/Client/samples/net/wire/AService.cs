using System.Net;

namespace Orv;

/// <summary>
/// Base class of network services, which own the channels of one transport protocol and raise their events. All methods must
/// be called on the thread of the context.
/// </summary>
public abstract class AService(ThreadSynchronizationContext context, ServiceType serviceType) : IDisposable
{
    private long lastConnectId = int.MaxValue;
    private long lastAcceptId = 1;

    public ServiceType ServiceType { get; } = serviceType;

    /// <summary>Context on whose thread all callbacks run. Null after the service was disposed.</summary>
    public ThreadSynchronizationContext? ThreadSynchronizationContext { get; protected set; } = context;

    /// <summary>Called with the id and address of each incoming connection.</summary>
    public Action<long, IPEndPoint>? AcceptCallback { get; set; }

    /// <summary>
    /// Called with the channel's id and the error when a channel has failed. The channel is already removed.
    /// </summary>
    public Action<long, int>? ErrorCallback { get; set; }

    /// <summary>Called with the channel's id for each complete packet.</summary>
    public Action<long, MemoryStream>? ReadCallback { get; set; }

    /// <summary>Maximum message length including the header of <see cref="Packet"/>.</summary>
    internal int MaxMessageSize => ServiceType == ServiceType.Inner
        ? PacketParser.MaxInnerSize : Packet.OpcodeIndex + ushort.MaxValue;

    /// <summary>Sends queued data. Call once per frame.</summary>
    public abstract void Update();

    public abstract void Remove(long id);

    public abstract bool IsDispose();

    /// <summary>Connects to an address. Ignored if a channel with this id already exists.</summary>
    public abstract void Get(long id, IPEndPoint address);

    /// <summary>Connects to an address in the text format of the transport protocol.</summary>
    public abstract void Get(long id, string address);

    public abstract void Dispose();

    /// <summary>Sends a message with the layout of <see cref="Packet"/>.</summary>
    public abstract void Send(long channelId, long actorId, MemoryStream stream);

    /// <summary>
    /// Returns an id for an outgoing connection. These ids count down and those of incoming connections up, so they never
    /// collide.
    /// </summary>
    public long CreateConnectChannelId(uint localConn) => (--lastConnectId << 32) | localConn;

    public long CreateAcceptChannelId(uint localConn) => (++lastAcceptId << 32) | localConn;

    public uint CreateRandomLocalConn() => RandomHelper.RandUInt32() | 0x40000000;

    public void OnAccept(long id, IPEndPoint address) => AcceptCallback?.Invoke(id, address);

    public void OnRead(long id, MemoryStream stream) => ReadCallback?.Invoke(id, stream);

    public void OnError(long id, int error)
    {
        Remove(id);
        ErrorCallback?.Invoke(id, error);
    }

    public void Destroy() => Dispose();

    public void RemoveChannel(long id) => Remove(id);

    public void SendStream(long channelId, long actorId, MemoryStream stream) => Send(channelId, actorId, stream);

    public void GetOrCreate(long id, IPEndPoint address) => Get(id, address);
}
