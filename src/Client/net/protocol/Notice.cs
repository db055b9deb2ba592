/*
 * Contracts for listing notices on request and for receiving new ones as a push. No protocol id
 * names these classes in an attribute, so MessageCatalogue finds them by class name, not by id.
 */
using ProtoBuf;

namespace PB;

// Notices with text and image.

public enum NoticeType { NT_NONE = 0, GAME_NOTICE = 1, ACTIVITY_NOTICE = 2 }

[ProtoContract]
public sealed class Notice : Extensible
{
    [ProtoMember(1)] public long noticeId;
    /// <summary>
    /// NT_NONE (0) is left out when encoding and comes back as the default.
    /// </summary>
    [ProtoMember(2)] public NoticeType type;
    [ProtoMember(3)] public string? title1;
    [ProtoMember(4)] public string? title2;
    [ProtoMember(5)] public string? content;
    [ProtoMember(6)] public string? backgroundPicture;
    [ProtoMember(7)] public long createTime;
    [ProtoMember(8)] public long expireTime;
}

[ProtoContract] public sealed class C2SGetNoticeList : Extensible;

[ProtoContract]
public sealed class S2CGetNoticeList : Extensible
{
    [ProtoMember(1)] public List<Notice> noticeList = [];
}

[ProtoContract]
public sealed class S2CPushNewNotice : Extensible
{
    [ProtoMember(1)] public List<Notice> notices = [];
}
