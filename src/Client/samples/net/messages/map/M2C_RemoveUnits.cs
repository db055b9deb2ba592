using ProtoBuf;

namespace Orv;

/// <summary>Tells a client to remove units that the player no longer sees.</summary>
[Message(OuterOpcode.M2C_RemoveUnits)]
[ProtoContract]
public sealed class M2C_RemoveUnits : Object, IActorMessage
{
    [ProtoMember(2)] public List<long> Units { get; set; } = [];
}
