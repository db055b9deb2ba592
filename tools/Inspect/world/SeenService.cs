/*
 * Wraps another service so that a callback sees the traffic without changing it. Send reports and
 * then forwards; packets that arrive at the wrapped service are reported and then raised through
 * OnRead. The wrapped service's two callbacks are replaced, so no one else may set them
 * afterwards, and its lifetime ends with Dispose of this object.
 */
using System.Net;
using Orv;

namespace FleetClient.Inspect.WorldServers;

/// <summary>Network service that forwards everything to another one and reports each packet.</summary>
internal sealed class SeenService : AService
{
    private readonly AService line;
    private readonly Action<bool, byte[]> see;

    /// <param name="see">Receives true for outgoing packets, and the bytes from the opcode on.</param>
    public SeenService(AService line, Action<bool, byte[]> see)
        : base(ThreadSynchronizationContext.Instance, line.ServiceType)
    {
        (this.line, this.see) = (line, see);
        // Reads ErrorCallback at the time of the error, so a handler assigned later is still
        // called.
        line.ErrorCallback = (id, error) => ErrorCallback?.Invoke(id, error);
        line.ReadCallback = (id, packet) =>
        {
            // The callback runs first, so its report precedes whatever the receiver does with the
            // packet.
            see(false, packet.ToArray());
            OnRead(id, packet);
        };
    }

    public override void Update() => line.Update();

    public override void Remove(long id) => line.Remove(id);

    public override bool IsDispose() => line.IsDispose();

    public override void Get(long id, IPEndPoint address) => line.Get(id, address);

    public override void Get(long id, string address) => line.Get(id, address);

    public override void Dispose() => line.Dispose();

    public override void Send(long channelId, long actorId, MemoryStream stream)
    {
        // Drops the bytes before the opcode, so that sent and received packets have the same
        // layout for the callback. The stream itself stays unchanged for the call below.
        see(true, stream.ToArray()[Packet.OpcodeIndex..]);
        line.Send(channelId, actorId, stream);
    }
}
