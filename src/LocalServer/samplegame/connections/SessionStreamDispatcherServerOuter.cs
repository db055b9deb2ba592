/*
 * Checks each incoming packet before it reaches a handler. The opcode gives the message type,
 * SessionPermissions decides whether the session may send it, and a refusal sets an error and
 * disposes the session. Accepted packets go to the map server through the Gate or to a handler in
 * this process.
 */
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Receives packets from clients and enforces <see cref="SessionPermissions"/>. Messages for the map server are forwarded without
/// deserialising them.
/// </summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherServerOuter)]
internal sealed class SessionStreamDispatcherServerOuter : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream)
    {
        var opcode = PacketDispatcherHelper.ReadOpcode(stream, Packet.KcpOpcodeIndex);
        var type = OpcodeTypeComponent.Instance!.GetType(opcode);
        var permissions = session.GetComponent<SessionPermissions>();
        var isAllowed = permissions?.IsAllowed(type) == true;
        // A session without SessionPermissions counts as not allowed. Count runs only for allowed
        // types, so isAllowed tells the two errors apart.
        if (!isAllowed || !permissions!.Count(stream.Length))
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
            PacketDispatcherHelper.Dispatch(session, opcode, stream);
        }
    }
}
