using ProtoBuf;

namespace Orv;

/// <summary>
/// A unit's reply without data. Its opcode is the highest possible, which is in the range that is serialised as JSON.
/// </summary>
[Message(ushort.MaxValue)]
[ProtoContract]
public sealed class ActorResponse : ProtoObject, IActorResponse
{
    [ProtoMember(1)] public int RpcId { get; set; }
    [ProtoMember(2)] public int Error { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
}
