using ProtoBuf;

namespace Orv;

/// <summary>Tells clients that a unit has stopped, and at which position and rotation.</summary>
[Message(OuterOpcode.M2C_Stop)]
[ProtoContract]
public sealed class M2C_Stop : Object, IActorMessage
{
    [ProtoMember(1)] public int Error { get; set; }
    [ProtoMember(2)] public long Id { get; set; }
    [ProtoMember(3)] public float X { get; set; }
    [ProtoMember(4)] public float Y { get; set; }
    [ProtoMember(5)] public float Z { get; set; }
    [ProtoMember(6)] public float A { get; set; }
    [ProtoMember(7)] public float B { get; set; }
    [ProtoMember(8)] public float C { get; set; }
    [ProtoMember(9)] public float W { get; set; }
}
