/*
 * Serialized by ProtoBuf under the member numbers given in the attributes, so changing a number
 * makes existing data unreadable for that member; the lists start empty, not null.
 */
using ProtoBuf;

namespace Orv;

/// <summary>Path and rotation of a unit.</summary>
[Message(10008)]
[ProtoContract]
public sealed class MoveInfo
{
    [ProtoMember(1)] public List<float> X { get; set; } = [];
    [ProtoMember(2)] public List<float> Y { get; set; } = [];
    [ProtoMember(3)] public List<float> Z { get; set; } = [];
    [ProtoMember(4)] public float A { get; set; }
    [ProtoMember(5)] public float B { get; set; }
    [ProtoMember(6)] public float C { get; set; }
    [ProtoMember(7)] public float W { get; set; }
    [ProtoMember(8)] public int TurnSpeed { get; set; }
}
