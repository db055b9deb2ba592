using ProtoBuf;

namespace Orv;

/// <summary>Requests to change to the other map.</summary>
[ResponseType(nameof(M2C_TransferMap))]
[Message(OuterOpcode.C2M_TransferMap)]
[ProtoContract]
public sealed class C2M_TransferMap : Object, IActorLocationRequest
{
    [ProtoMember(1)] public int RpcId { get; set; }
}
