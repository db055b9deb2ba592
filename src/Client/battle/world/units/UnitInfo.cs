/*
 * Carries a unit's ids, type, placement and movement as a protobuf message; UnitFactory registers
 * the unit with UnitId and ConfigId.
 */
using ProtoBuf;

namespace Orv;

/// <summary>Parameters for creating a unit. Battles use only the two ids.</summary>
[Message(10009)]
[ProtoContract]
public sealed class UnitInfo
{
    /// <summary>
    /// The member numbers identify the fields in the serialized data, so renumbering one makes it
    /// unreadable for peers with the old numbers.
    /// </summary>
    [ProtoMember(1)] public long UnitId { get; set; }
    [ProtoMember(2)] public int ConfigId { get; set; }
    [ProtoMember(3)] public int Type { get; set; }
    [ProtoMember(4)] public float X { get; set; }
    [ProtoMember(5)] public float Y { get; set; }
    [ProtoMember(6)] public float Z { get; set; }
    [ProtoMember(7)] public float ForwardX { get; set; }
    [ProtoMember(8)] public float ForwardY { get; set; }
    [ProtoMember(9)] public float ForwardZ { get; set; }
    [ProtoMember(10)] public List<int> Ks { get; set; } = [];
    [ProtoMember(11)] public List<long> Vs { get; set; } = [];
    [ProtoMember(12)] public MoveInfo? MoveInfo { get; set; }
}
