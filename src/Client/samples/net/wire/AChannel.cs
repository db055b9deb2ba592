using System.Net;

namespace Orv;

/// <summary>One connection of a service.</summary>
public abstract class AChannel : IDisposable
{
    /// <summary>0 once the channel is disposed.</summary>
    public long Id { get; protected set; }

    public ChannelType ChannelType { get; protected init; }

    public int Error { get; set; }

    public IPEndPoint RemoteAddress { get; protected init; } = new(IPAddress.None, 0);

    public bool IsDisposed => Id == 0;

    public abstract void Dispose();
}
