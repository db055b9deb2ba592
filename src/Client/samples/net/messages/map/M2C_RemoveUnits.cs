using ProtoBuf;

namespace Orv;

/// <summary>Ids of units that have disappeared.</summary>
[Message(OuterOpcode.M2C_RemoveUnits)]
[ProtoContract]
public sealed class M2C_RemoveUnits : Object, IActorMessage
{
    [ProtoMember(2)] public List<long> Units { get; set; } = [];
}
