/*
 * Reads the opcode at the position used in packets between servers, then leaves decoding and
 * handling to PacketDispatcherHelper, with the session as context.
 */
using Orv;

namespace FleetClient.LocalServer;

/// <summary>Receives packets that servers send to each other.</summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherServerInner)]
internal sealed class SessionStreamDispatcherServerInner : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream) =>
        PacketDispatcherHelper.Dispatch(session, PacketDispatcherHelper.ReadOpcode(stream, Packet.OpcodeIndex), stream);
}
