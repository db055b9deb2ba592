using System.Buffers.Binary;

namespace Orv;

/// <summary>Code that all packet dispatchers share.</summary>
public static class PacketDispatcherHelper
{
    /// <param name="index">
    /// Position of the opcode; see <see cref="Packet"/>. It differs between outer and inner packets.
    /// </param>
    public static ushort ReadOpcode(MemoryStream packet, int index) =>
        BinaryPrimitives.ReadUInt16LittleEndian(packet.GetBuffer().AsSpan(0, (int)packet.Length)[index..]);

    /// <summary>
    /// Deserialises the message. Replies are passed to the waiting calls, other messages to their handlers.
    /// </summary>
    public static void Dispatch(Session session, ushort opcode, MemoryStream packet)
    {
        var type = OpcodeTypeComponent.Running.GetType(opcode);
        var message = MessageSerializeHelper.DeserializeFrom(opcode, type, packet);
        if (message is IResponse response)
        {
            session.OnRead(opcode, response);
            return;
        }

        OpcodeHelper.LogMsg(session.DomainZone(), opcode, message);
        MessageDispatcherComponent.Running.Handle(session, opcode, message);
    }
}
