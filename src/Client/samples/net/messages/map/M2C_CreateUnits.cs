using ProtoBuf;

namespace Orv;

/// <summary>Units that have become visible.</summary>
[Message(OuterOpcode.M2C_CreateUnits)]
[ProtoContract]
public sealed class M2C_CreateUnits : Object, IActorMessage
{
    [ProtoMember(2)] public List<UnitInfo> Units { get; set; } = [];
}
