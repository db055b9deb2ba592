namespace Orv;

/// <summary>Receives packets that a server sends to a client.</summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherClientOuter)]
public sealed class SessionStreamDispatcherClientOuter : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream) =>
        PacketDispatcherHelper.Dispatch(session, PacketDispatcherHelper.ReadOpcode(stream, Packet.KcpOpcodeIndex), stream);
}
