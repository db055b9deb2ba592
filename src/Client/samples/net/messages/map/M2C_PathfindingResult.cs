using ProtoBuf;

namespace Orv;

/// <summary>Tells clients that a unit has started to move, and on which path.</summary>
[Message(OuterOpcode.M2C_PathfindingResult)]
[ProtoContract]
public sealed class M2C_PathfindingResult : Object, IActorMessage
{
    [ProtoMember(1)] public long Id { get; set; }
    [ProtoMember(2)] public float X { get; set; }
    [ProtoMember(3)] public float Y { get; set; }
    [ProtoMember(4)] public float Z { get; set; }
    [ProtoMember(5)] public List<float> Xs { get; set; } = [];
    [ProtoMember(6)] public List<float> Ys { get; set; } = [];
    [ProtoMember(7)] public List<float> Zs { get; set; } = [];
}
