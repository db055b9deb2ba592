/*
 * Answers C2M_Reload with the outcome alone: Error is 0 on success, and there is no data.
 */
using ProtoBuf;

namespace Orv;

[Message(OuterOpcode.M2C_Reload)]
[ProtoContract]
public sealed class M2C_Reload : Object, IResponse
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(91)] public int Error { get; set; }
    [ProtoMember(92)] public string? Message { get; set; }
}
