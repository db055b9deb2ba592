/*
 * Sends the integer N to a unit and names M2C_TestRobotCase as its reply type.
 */
using ProtoBuf;

namespace Orv;

[ResponseType(nameof(M2C_TestRobotCase))]
[Message(OuterOpcode.C2M_TestRobotCase)]
[ProtoContract]
public sealed class C2M_TestRobotCase : Object, IActorLocationRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public int N { get; set; }
}
