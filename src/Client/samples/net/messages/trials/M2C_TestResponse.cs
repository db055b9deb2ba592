/*
 * Answers C2M_TestRequest: member 1 is the returned string, while members 90 to 92 hold the call's
 * id and outcome.
 */
using ProtoBuf;

namespace Orv;

[Message(OuterOpcode.M2C_TestResponse)]
[ProtoContract]
public sealed class M2C_TestResponse : Object, IActorLocationResponse
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(91)] public int Error { get; set; }
    [ProtoMember(92)] public string? Message { get; set; }
    [ProtoMember(1)] public string? response { get; set; }
}
