/*
 * Carries a map index to a unit; the attribute below makes Actor_TransferResponse its registered
 * reply type.
 */
using ProtoBuf;

namespace Orv;

[ResponseType(nameof(Actor_TransferResponse))]
[Message(OuterOpcode.Actor_TransferRequest)]
[ProtoContract]
public sealed class Actor_TransferRequest : Object, IActorLocationRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public int MapIndex { get; set; }
}
