/*
 * Defines the protobuf messages that fetch the camps with their reward ids, take one reward, and
 * update the camps.
 */
using ProtoBuf;

namespace PB;

// Camps, the factions of the game, and the rewards for prestige with them.

[ProtoContract]
public sealed class CampInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int campId;
    [ProtoMember(2)] public List<int> rewardIds = [];
}

[ProtoContract] public sealed class C2SCampInfo : Extensible;

[ProtoContract]
public sealed class S2CCampInfo : Extensible
{
    [ProtoMember(1)] public List<CampInfo> campInfo = [];
}

[ProtoContract]
public sealed class C2SCampTakeReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int campId;
    [ProtoMember(2, IsRequired = true)] public int rewardId;
}

/// <summary>
/// Repeats both ids of the request, so the reply can be applied without remembering what was asked.
/// </summary>
[ProtoContract]
public sealed class S2CCampTakeReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int campId;
    [ProtoMember(2, IsRequired = true)] public int rewardId;
    [ProtoMember(3)] public List<AwardItem> reward = [];
}

/// <summary>
/// Has the same shape as S2CCampInfo.
/// </summary>
[ProtoContract]
public sealed class S2CCampInfoUpdate : Extensible
{
    [ProtoMember(1)] public List<CampInfo> campInfo = [];
}
