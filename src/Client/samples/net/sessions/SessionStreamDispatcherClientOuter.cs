namespace Orv;

/// <summary>Takes in what a server sends to its clients.</summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherClientOuter)]
public sealed class SessionStreamDispatcherClientOuter : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream) =>
        IncomingPacket.HandOver(session, IncomingPacket.ReadOpcode(stream, Packet.KcpOpcodeIndex), stream);
}
