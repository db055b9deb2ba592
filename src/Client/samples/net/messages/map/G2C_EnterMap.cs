using ProtoBuf;

namespace Orv;

/// <summary>Confirms that the player enters the map. Contains the id of the player's own unit.</summary>
[Message(OuterOpcode.G2C_EnterMap)]
[ProtoContract]
public sealed class G2C_EnterMap : Object, IResponse
{
    [ProtoMember(1)] public int RpcId { get; set; }
    [ProtoMember(2)] public int Error { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
    [ProtoMember(4)] public long MyId { get; set; }
}
