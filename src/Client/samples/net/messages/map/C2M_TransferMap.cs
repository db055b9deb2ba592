using ProtoBuf;

namespace Orv;

/// <summary>Asks for another map.</summary>
[ResponseType(nameof(M2C_TransferMap))]
[Message(OuterOpcode.C2M_TransferMap)]
[ProtoContract]
public sealed class C2M_TransferMap : Object, IActorLocationRequest
{
    [ProtoMember(1)] public int RpcId { get; set; }
}
