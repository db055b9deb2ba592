using System.Net;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The gate's end of <see cref="SessionMultiplexing"/>. It passes packets on without reading more than whose they are.
/// </summary>
internal sealed class GateConnection : System.IDisposable
{
    private readonly TService service = new(ThreadSynchronizationContext.Instance, ServiceType.Inner);
    private readonly IPEndPoint map;
    private readonly long line;

    /// <param name="hear">Given each packet for a unit, ready to be sent on to the player.</param>
    /// <param name="end">Told of a unit whose session the map has ended.</param>
    /// <param name="lose">Told when the line broke. The next packet opens it again.</param>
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

    /// <param name="packet">As it came from the player.</param>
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
