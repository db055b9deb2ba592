using System.Net;

namespace Orv;

/// <summary>
/// Owns the channels of one kind of connection and tells what happens on them. All of it runs on the thread of its
/// context.
/// </summary>
public abstract class AService(ThreadSynchronizationContext context, ServiceType serviceType) : IDisposable
{
    private long connectIdGenerater = int.MaxValue;
    private long acceptIdGenerater = 1;

    public ServiceType ServiceType { get; } = serviceType;

    /// <summary>None once the service is disposed.</summary>
    public ThreadSynchronizationContext? ThreadSynchronizationContext { get; protected set; } = context;

    /// <summary>Told the id and address of a channel that somebody else opened.</summary>
    public Action<long, IPEndPoint>? AcceptCallback { get; set; }

    /// <summary>Told once of a channel that failed, with the id that it had. It is gone by then.</summary>
    public Action<long, int>? ErrorCallback { get; set; }

    /// <summary>Given each whole packet.</summary>
    public Action<long, MemoryStream>? ReadCallback { get; set; }

    /// <summary>How long a message may be, counted from where <see cref="Packet"/> has it begin.</summary>
    internal int LongestMessage => ServiceType == ServiceType.Inner
        ? PacketParser.MaxInnerSize : Packet.OpcodeIndex + ushort.MaxValue;

    /// <summary>To call once a frame.</summary>
    public abstract void Update();

    public abstract void Remove(long id);

    public abstract bool IsDispose();

    /// <summary>Opens a channel to the address, unless there is one with this id.</summary>
    public abstract void Get(long id, IPEndPoint address);

    /// <summary>The same with the address as text, in the form that this kind of connection knows.</summary>
    public abstract void Get(long id, string address);

    public abstract void Dispose();

    /// <summary>Sends a message that begins as <see cref="Packet"/> says.</summary>
    public abstract void Send(long channelId, long actorId, MemoryStream stream);

    /// <summary>An id for a channel that is opened from here. They count down, those of accepted ones up.</summary>
    public long CreateConnectChannelId(uint localConn) => (--connectIdGenerater << 32) | localConn;

    public long CreateAcceptChannelId(uint localConn) => (++acceptIdGenerater << 32) | localConn;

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
