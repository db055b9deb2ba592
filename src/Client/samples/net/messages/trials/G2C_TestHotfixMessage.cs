/*
 * Carries one optional string and, as a plain IMessage, expects no reply.
 */
using ProtoBuf;

namespace Orv;

[Message(OuterOpcode.G2C_TestHotfixMessage)]
[ProtoContract]
public sealed class G2C_TestHotfixMessage : Object, IMessage
{
    [ProtoMember(1)] public string? Info { get; set; }
}
