/*
 * Contracts for reading milestone stages and claiming their rewards. S2CMilestoneInfo and
 * S2CUpdateMilesSchedule both list MilestoneStageDetail, but under different field numbers.
 */
using ProtoBuf;

namespace PB;

// Milestone stages and their rewards.

[ProtoContract]
public sealed class MilestoneStageDetail : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int stage;
    [ProtoMember(2, IsRequired = true)] public int schedule;
    [ProtoMember(3)] public int startTimeSec;
    [ProtoMember(4, IsRequired = true)] public int completeSec;
    [ProtoMember(5)] public int endTimeSec;
}

[ProtoContract] public sealed class C2SMilestoneInfo : Extensible;

[ProtoContract]
public sealed class S2CMilestoneInfo : Extensible
{
    [ProtoMember(1)] public List<MilestoneStageDetail> detail = [];
    [ProtoMember(2)] public List<int> rewardRecord = [];
}

[ProtoContract]
public sealed class C2SMilestoneReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int stageId;
}

[ProtoContract]
public sealed class S2CMilestoneReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
    [ProtoMember(2)] public List<int> rewardRecord = [];
    /// <summary>
    /// Field 3 here but field 1 in the request, so the two classes can't decode each other's bytes.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int stageId;
}

[ProtoContract]
public sealed class S2CUpdateMilesSchedule : Extensible
{
    /// <summary>
    /// Number 2, with no field 1: the list is tagged 18 (2 * 8 + 2), where S2CMilestoneInfo tags it
    /// 10.
    /// </summary>
    [ProtoMember(2)] public List<MilestoneStageDetail> detail = [];
}
