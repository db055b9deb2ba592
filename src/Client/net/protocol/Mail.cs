/*
 * Requests, replies and pushes for mail, as protobuf-net contracts. MessageCatalogue tells the
 * direction from the C2S or S2C prefix of the class, and the protocol id of the frame picks the
 * class, so neither is in the body. MailInfo is the shared payload of the push and of the list
 * reply. Field numbers identify the values on the wire, so they must stay as they are when fields
 * are renamed or moved.
 */
using ProtoBuf;

namespace PB;

// Mail and attachments.

public enum MailType { UNKNOWN_MAIL = 0, NORMAL_MAIL = 1, BATTLE_LOG_MAIL = 2, UNION_MAIL = 3, GM_MAIL = 99 }

[ProtoContract]
public sealed class MailInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    /// <summary>
    /// Required, so it is written even as UNKNOWN_MAIL (0); an optional zero, such as in status, is
    /// left out and read back as 0.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public MailType type;
    /// <summary>
    /// The null! only silences the compiler: if the field is absent from the bytes, it stays null
    /// after decoding.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public string title = null!;
    [ProtoMember(4, IsRequired = true)] public string content = null!;
    [ProtoMember(5, IsRequired = true)] public long createTime;
    [ProtoMember(6, IsRequired = true)] public long expires;
    [ProtoMember(7, IsRequired = true)] public SimplePlayer sender = null!;
    /// <summary>
    /// Starts as an empty list, so mail without attachments decodes to an empty list, not to null.
    /// </summary>
    [ProtoMember(8)] public List<AwardItem> appendixes = [];
    [ProtoMember(9)] public int status;
}

[ProtoContract]
public sealed class MailErrorInfo : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public string? message;
}

[ProtoContract]
public sealed class C2SSendMail : Extensible
{
    [ProtoMember(1)] public long recvRoleId;
    [ProtoMember(2)] public string? title;
    [ProtoMember(3)] public string? content;
    [ProtoMember(4)] public List<AwardItem> appendixes = [];
}

[ProtoContract] public sealed class S2CSendMail : Extensible;

[ProtoContract]
public sealed class C2SReadMail : Extensible
{
    [ProtoMember(1)] public long id;
}

[ProtoContract]
public sealed class S2CReadMail : Extensible
{
    [ProtoMember(1)] public long id;
}

[ProtoContract]
public sealed class C2SGetAppendixes : Extensible
{
    [ProtoMember(1)] public long id;
}

[ProtoContract]
public sealed class S2CGetAppendixes : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract] public sealed class C2SGetAllAppendixes : Extensible;

[ProtoContract]
public sealed class S2CGetAllAppendixes : Extensible
{
    [ProtoMember(1)] public List<long> successId = [];
    /// <summary>
    /// Failures are listed per mail beside the ids in successId, so one reply can report both.
    /// </summary>
    [ProtoMember(2)] public List<MailErrorInfo> errInfo = [];
    [ProtoMember(3)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SDeleteMail : Extensible
{
    [ProtoMember(1)] public long id;
}

[ProtoContract]
public sealed class S2CDeleteMail : Extensible
{
    [ProtoMember(1)] public long id;
}

[ProtoContract] public sealed class C2SDeleteAllMail : Extensible;

[ProtoContract]
public sealed class S2CDeleteAllMail : Extensible
{
    [ProtoMember(1)] public List<long> id = [];
}

[ProtoContract]
public sealed class S2CPushMail : Extensible
{
    [ProtoMember(1)] public List<MailInfo> mail = [];
}

[ProtoContract] public sealed class C2SGetMailList : Extensible;

[ProtoContract]
public sealed class S2CGetMailList : Extensible
{
    [ProtoMember(1)] public List<MailInfo> mail = [];
}
