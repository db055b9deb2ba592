using System.Net;

namespace Orv;

/// <summary>
/// Base class of a network connection. Owned by an <see cref="AService"/>, which identifies it by <see cref="Id"/>.
/// </summary>
public abstract class AChannel : IDisposable
{
    /// <summary>
    /// Maximum number of queued bytes. If there are more, the peer isn't reading and the connection is closed.
    /// </summary>
    internal const int MaxQueuedBytes = 4 * 1024 * 1024;

    /// <summary>Id of the connection within its service. 0 after the channel was disposed.</summary>
    public long Id { get; protected set; }

    public ChannelType ChannelType { get; protected init; }

    public int Error { get; set; }

    /// <summary>Address of the peer. Null for connections to a URL.</summary>
    public IPEndPoint? RemoteAddress { get; protected init; }

    public bool IsDisposed => Id == 0;

    public abstract void Dispose();
}
