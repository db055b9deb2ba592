/*
 * Sends tasks and their progress to the client and claims what they earn. S2CUpdateTasks brings
 * TaskInfo entries, keyed by taskId, and TaskMetaData entries labelled with a TaskType.
 * C2STaskGetPrize claims tasks by id; C2STaskGetBox claims one box, and its reply returns type,
 * boxGroup and boxState, which TaskMetaData also holds and can be updated from. The fresh messages
 * deal with a single task and with a count of times.
 */
using ProtoBuf;

namespace PB;

// Tasks with their progress, and reward boxes for completed tasks.

public enum TaskTargetType
{
    /// <summary>
    /// Members without a value count on from the one before, so an insertion shifts the rest of its
    /// run. Explicit values restart the count after gaps: TTT69 is 69, 70 is skipped, and TTT71 is
    /// 71.
    /// </summary>
    TTT1 = 1, TTT2, TTT3, TTT4, TTT5, TTT6, TTT7, TTT8, TTT9, TTT10, TTT11, TTT12, TTT13, TTT14, TTT15, TTT16, TTT17,
    TTT18, TTT19, TTT20, TTT21, TTT22, TTT23, TTT24, TTT25, TTT26, TTT27, TTT28, TTT29, TTT30, TTT31, TTT32, TTT33,
    TTT34, TTT35, TTT36, TTT37, TTT38, TTT39, TTT40, TTT41, TTT42, TTT43, TTT44, TTT45, TTT46, TTT47, TTT48, TTT49,
    TTT50, TTT51, TTT52, TTT53, TTT54, TTT55, TTT56, TTT57, TTT58, TTT59, TTT60, TTT61, TTT62, TTT63, TTT64, TTT65,
    TTT66, TTT67, TTT68, TTT69,
    TTT71 = 71, TTT72, TTT73, TTT74, TTT75, TTT76, TTT77, TTT78, TTT79, TTT80,
    TTT90 = 90, TTT91, TTT92, TTT93, TTT94, TTT95, TTT96, TTT97, TTT98,
    TTT101 = 101, TTT102, TTT103, TTT104,
    TTT106 = 106, TTT107, TTT108,
}

[ProtoContract]
public sealed class TaskSchedule : Extensible
{
    [ProtoMember(1)] public int index;
    [ProtoMember(2)] public int value;
}

[ProtoContract]
public sealed class TaskInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int taskId;
    [ProtoMember(2, IsRequired = true)] public EntryState state;
    [ProtoMember(3)] public List<TaskSchedule> schedule = [];
}

[ProtoContract]
public sealed class TaskMetaData : Extensible
{
    [ProtoMember(1)] public TaskType type;
    [ProtoMember(2)] public int score;
    [ProtoMember(3)] public int nextRefreshTime;
    [ProtoMember(4)] public int boxState;
    [ProtoMember(5)] public int boxGroup;
}

[ProtoContract]
public sealed class S2CUpdateTasks : Extensible
{
    [ProtoMember(1)] public List<TaskMetaData> metaData = [];
    [ProtoMember(2)] public List<TaskInfo> task = [];
}

[ProtoContract]
public sealed class C2STaskGetPrize : Extensible
{
    [ProtoMember(1)] public List<int> taskId = [];
}

[ProtoContract]
public sealed class S2CTaskGetPrize : Extensible
{
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2STaskGetBox : Extensible
{
    [ProtoMember(1, IsRequired = true)] public TaskType type;
    [ProtoMember(2, IsRequired = true)] public int boxGroup;
    /// <summary>
    /// Chooses the box together with type and boxGroup; required, so index 0 is sent explicitly.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int index;
}

[ProtoContract]
public sealed class S2CTaskGetBox : Extensible
{
    [ProtoMember(1, IsRequired = true)] public TaskType type;
    [ProtoMember(2, IsRequired = true)] public int boxGroup;
    [ProtoMember(3, IsRequired = true)] public int boxState;
    [ProtoMember(4)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2STaskSingleFresh : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int taskId;
}

[ProtoContract]
public sealed class S2CTaskSingleFresh : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int result;
    /// <summary>
    /// Optional, unlike result, so 0 may also mean that no count was sent.
    /// </summary>
    [ProtoMember(2)] public int times;
}

[ProtoContract] public sealed class C2STaskFreshTimes : Extensible;

[ProtoContract]
public sealed class S2CTaskFreshTimes : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int times;
}

/// <summary>
/// Same payload as S2CTaskFreshTimes, but a type of its own without a request, so a handler must
/// accept it unasked.
/// </summary>
[ProtoContract]
public sealed class S2CTaskFreshTimesUpdate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int times;
}
