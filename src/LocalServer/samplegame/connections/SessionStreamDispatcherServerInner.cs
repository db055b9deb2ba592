using Orv;

namespace FleetClient.LocalServer;

/// <summary>Takes in what one server sends to another.</summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherServerInner)]
internal sealed class SessionStreamDispatcherServerInner : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream) =>
        IncomingPacket.HandOver(session, IncomingPacket.ReadOpcode(stream, Packet.OpcodeIndex), stream);
}
