using ProtoBuf;

namespace Orv;

/// <summary>Orders the player's unit to stop.</summary>
[Message(OuterOpcode.C2M_Stop)]
[ProtoContract]
public sealed class C2M_Stop : Object, IActorLocationMessage
{
    [ProtoMember(90)] public int RpcId { get; set; }
}
