/*
 * Presents each player's session to the framework as a channel, though many share one connection
 * of the inner TService. OnPacket opens a session on a unit's first packet and hands packets up
 * through OnRead; Send goes the other way. Both rely on gateChannels, which maps the unit id of
 * each open session to the gate's channel. An entry is removed before the end of its session is
 * reported, so each end is handled once.
 */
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
    private readonly Dictionary<long, long> gateChannels = [];

    public MultiplexedService(ThreadSynchronizationContext context, IPEndPoint address)
        : base(context, ServiceType.Inner)
    {
        service = new TService(context, address, ServiceType.Inner)
        {
            ReadCallback = OnPacket,
            ErrorCallback = (gateChannelId, error) =>
            {
                // Iterates over a copy, because CloseSession removes entries.
                foreach (var (unitId, _) in gateChannels.Where(entry => entry.Value == gateChannelId).ToArray())
                {
                    CloseSession(unitId, error);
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
        // Packets for a closed session are dropped. The channel id travels as actor id, from which
        // the gate reads the unit id.
        if (gateChannels.TryGetValue(channelId, out var gateChannelId))
        {
            service.SendStream(gateChannelId, channelId, stream);
        }
    }

    public override void Remove(long id)
    {
        // Tells the gate only if the session was still open here. After CloseSession the entry is
        // gone, so a Remove that follows sends nothing back.
        if (gateChannels.Remove(id, out var gateChannelId) && !service.IsDispose())
        {
            SessionMultiplexing.SendSessionEnd(service, gateChannelId, id);
        }
    }

    public override void Dispose()
    {
        ThreadSynchronizationContext = null;
        service.Dispose();
        gateChannels.Clear();
    }

    private void OnPacket(long gateChannelId, MemoryStream packet)
    {
        var unitId = SessionMultiplexing.ReadUnitId(packet);
        if (SessionMultiplexing.IsSessionEnd(packet))
        {
            CloseSession(unitId, ErrorCore.ERR_PeerDisconnect);
            return;
        }

        // Catch errors per packet: an invalid packet of one player must not close the connection that all share.
        try
        {
            // The entry must exist before OnAccept, or replies sent while accepting would be
            // dropped.
            if (gateChannels.TryAdd(unitId, gateChannelId))
            {
                OnAccept(unitId, Address);
            }

            OnRead(unitId, packet);
        }
        catch (Exception exception)
        {
            Log.Error("unit {0}: {1}", unitId, exception);
            OnError(unitId, ErrorCore.ERR_PacketParserError);
        }
    }

    /// <summary>Closes a session that the gate server has already closed.</summary>
    private void CloseSession(long unitId, int error)
    {
        if (gateChannels.Remove(unitId))
        {
            ErrorCallback?.Invoke(unitId, error);
        }
    }
}
