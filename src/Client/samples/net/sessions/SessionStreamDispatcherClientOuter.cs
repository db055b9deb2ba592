using System.Buffers.Binary;

namespace Orv;

/// <summary>Hands answers to the calls that wait for them, and all other messages to their handlers.</summary>
[SessionStreamDispatcher(SessionStreamDispatcherType.SessionStreamDispatcherClientOuter)]
public sealed class SessionStreamDispatcherClientOuter : ISessionStreamDispatcher
{
    public void Dispatch(Session session, MemoryStream stream)
    {
        var opcode = BinaryPrimitives.ReadUInt16LittleEndian(stream.GetBuffer().AsSpan(Packet.KcpOpcodeIndex));
        var type = OpcodeTypeComponent.Running.GetType(opcode);
        var message = MessageSerializeHelper.DeserializeFrom(opcode, type, stream);
        if (message is IResponse response)
        {
            session.OnRead(opcode, response);
            return;
        }

        OpcodeHelper.LogMsg(session.DomainZone(), opcode, message);
        MessageDispatcherComponent.Running.Handle(session, opcode, message);
    }
}
