using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>Gate server's side of <see cref="SessionMultiplexing"/>. Forwards packets without deserialising them.</summary>
internal sealed class GateConnection : System.IDisposable
{
    private readonly TService service = new(ThreadSynchronizationContext.Instance, ServiceType.Inner);
    private readonly IPEndPoint map;
    private readonly long line;

    /// <param name="hear">Called for each packet for a player, in the format in which it can be forwarded.</param>
    /// <param name="end">Called with the unit id when the map server has closed a session.</param>
    /// <param name="lose">Called when the connection to the map server was lost. It is reopened for the next packet.</param>
    public GateConnection(IPEndPoint map, Action<long, MemoryStream> hear, Action<long> end, Action<int> lose)
    {
        this.map = map;
        line = service.CreateConnectChannelId(0);
        service.ErrorCallback = (_, error) => lose(error);
        service.ReadCallback = (_, packet) =>
        {
            var unit = SessionMultiplexing.ReadUnit(packet);
            if (SessionMultiplexing.IsEnd(packet))
            {
                end(unit);
            }
            else
            {
                packet.Position = 0;
                hear(unit, packet);
            }
        };
        NetThreadComponent.Instance!.Add(service);
    }

    /// <param name="packet">Packet as received from the player.</param>
    public void Send(long unit, MemoryStream packet)
    {
        var message = MessageSerializeHelper.GetStream(Packet.OpcodeIndex + (int)packet.Length);
        message.SetLength(Packet.OpcodeIndex);
        message.Position = Packet.OpcodeIndex;
        packet.WriteTo(message);
        message.Position = 0;
        service.GetOrCreate(line, map);
        service.SendStream(line, unit, message);
    }

    public void SendEnd(long unit)
    {
        if (service.Get(line) != null)
        {
            SessionMultiplexing.SendEnd(service, line, unit);
        }
    }

    public void Dispose()
    {
        NetThreadComponent.Instance?.Remove(service);
        service.Dispose();
    }
}
