/*
 * Carries only the RpcId that Session.Call assigns, which pairs it with the G2C_EnterMap reply.
 */
using ProtoBuf;

namespace Orv;

/// <summary>Requests to enter the map.</summary>
[ResponseType(nameof(G2C_EnterMap))]
[Message(OuterOpcode.C2G_EnterMap)]
[ProtoContract]
public sealed class C2G_EnterMap : Object, IRequest
{
    [ProtoMember(1)] public int RpcId { get; set; }
}
