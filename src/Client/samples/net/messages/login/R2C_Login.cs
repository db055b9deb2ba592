using ProtoBuf;

namespace Orv;

/// <summary>Reply to a login: address of the assigned gate server, and the key for the login there.</summary>
[Message(OuterOpcode.R2C_Login)]
[ProtoContract]
public sealed class R2C_Login : Object, IResponse
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(91)] public int Error { get; set; }
    [ProtoMember(92)] public string? Message { get; set; }
    [ProtoMember(1)] public string? Address { get; set; }
    [ProtoMember(2)] public long Key { get; set; }
    [ProtoMember(3)] public long GateId { get; set; }
}
