/*
 * Stands between a network service and its user, and shows packets of both directions to a
 * callback. Calls go down to the inner service; its errors and incoming packets come up through
 * callbacks that the constructor installs. The inner service belongs to this object from then on:
 * its callbacks are taken over, and Dispose disposes it too.
 */
using System.Net;
using Orv;

namespace FleetClient.Inspect.WorldServers;

/// <summary>Network service that forwards everything to another one and reports each packet.</summary>
internal sealed class ObservedService : AService
{
    private readonly AService innerService;
    private readonly Action<bool, byte[]> onPacket;

    /// <param name="onPacket">Receives true for outgoing packets, and the bytes from the opcode on.</param>
    public ObservedService(AService innerService, Action<bool, byte[]> onPacket)
        : base(ThreadSynchronizationContext.Instance, innerService.ServiceType)
    {
        (this.innerService, this.onPacket) = (innerService, onPacket);
        // Looks up this object's ErrorCallback only when an error occurs, so it may be assigned
        // after construction.
        innerService.ErrorCallback = (id, error) => ErrorCallback?.Invoke(id, error);
        innerService.ReadCallback = (id, packet) =>
        {
            // Reported before OnRead, so the observer sees a packet before its receiver acts on
            // it.
            onPacket(false, packet.ToArray());
            OnRead(id, packet);
        };
    }

    public override void Update() => innerService.Update();

    public override void Remove(long id) => innerService.Remove(id);

    public override bool IsDispose() => innerService.IsDispose();

    public override void Get(long id, IPEndPoint address) => innerService.Get(id, address);

    public override void Get(long id, string address) => innerService.Get(id, address);

    public override void Dispose() => innerService.Dispose();

    public override void Send(long channelId, long actorId, MemoryStream stream)
    {
        // Outgoing streams have other bytes before the opcode. Cutting them makes both directions
        // start at the opcode. ToArray copies the whole stream and leaves its position alone, so
        // the inner service can send it as usual.
        onPacket(true, stream.ToArray()[Packet.OpcodeIndex..]);
        innerService.Send(channelId, actorId, stream);
    }
}
