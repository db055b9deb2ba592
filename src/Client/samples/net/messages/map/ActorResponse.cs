using ProtoBuf;

namespace Orv;

/// <summary>The plain answer of a unit. It has the last opcode of all, and so travels as JSON.</summary>
[Message(ushort.MaxValue)]
[ProtoContract]
public sealed class ActorResponse : ProtoObject, IActorResponse
{
    [ProtoMember(1)] public int RpcId { get; set; }
    [ProtoMember(2)] public int Error { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
}
