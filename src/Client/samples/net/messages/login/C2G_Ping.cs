using ProtoBuf;

namespace Orv;

/// <summary>Keeps the connection alive and requests the server time.</summary>
[ResponseType(nameof(G2C_Ping))]
[Message(OuterOpcode.C2G_Ping)]
[ProtoContract]
public sealed class C2G_Ping : Object, IRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
}
