using System.Buffers.Binary;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// How one line between gate and map carries the sessions of all players: the actor id of every packet is the player's
/// unit. The first packet of a unit opens its session, <see cref="End"/> ends it.
/// </summary>
internal static class SessionMultiplexing
{
    /// <summary>Sent without a body, by whichever side the session ends at.</summary>
    private const ushort End = OpcodeRangeDefine.InnerMinOpcode;

    public static long ReadUnit(MemoryStream packet) =>
        BinaryPrimitives.ReadInt64LittleEndian(packet.GetBuffer().AsSpan(0, (int)packet.Length)[Packet.ActorIdIndex..]);

    public static bool IsEnd(MemoryStream packet) => IncomingPacket.ReadOpcode(packet, Packet.OpcodeIndex) == End;

    public static void SendEnd(AService service, long line, long unit)
    {
        var packet = MessageSerializeHelper.GetStream(Packet.MessageIndex);
        packet.SetLength(Packet.MessageIndex);
        packet.GetBuffer().WriteTo(Packet.OpcodeIndex, End);
        service.SendStream(line, unit, packet);
    }
}
