/*
 * Sends an account and password with the request, which M2C_Reload answers. MessageLogFormatter
 * leaves the Password member out of logs.
 */
using ProtoBuf;

namespace Orv;

/// <summary>Asks a server to reload its code.</summary>
[ResponseType(nameof(M2C_Reload))]
[Message(OuterOpcode.C2M_Reload)]
[ProtoContract]
public sealed class C2M_Reload : Object, IRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public string? Account { get; set; }
    [ProtoMember(2)] public string? Password { get; set; }
}
