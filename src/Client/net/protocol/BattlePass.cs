/*
 * Defines the protobuf messages that fetch the state of the battle pass, claim rewards and buy
 * levels. RewardRecordData groups levels by reward type, and both the state and the claim reply
 * carry a list of them.
 */
using ProtoBuf;

namespace PB;

// Battle pass of the current season: levels, purchase and rewards.

public enum buyType { BPT_NotBuy = 0, BPT_AlreadyBuy = 1 }

[ProtoContract]
public sealed class RewardRecordData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int rewardType;
    [ProtoMember(2)] public List<int> rewardLevels = [];
}

[ProtoContract] public sealed class C2SBattlePassInfo : Extensible;

[ProtoContract]
public sealed class S2CBattlePassInfo : Extensible
{
    [ProtoMember(1)] public int round;
    /// <summary>
    /// Required, so false is written too. The optional numbers around it are left out at 0 and read
    /// back as 0.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public bool buyGoldBattlePass;
    [ProtoMember(3)] public int battlePassScore;
    [ProtoMember(4)] public List<RewardRecordData> rewardRecordData = [];
    [ProtoMember(5)] public long endDate;
}

[ProtoContract]
public sealed class C2SBattlePassReward : Extensible
{
    [ProtoMember(1)] public int keyId;
}

[ProtoContract]
public sealed class S2CBattlePassReward : Extensible
{
    [ProtoMember(1)] public List<RewardRecordData> rewardRecordData = [];
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SBattlePassBuyLevel : Extensible
{
    [ProtoMember(1)] public int level;
}

[ProtoContract]
public sealed class S2CBattlePassBuyLevel : Extensible
{
    /// <summary>
    /// The reply brings a score, not the level that was asked for.
    /// </summary>
    [ProtoMember(1)] public int score;
}
