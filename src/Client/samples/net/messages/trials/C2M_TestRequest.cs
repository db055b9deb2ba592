/*
 * Carries one string to a unit; M2C_TestResponse brings a string back in its reply.
 */
using ProtoBuf;

namespace Orv;

[ResponseType(nameof(M2C_TestResponse))]
[Message(OuterOpcode.C2M_TestRequest)]
[ProtoContract]
public sealed class C2M_TestRequest : Object, IActorLocationRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public string? request { get; set; }
}
