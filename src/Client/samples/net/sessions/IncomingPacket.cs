using System.Buffers.Binary;

namespace Orv;

/// <summary>What all dispatchers do with a packet, once they know where it has its number and who may send it.</summary>
public static class IncomingPacket
{
    /// <param name="index">One of <see cref="Packet"/>: it differs between outer and inner packets.</param>
    public static ushort ReadOpcode(MemoryStream packet, int index) =>
        BinaryPrimitives.ReadUInt16LittleEndian(packet.GetBuffer().AsSpan(0, (int)packet.Length)[index..]);

    /// <summary>
    /// Reads the message from the rest of the packet. Answers go to the calls that wait for them, all others to their
    /// handlers.
    /// </summary>
    public static void HandOver(Session session, ushort opcode, MemoryStream packet)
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
