using ProtoBuf;

namespace Orv;

/// <summary>Data of the player's own unit.</summary>
[Message(OuterOpcode.M2C_CreateMyUnit)]
[ProtoContract]
public sealed class M2C_CreateMyUnit : Object, IActorMessage
{
    [ProtoMember(1)] public UnitInfo? Unit { get; set; }
}
