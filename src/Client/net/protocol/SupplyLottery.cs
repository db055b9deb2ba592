/*
 * Defines two lottery families over protobuf-net. For supply lotteries, S2CSupplyLotteryGetInfo
 * gives their state by id, and a draw returns a fresh SupplyLotteryInfo with the items won. The
 * ten-draw lottery has a current result: C2STenLotteryDraw yields awardItem, C2STenLotteryKeep
 * names a slot and gets the slot list back, and C2STenLotterySelect names a slot and gets items
 * back. Hidden reward data comes with the info, draw and take replies.
 */
using ProtoBuf;

namespace PB;

// Supply lotteries with free draws and pity counters, and the ten-draw lottery, whose results can be saved in slots.

public enum SupplyLotteryType
{
    /// <summary>
    /// The tens group the lotteries and the last digit gives the kind: 2 is SLT_DeviceTimeLimitEx,
    /// and 2 + 10 = 12 is SLT_CaptainTimeLimitEx. SLT_Sequence stands alone at 21.
    /// </summary>
    SLT_DeviceNormal = 1, SLT_DeviceTimeLimitEx = 2, SLT_DeviceTimeLimit = 3, SLT_CaptainNormal = 11,
    SLT_CaptainTimeLimitEx = 12, SLT_CaptainTimeLimit = 13, SLT_Sequence = 21,
}

public enum GuaranteedType { GT_None = 0, GT_Init = 1, GT_Small = 2, GT_Big = 3, GT_Super = 4 }

[ProtoContract]
public sealed class LotteryItemInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int num;
    [ProtoMember(3, IsRequired = true)] public bool change;
}

[ProtoContract]
public sealed class LotteryItemInfoList : Extensible
{
    /// <summary>
    /// Required, so that index 0 is written explicitly and not merely left out.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int index;
    [ProtoMember(2)] public List<LotteryItemInfo> info = [];
}

[ProtoContract]
public sealed class SupplyLotteryInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public int freeCount;
    [ProtoMember(3)] public int nextFreeTime;
    /// <summary>
    /// This and the next three counters follow GuaranteedType values 1 to 4; GT_None has no
    /// counter.
    /// </summary>
    [ProtoMember(4)] public int nInit;
    [ProtoMember(5)] public int nSmall;
    [ProtoMember(6)] public int nBig;
    [ProtoMember(7)] public int nSuper;
    [ProtoMember(8)] public int beginTime;
    [ProtoMember(9)] public int endTime;
    [ProtoMember(10)] public int todayCount;
}

[ProtoContract] public sealed class C2SSupplyLotteryGetInfo : Extensible;

[ProtoContract]
public sealed class S2CSupplyLotteryGetInfo : Extensible
{
    [ProtoMember(1)] public List<SupplyLotteryInfo> info = [];
    [ProtoMember(2)] public List<Tuple2> hiddenData = [];
}

[ProtoContract]
public sealed class C2SSupplyLotteryDrawPrize : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int num;
}

[ProtoContract]
public sealed class S2CSupplyLotteryDrawPrize : Extensible
{
    [ProtoMember(1, IsRequired = true)] public SupplyLotteryInfo info = null!;
    [ProtoMember(2)] public List<LotteryItemInfo> awardItem = [];
    /// <summary>
    /// Null when the draw brings no hidden data, unlike in S2CTakeHiddenReward, where the member is
    /// required.
    /// </summary>
    [ProtoMember(3)] public Tuple2? hiddenData;
}

[ProtoContract]
public sealed class C2SSupplyLotteryQuickBuy : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public int itemId;
    [ProtoMember(3)] public int buyNum;
}

[ProtoContract]
public sealed class S2CSupplyLotteryQuickBuy : Extensible
{
    /// <summary>
    /// Uses number 2, with no member 1; the peer finds the list by that number, so keep it.
    /// </summary>
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract] public sealed class C2STenLotteryInfo : Extensible;

[ProtoContract]
public sealed class S2CTenLotteryInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int surplusTimes;
    [ProtoMember(2)] public List<LotteryItemInfo> awardItem = [];
    [ProtoMember(3)] public List<LotteryItemInfoList> keepList = [];
}

[ProtoContract] public sealed class C2STenLotteryDraw : Extensible;

[ProtoContract]
public sealed class S2CTenLotteryDraw : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int surplusTimes;
    [ProtoMember(2)] public List<LotteryItemInfo> awardItem = [];
}

[ProtoContract]
public sealed class C2STenLotterySelect : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int slotIdx;
}

/// <summary>
/// Carries no surplusTimes, so a handler must leave the count from the last info or draw reply
/// alone.
/// </summary>
[ProtoContract]
public sealed class S2CTenLotterySelect : Extensible
{
    [ProtoMember(1)] public List<LotteryItemInfo> awardItem = [];
}

[ProtoContract]
public sealed class C2STenLotteryKeep : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int slotIdx;
}

[ProtoContract]
public sealed class S2CTenLotteryKeep : Extensible
{
    [ProtoMember(1)] public List<LotteryItemInfoList> keepList = [];
}

[ProtoContract]
public sealed class C2STakeHiddenReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract]
public sealed class S2CTakeHiddenReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
    [ProtoMember(2, IsRequired = true)] public Tuple2 hiddenData = null!;
}
