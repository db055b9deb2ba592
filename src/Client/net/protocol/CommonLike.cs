/*
 * Exchanges the comments that players write about one captain, device or spaceship. Each message
 * names its subject by CommonLikeType together with defineId, as a defineId alone does not say
 * which of the three kinds it belongs to. A client asks for one page of the list, then can write,
 * like or delete, and these three actions answer with the CommonLikeData concerned. That lets the
 * holder of a loaded page change one entry, found by its id, without fetching the page again.
 */
using ProtoBuf;

namespace PB;

// Player comments on captains, devices and spaceships, in pages, with likes.

public enum CommonLikeUpdateType { CL_UPDATE = 0, CL_DEL = 1, CL_ADD = 2 }

[ProtoContract]
public sealed class CommonLikeData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2)] public SimplePlayer? player;
    [ProtoMember(3)] public string? content;
    [ProtoMember(4)] public int likeNum;
    [ProtoMember(5)] public bool like;
    [ProtoMember(7)] public int time;
    /// <summary>The field number 65 is intended: the server uses it.</summary>
    [ProtoMember(65)] public CommonLikeUpdateType updateType;
}

public enum CommonLikeType { CL_Captain = 1, CL_Device = 2, CL_Spaceship = 3 }

[ProtoContract]
public sealed class C2SCommonLikeGetList : Extensible
{
    /// <summary>
    /// Required, so page 0 is sent explicitly; the pageIdx in the answer is optional, and there a
    /// missing field means 0.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int pageIdx;
    [ProtoMember(2, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(3, IsRequired = true)] public int defineId;
}

[ProtoContract]
public sealed class S2CCommonLikeGetList : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2)] public List<CommonLikeData> list = [];
    [ProtoMember(3, IsRequired = true)] public int defineId;
    [ProtoMember(4, IsRequired = true)] public int pageCount;
    [ProtoMember(5)] public int pageIdx;
}

[ProtoContract]
public sealed class C2SCommonLikeWrite : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2, IsRequired = true)] public int defineId;
    /// <summary>
    /// Named context here but content in CommonLikeData. The names need not agree, because only
    /// field numbers are sent.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public string context = null!;
}

[ProtoContract]
public sealed class S2CCommonLikeWrite : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2, IsRequired = true)] public int defineId;
    [ProtoMember(3, IsRequired = true)] public CommonLikeData data = null!;
}

[ProtoContract]
public sealed class C2SCommonLikeLike : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2, IsRequired = true)] public int defineId;
    [ProtoMember(3, IsRequired = true)] public long id;
}

[ProtoContract]
public sealed class S2CCommonLikeLike : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2, IsRequired = true)] public int defineId;
    [ProtoMember(3, IsRequired = true)] public CommonLikeData data = null!;
}

[ProtoContract]
public sealed class C2SCommonLikeDel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2, IsRequired = true)] public int defineId;
    [ProtoMember(3, IsRequired = true)] public long id;
}

[ProtoContract]
public sealed class S2CCommonLikeDel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CommonLikeType type;
    [ProtoMember(2, IsRequired = true)] public int defineId;
    /// <summary>
    /// Starts as null in spite of its type, since null! only quiets the compiler; a sender has to
    /// fill it in.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public CommonLikeData data = null!;
}
