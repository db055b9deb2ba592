using System.Net;

namespace Orv;

/// <summary>One connection of a service.</summary>
public abstract class AChannel : IDisposable
{
    /// <summary>A peer that lets more bytes than this wait doesn't read.</summary>
    internal const int MostWaiting = 4 * 1024 * 1024;

    /// <summary>0 once the channel is disposed.</summary>
    public long Id { get; protected set; }

    public ChannelType ChannelType { get; protected init; }

    public int Error { get; set; }

    /// <summary>None for who was dialled by a URL.</summary>
    public IPEndPoint? RemoteAddress { get; protected init; }

    public bool IsDisposed => Id == 0;

    public abstract void Dispose();
}
