using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Takes in what clients send: only what their session may say, and no flood of it. What is meant for the map goes on to
/// it unread.
/// </summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherServerOuter)]
internal sealed class SessionStreamDispatcherServerOuter : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream)
    {
        var opcode = IncomingPacket.ReadOpcode(stream, Packet.KcpOpcodeIndex);
        var type = OpcodeTypeComponent.Instance!.GetType(opcode);
        var rights = session.GetComponent<SessionRights>();
        var isAllowed = rights?.Allow(type) == true;
        if (!isAllowed || !rights!.Count(stream.Length))
        {
            session.Error = isAllowed
                ? ErrorCore.ERR_KcpRouterTooManyPackets : ErrorCore.ERR_UnverifiedSessionSendMessage;
            Log.Warning("{0} may not send {1}: ended with {2}", session.RemoteAddress, type.Name, session.Error);
            session.Dispose();
        }
        else if (Gate.IsForMap(type))
        {
            session.DomainScene()!.GetComponent<Gate>()!.SendToMap(session, stream);
        }
        else
        {
            IncomingPacket.HandOver(session, opcode, stream);
        }
    }
}
