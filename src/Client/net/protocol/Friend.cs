/*
 * Defines the protobuf-net messages that load and change a player's relations with others.
 * S2CGetFriendRelates gives the full picture, with a separate list for each relation, and smaller
 * messages then report single changes, mostly by role id. Each C2S message has an S2C counterpart
 * of the same name, while S2CUpdateFriends and the S2C messages with Be in their names have no C2S
 * partner. A receiver that keeps the lists has to apply both kinds to stay current.
 */
using ProtoBuf;

namespace PB;

// Friends, friend requests, strangers and the blacklist, and gifts between friends.

[ProtoContract]
public sealed class FriendGift : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public long expires;
    [ProtoMember(3)] public int state;
    [ProtoMember(4)] public long chatId;
}

[ProtoContract]
public sealed class FriendInfo : Extensible
{
    /// <summary>
    /// The @ only allows a C# keyword as a name; the member is called base. The blacklist,
    /// applicant and stranger lists hold SimplePlayer directly, so code shared with them has to
    /// unwrap a friend first.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public SimplePlayer @base = null!;
}

[ProtoContract]
public sealed class StrangerChats : Extensible
{
    /// <summary>
    /// Stays null if the input lacks the field, since protobuf-net doesn't enforce required fields
    /// on reading.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public SimplePlayer player = null!;
    [ProtoMember(2)] public List<ChatInfo> chatInfo = [];
}

[ProtoContract] public sealed class C2SGetFriendRelates : Extensible;

[ProtoContract]
public sealed class S2CGetFriendRelates : Extensible
{
    /// <summary>
    /// An empty list writes nothing, so a receiver can't tell "no friends" from "not sent". Both
    /// arrive as an empty list, not as null, because of the initializer; the other lists here
    /// behave the same way.
    /// </summary>
    [ProtoMember(1)] public List<FriendInfo> friend = [];
    [ProtoMember(2)] public List<SimplePlayer> blacklist = [];
    [ProtoMember(3)] public List<SimplePlayer> applicant = [];
    [ProtoMember(4)] public List<FriendGift> friendGift = [];
    [ProtoMember(5)] public List<long> giftGiveTarget = [];
    [ProtoMember(6)] public int giftGetCount;
    [ProtoMember(7)] public List<SimplePlayer> strangerlist = [];
}

[ProtoContract] public sealed class C2SGetRecommendList : Extensible;

[ProtoContract]
public sealed class S2CGetRecommendList : Extensible
{
    [ProtoMember(1)] public List<SimplePlayer> player = [];
}

[ProtoContract]
public sealed class C2SSearchPlayer : Extensible
{
    [ProtoMember(1)] public string? keyword;
}

[ProtoContract]
public sealed class S2CSearchPlayer : Extensible
{
    [ProtoMember(1)] public List<SimplePlayer> player = [];
}

[ProtoContract]
public sealed class C2SFriendApply : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendApply : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendBeApply : Extensible
{
    /// <summary>
    /// Comes as a whole SimplePlayer, the element type of S2CGetFriendRelates.applicant, so it can
    /// join that list without a lookup.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public SimplePlayer applicant = null!;
}

[ProtoContract]
public sealed class C2SApprovingApply : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CApprovingApply : Extensible
{
    /// <summary>
    /// Brings no player data. To show the new friend, a receiver has to wrap the SimplePlayer it
    /// already holds for this id in a FriendInfo, or take the entry from S2CUpdateFriends.
    /// </summary>
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class C2SRefuseApply : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CRefuseApply : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendBeRefused : Extensible
{
    [ProtoMember(1)] public long roleId;
    /// <summary>
    /// Null when absent, so code that displays it needs a fallback such as roleId.
    /// </summary>
    [ProtoMember(2)] public string? roleName;
}

[ProtoContract]
public sealed class C2SRemoveFriend : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CRemoveFriend : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendBeRemove : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class C2SFriendAddBlacklist : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendAddBlacklist : Extensible
{
    /// <summary>
    /// The whole player is needed here because the blacklist holds SimplePlayer entries.
    /// S2CFriendRemoveBlacklist gets by with a role id, which is enough to find an existing entry.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public SimplePlayer player = null!;
}

[ProtoContract]
public sealed class S2CFriendBeAddBlacklist : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class C2SFriendRemoveBlacklist : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendRemoveBlacklist : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendBeRemoveBlacklist : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class C2SGiveFriendGifts : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CGiveFriendGifts : Extensible
{
    /// <summary>
    /// A list, although C2SGiveFriendGifts names a single role id, so loop over it and don't assume
    /// one entry.
    /// </summary>
    [ProtoMember(1)] public List<long> roleId = [];
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class S2CFriendBeGiveGifts : Extensible
{
    [ProtoMember(1)] public FriendGift? gift;
}

[ProtoContract]
public sealed class C2SFriendGetGifts : Extensible
{
    [ProtoMember(1)] public long roleId;
    /// <summary>
    /// A type of 0 isn't written, so it looks the same as a type that was never set.
    /// </summary>
    [ProtoMember(2)] public int type;
}

[ProtoContract]
public sealed class S2CFriendGetGifts : Extensible
{
    [ProtoMember(1)] public List<FriendGift> gift = [];
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract] public sealed class C2SGetAllStrangerChats : Extensible;

[ProtoContract]
public sealed class S2CGetAllStrangerChats : Extensible
{
    /// <summary>
    /// A single optional entry, not a list: one message covers the chats of one stranger at most,
    /// and null means that none was sent.
    /// </summary>
    [ProtoMember(1)] public StrangerChats? strangerChats;
}

[ProtoContract]
public sealed class C2SRemoveStrangerChats : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CRemoveStrangerChats : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CUpdateFriends : Extensible
{
    /// <summary>
    /// Has no place for friends who are gone; removals are reported by role id in S2CRemoveFriend
    /// and S2CFriendBeRemove.
    /// </summary>
    [ProtoMember(1)] public List<FriendInfo> friend = [];
}

[ProtoContract]
public sealed class C2SFriendAddStranger : Extensible
{
    /// <summary>
    /// Required, so 0 is written here, whereas the optional roleId in C2SFriendRemoveStranger is
    /// left out when 0. Both read back as 0.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendAddStranger : Extensible
{
    [ProtoMember(1, IsRequired = true)] public SimplePlayer player = null!;
}

[ProtoContract]
public sealed class C2SFriendRemoveStranger : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CFriendRemoveStranger : Extensible
{
    [ProtoMember(1)] public long roleId;
}
