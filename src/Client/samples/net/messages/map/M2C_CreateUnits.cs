using ProtoBuf;

namespace Orv;

/// <summary>Tells a client to create units that have become visible to the player.</summary>
[Message(OuterOpcode.M2C_CreateUnits)]
[ProtoContract]
public sealed class M2C_CreateUnits : Object, IActorMessage
{
    [ProtoMember(2)] public List<UnitInfo> Units { get; set; } = [];
}
