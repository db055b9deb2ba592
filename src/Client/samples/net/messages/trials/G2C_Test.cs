/*
 * Has no members and expects no reply, so only its opcode tells something.
 */
using ProtoBuf;

namespace Orv;

[Message(OuterOpcode.G2C_Test)]
[ProtoContract]
public sealed class G2C_Test : Object, IMessage;
