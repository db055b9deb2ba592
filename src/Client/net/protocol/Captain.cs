/*
 * Defines the protobuf messages for captains and for the reviews that players write about them.
 * Requests name a captain by captainId. Upgrading, adding a star and activating a relation are
 * answered with a Captain record, whereas unlocking and changing a skin return only ids. Reviews
 * travel as Appraise records, and a like names the review by its id and captain.
 */
using ProtoBuf;

namespace PB;

// Captains with their levels, stars, skins and relations, and player reviews of captains.

public enum CaptainAttrTarget
{
    /// <summary>
    /// None is -1 and 0 is not used, so an unset variable is neither None nor another member.
    /// </summary>
    CAT_None = -1, CAT_OwnerSelf = 1, CAT_FleetShip = 2, CAT_OwnerDevice = 3, CAT_FleetDevice = 4,
}

/// <summary>
/// Zero is a real member here, so an unset variable can't be told from CST_Ladyboy.
/// </summary>
public enum CaptainSexType { CST_Ladyboy = 0, CST_Male = 1, CST_Female = 2 }

public enum CaptainSkillTarget
{
    /// <summary>
    /// The numbers start at 10, with None included, so 0 matches no member. The prefix CST_ also
    /// stands in CaptainSexType, with other values.
    /// </summary>
    CST_None = 10, CST_Self = 11, CST_Locked = 12, CST_MeHit = 13, CST_HitMe = 14, CST_AllFriend = 15,
    CST_AllEnemy = 16, CST_RandomFriend = 17, CST_RandomEnemy = 18, CST_NearestFriend = 19, CST_NearestEnemy = 20,
    CST_LowestHpFriend = 21, CST_LowestHpEnemy = 22, CST_ShieldBrokenFriend = 23, CST_ShieldBrokenEnemy = 24,
    CST_HitPart = 25, CST_BeHitPart = 26,
}

[ProtoContract]
public sealed class Relation : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int state;
    [ProtoMember(3)] public int star;
}

[ProtoContract]
public sealed class Captain : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int num;
    [ProtoMember(3)] public long createTime;
    [ProtoMember(4)] public int status;
    /// <summary>
    /// A long, unlike the int ids of captains and skins; don't narrow it when copying.
    /// </summary>
    [ProtoMember(5)] public long spaceshipId;
    [ProtoMember(6)] public int posId;
    [ProtoMember(7)] public int usedSkin;
    [ProtoMember(8)] public int level;
    [ProtoMember(9)] public int exp;
    [ProtoMember(10)] public int star;
    /// <summary>
    /// Starts as an empty list, and an empty list writes nothing, so a message without skins reads
    /// back as empty, not null.
    /// </summary>
    [ProtoMember(11)] public List<int> usableSkins = [];
    [ProtoMember(12)] public List<Relation> relation = [];
    [ProtoMember(13)] public List<int> rsrStatus = [];
    [ProtoMember(14)] public List<Attribute> attrs = [];
}

[ProtoContract]
public sealed class Appraise : Extensible
{
    /// <summary>
    /// A long, as are the entries of likedAppraise in S2CGetDetails.
    /// </summary>
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int captainId;
    [ProtoMember(3)] public long publisherId;
    [ProtoMember(4)] public string? publisherName;
    [ProtoMember(5)] public int publisherIcon;
    [ProtoMember(6)] public string? content;
    [ProtoMember(7)] public int like;
    [ProtoMember(8)] public long createTime;
}

[ProtoContract]
public sealed class S2CUpdateCaptains : Extensible
{
    [ProtoMember(1)] public List<Captain> captain = [];
}

[ProtoContract]
public sealed class C2SUnlockCaptain : Extensible
{
    [ProtoMember(1)] public int captainId;
}

[ProtoContract]
public sealed class S2CUnlockCaptain : Extensible
{
    /// <summary>
    /// Only the id comes back, not a Captain record as in S2CUpgradeCaptain.
    /// </summary>
    [ProtoMember(1)] public int captainId;
}

[ProtoContract]
public sealed class C2SUpgradeCaptain : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public List<AwardItem> item = [];
}

[ProtoContract]
public sealed class S2CUpgradeCaptain : Extensible
{
    /// <summary>
    /// Null when the reply carries no record, so test it before use.
    /// </summary>
    [ProtoMember(1)] public Captain? captain;
}

[ProtoContract]
public sealed class C2SUpStarCaptain : Extensible
{
    [ProtoMember(1)] public int captainId;
}

[ProtoContract]
public sealed class S2CUpStarCaptain : Extensible
{
    [ProtoMember(1)] public Captain? captain;
}

[ProtoContract]
public sealed class C2SUseSkin : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public int skin;
}

[ProtoContract]
public sealed class S2CUseSkin : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public int usedSkin;
}

[ProtoContract]
public sealed class C2SActiveRelation : Extensible
{
    [ProtoMember(1)] public int captainId;
}

[ProtoContract]
public sealed class S2CActiveRelation : Extensible
{
    /// <summary>
    /// May be null even when the two lists below have entries, since the three fields are
    /// independent on the wire.
    /// </summary>
    [ProtoMember(1)] public Captain? captain;
    [ProtoMember(2)] public List<int> relationId = [];
    [ProtoMember(3)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SGetDetails : Extensible
{
    [ProtoMember(1)] public int captainId;
}

[ProtoContract]
public sealed class S2CGetDetails : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public int score;
    [ProtoMember(3)] public List<Appraise> appraise = [];
    [ProtoMember(4)] public List<long> likedAppraise = [];
}

[ProtoContract]
public sealed class C2SScoreCaptain : Extensible
{
    [ProtoMember(1)] public int captainId;
    /// <summary>
    /// A score of 0 is left out on the wire and reads back as 0, just like a score that was never
    /// set.
    /// </summary>
    [ProtoMember(2)] public int score;
}

[ProtoContract]
public sealed class S2CScoreCaptain : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public int score;
}

[ProtoContract]
public sealed class C2SAppraiseCaptain : Extensible
{
    [ProtoMember(1)] public int captainId;
    /// <summary>
    /// Tag 2 is not used in this message, so content keeps tag 3. Closing the gap would break the
    /// exchange with a peer that still uses 3.
    /// </summary>
    [ProtoMember(3)] public string? content;
}

[ProtoContract]
public sealed class S2CAppraiseCaptain : Extensible
{
    [ProtoMember(1)] public List<Appraise> appraise = [];
}

[ProtoContract]
public sealed class C2SLikeAppraise : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int captainId;
    [ProtoMember(3)] public int op;
}

/// <summary>
/// Repeats the id, captain and op of the request and adds the like count, so a review on display
/// can be updated from the reply alone.
/// </summary>
[ProtoContract]
public sealed class S2CLikeAppraise : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int captainId;
    [ProtoMember(3)] public int op;
    [ProtoMember(4)] public int like;
}

[ProtoContract]
public sealed class C2SGetRelationStarReward : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public int totalStar;
}

/// <summary>
/// Repeats captainId and totalStar, which tell which reward the items belong to.
/// </summary>
[ProtoContract]
public sealed class S2CGetRelationStarReward : Extensible
{
    [ProtoMember(1)] public int captainId;
    [ProtoMember(2)] public int totalStar;
    [ProtoMember(3)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class S2CNewCaptainPush : Extensible
{
    /// <summary>
    /// Holds AwardItem entries, not Captain records, so levels and stars have to come from another
    /// message.
    /// </summary>
    [ProtoMember(1)] public List<AwardItem> awardItem = [];
}
