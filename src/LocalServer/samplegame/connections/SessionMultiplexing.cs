using System.Buffers.Binary;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Protocol for the sessions of all players over a single connection between gate server and map server. The actor id of
/// each packet is the player's unit id. The first packet with an id opens a session; <see cref="End"/> closes it.
/// </summary>
internal static class SessionMultiplexing
{
    /// <summary>Opcode that closes a session. Sent without a body by the side that closes it.</summary>
    private const ushort End = OpcodeRangeDefine.InnerMinOpcode;

    public static long ReadUnitId(MemoryStream packet) =>
        BinaryPrimitives.ReadInt64LittleEndian(packet.GetBuffer().AsSpan(0, (int)packet.Length)[Packet.ActorIdIndex..]);

    public static bool IsSessionEnd(MemoryStream packet) => PacketDispatcherHelper.ReadOpcode(packet, Packet.OpcodeIndex) == End;

    public static void SendSessionEnd(AService service, long channelId, long unitId)
    {
        var packet = MessageSerializeHelper.GetStream(Packet.MessageIndex);
        packet.SetLength(Packet.MessageIndex);
        packet.GetBuffer().WriteTo(Packet.OpcodeIndex, End);
        service.SendStream(channelId, unitId, packet);
    }
}
