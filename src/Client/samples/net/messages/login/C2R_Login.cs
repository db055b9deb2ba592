using ProtoBuf;

namespace Orv;

/// <summary>Logs in at the login server, which assigns a gate server.</summary>
[ResponseType(nameof(R2C_Login))]
[Message(OuterOpcode.C2R_Login)]
[ProtoContract]
public sealed class C2R_Login : Object, IRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public string? Account { get; set; }
    [ProtoMember(2)] public string? Password { get; set; }
}
