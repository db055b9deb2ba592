/*
 * Defines the protobuf messages that list activities, operate one and take its reward. The replies
 * and the update carry whole Activity records, so a receiver can replace what it holds by
 * activityId.
 */
using ProtoBuf;

namespace PB;

// Limited-time activities. Their data and requests are strings that only the scripts interpret.

public enum ActivityState { AS_NOT_OPEN = 0, AS_OPEN = 1, AS_END = 2 }

/// <summary>
/// No message here has a field of this type. The value 3 is left out, so the numbers don't work as
/// a gapless index.
/// </summary>
public enum ActivityType
{
    AT_SIGN = 1, AT_ACTIVITY_SIGN = 2, AT_LOTTERY = 4, AT_SEVEN_DAY_CARNIVAL = 5, AT_ROLE_LEVEL = 6, AT_COLLECT = 7,
    AT_EXPLORATION_ROAD = 8, AT_RECHARGE = 9, AT_VIP = 10, AT_GALAXY_SEARCH = 11, AT_GALAXY_FORTRESS = 12,
    AT_RECRUIT = 13, AT_BUILD_CRAZY = 14, AT_SPACE_LORD = 15, AT_Questionnaire = 16,
}

[ProtoContract]
public sealed class Activity : Extensible
{
    [ProtoMember(1)] public int activityId;
    /// <summary>
    /// As an int, this and endTime end at 2147483647, too small for milliseconds since 1970.
    /// </summary>
    [ProtoMember(2)] public int startTime;
    [ProtoMember(3)] public int endTime;
    [ProtoMember(4)] public string? data;
    [ProtoMember(5)] public int open;
}

[ProtoContract]
public sealed class C2SActivityList : Extensible
{
    [ProtoMember(1)] public List<int> activityId = [];
}

[ProtoContract]
public sealed class S2CActivityList : Extensible
{
    [ProtoMember(1)] public List<Activity> activity = [];
}

[ProtoContract]
public sealed class S2CActivityUpdate : Extensible
{
    [ProtoMember(1)] public List<Activity> activity = [];
}

[ProtoContract]
public sealed class C2SActivityOperate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int activityId;
    /// <summary>
    /// Null is not written, so the receiver finds null again.
    /// </summary>
    [ProtoMember(2)] public string? req;
}

[ProtoContract]
public sealed class S2CActivityOperate : Extensible
{
    /// <summary>
    /// The null! only quiets the compiler: a new instance holds null until this is filled.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public Activity activity = null!;
}

[ProtoContract]
public sealed class C2SActivityTakeReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int activityId;
    [ProtoMember(2)] public string? req;
}

[ProtoContract]
public sealed class S2CActivityTakeReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public Activity activity = null!;
    [ProtoMember(2)] public List<AwardItem> items = [];
}
