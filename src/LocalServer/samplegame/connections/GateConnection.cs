using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>Gate server's side of <see cref="SessionMultiplexing"/>. Forwards packets without deserialising them.</summary>
internal sealed class GateConnection : System.IDisposable
{
    private readonly TService service = new(ThreadSynchronizationContext.Instance, ServiceType.Inner);
    private readonly IPEndPoint mapAddress;
    private readonly long channelId;

    /// <param name="onPacket">Called for each packet for a player, in the format in which it can be forwarded.</param>
    /// <param name="onSessionEnded">Called with the unit id when the map server has closed a session.</param>
    /// <param name="onConnectionLost">Called when the connection to the map server was lost. It is reopened for the next
    /// packet.</param>
    public GateConnection(
        IPEndPoint mapAddress, Action<long, MemoryStream> onPacket, Action<long> onSessionEnded, Action<int> onConnectionLost)
    {
        this.mapAddress = mapAddress;
        channelId = service.CreateConnectChannelId(0);
        service.ErrorCallback = (_, error) => onConnectionLost(error);
        service.ReadCallback = (_, packet) =>
        {
            var unitId = SessionMultiplexing.ReadUnitId(packet);
            if (SessionMultiplexing.IsSessionEnd(packet))
            {
                onSessionEnded(unitId);
            }
            else
            {
                packet.Position = 0;
                onPacket(unitId, packet);
            }
        };
        NetThreadComponent.Instance!.Add(service);
    }

    /// <param name="packet">Packet as received from the player.</param>
    public void Send(long unitId, MemoryStream packet)
    {
        var message = MessageSerializeHelper.GetStream(Packet.OpcodeIndex + (int)packet.Length);
        message.SetLength(Packet.OpcodeIndex);
        message.Position = Packet.OpcodeIndex;
        packet.WriteTo(message);
        message.Position = 0;
        service.GetOrCreate(channelId, mapAddress);
        service.SendStream(channelId, unitId, message);
    }

    public void SendSessionEnd(long unitId)
    {
        if (service.Get(channelId) != null)
        {
            SessionMultiplexing.SendSessionEnd(service, channelId, unitId);
        }
    }

    public void Dispose()
    {
        NetThreadComponent.Instance?.Remove(service);
        service.Dispose();
    }
}
