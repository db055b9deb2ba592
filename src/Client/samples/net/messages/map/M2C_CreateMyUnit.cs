using ProtoBuf;

namespace Orv;

/// <summary>Tells a player of the sample game which unit is theirs.</summary>
[Message(OuterOpcode.M2C_CreateMyUnit)]
[ProtoContract]
public sealed class M2C_CreateMyUnit : Object, IActorMessage
{
    [ProtoMember(1)] public UnitInfo? Unit { get; set; }
}
