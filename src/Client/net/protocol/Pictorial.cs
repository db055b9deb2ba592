/*
 * Lists collected ids by category, on request and as an update from the server. Both server
 * messages have the same layout, so only the protocol id shows which one arrived.
 */
using ProtoBuf;

namespace PB;

// Collection album: everything the player has collected, by category.

[ProtoContract]
public sealed class PictorialBook : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2)] public List<int> id = [];
}

[ProtoContract] public sealed class C2SPictorialBookGetList : Extensible;

[ProtoContract]
public sealed class S2CPictorialBookGetList : Extensible
{
    [ProtoMember(1)] public List<PictorialBook> data = [];
}

[ProtoContract]
public sealed class S2CPictorialBookUpdate : Extensible
{
    [ProtoMember(1)] public List<PictorialBook> data = [];
}
