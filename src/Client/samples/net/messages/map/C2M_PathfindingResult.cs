using ProtoBuf;

namespace Orv;

/// <summary>Orders the player's unit to move to a point.</summary>
[Message(OuterOpcode.C2M_PathfindingResult)]
[ProtoContract]
public sealed class C2M_PathfindingResult : Object, IActorLocationMessage
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public float X { get; set; }
    [ProtoMember(2)] public float Y { get; set; }
    [ProtoMember(3)] public float Z { get; set; }
}
