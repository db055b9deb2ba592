/*
 * Answers Actor_TransferRequest with only the call's id, error code and text, and no data besides.
 */
using ProtoBuf;

namespace Orv;

[Message(OuterOpcode.Actor_TransferResponse)]
[ProtoContract]
public sealed class Actor_TransferResponse : Object, IActorLocationResponse
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(91)] public int Error { get; set; }
    [ProtoMember(92)] public string? Message { get; set; }
}
