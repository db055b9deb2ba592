using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Map server's side of <see cref="SessionMultiplexing"/>. Each player's session is a separate channel, whose id is the
/// player's unit id.
/// </summary>
internal sealed class MultiplexedService : AService
{
    private readonly TService service;
    private readonly Dictionary<long, long> lines = [];

    public MultiplexedService(ThreadSynchronizationContext context, IPEndPoint address)
        : base(context, ServiceType.Inner)
    {
        service = new TService(context, address, ServiceType.Inner)
        {
            ReadCallback = OnPacket,
            ErrorCallback = (line, error) =>
            {
                foreach (var (unit, _) in lines.Where(one => one.Value == line).ToArray())
                {
                    Lose(unit, error);
                }
            },
        };
    }

    public IPEndPoint Address => service.LocalAddress!;

    public override void Update() => service.Update();

    public override bool IsDispose() => service.IsDispose();

    public override void Get(long id, IPEndPoint address) => throw new NotSupportedException("only the gate creates channels");

    public override void Get(long id, string address) => throw new NotSupportedException("only the gate creates channels");

    public override void Send(long channelId, long actorId, MemoryStream stream)
    {
        if (lines.TryGetValue(channelId, out var line))
        {
            service.SendStream(line, channelId, stream);
        }
    }

    public override void Remove(long id)
    {
        if (lines.Remove(id, out var line) && !service.IsDispose())
        {
            SessionMultiplexing.SendEnd(service, line, id);
        }
    }

    public override void Dispose()
    {
        ThreadSynchronizationContext = null;
        service.Dispose();
        lines.Clear();
    }

    private void OnPacket(long line, MemoryStream packet)
    {
        var unit = SessionMultiplexing.ReadUnit(packet);
        if (SessionMultiplexing.IsEnd(packet))
        {
            Lose(unit, ErrorCore.ERR_PeerDisconnect);
            return;
        }

        // Catch errors per packet: an invalid packet of one player must not close the connection that all share.
        try
        {
            if (lines.TryAdd(unit, line))
            {
                OnAccept(unit, Address);
            }

            OnRead(unit, packet);
        }
        catch (Exception exception)
        {
            Log.Error("unit {0}: {1}", unit, exception);
            OnError(unit, ErrorCore.ERR_PacketParserError);
        }
    }

    /// <summary>Closes a session that the gate server has already closed.</summary>
    private void Lose(long unit, int error)
    {
        if (lines.Remove(unit))
        {
            ErrorCallback?.Invoke(unit, error);
        }
    }
}
