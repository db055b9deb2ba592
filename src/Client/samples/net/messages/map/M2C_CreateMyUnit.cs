using ProtoBuf;

namespace Orv;

/// <summary>Tells a client to create the player's own unit, with its data.</summary>
[Message(OuterOpcode.M2C_CreateMyUnit)]
[ProtoContract]
public sealed class M2C_CreateMyUnit : Object, IActorMessage
{
    [ProtoMember(1)] public UnitInfo? Unit { get; set; }
}
