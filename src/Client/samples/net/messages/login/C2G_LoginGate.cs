using ProtoBuf;

namespace Orv;

/// <summary>Logs in at the gate server with the key from the login server.</summary>
[ResponseType(nameof(G2C_LoginGate))]
[Message(OuterOpcode.C2G_LoginGate)]
[ProtoContract]
public sealed class C2G_LoginGate : Object, IRequest
{
    [ProtoMember(90)] public int RpcId { get; set; }
    [ProtoMember(1)] public long Key { get; set; }
    [ProtoMember(2)] public long GateId { get; set; }
}
