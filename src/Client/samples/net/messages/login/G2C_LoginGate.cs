/*
 * Answers C2G_LoginGate: Session finds the waiting call by RpcId. Members 90 to 92 hold the call's
 * outcome, member 1 the data.
 */
using ProtoBuf;

namespace Orv;

/// <summary>Confirms the login at the gate server.</summary>
[Message(OuterOpcode.G2C_LoginGate)]
[ProtoContract]
public sealed class G2C_LoginGate : Object, IResponse
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(91)] public int Error { get; set; }
    [ProtoMember(92)] public string? Message { get; set; }
    [ProtoMember(1)] public long PlayerId { get; set; }
}
