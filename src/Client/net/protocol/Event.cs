/*
 * Defines the messages with which the client lists, triggers and interrupts events and with which
 * the server reports their state. EventInfo is the central record: S2CGetEventList and
 * S2CUpdateEvents both carry a list of them, and the requests refer to one by its id. Members
 * marked IsRequired are written even at 0. The others are left out at their default, so a missing
 * number reads as 0 and a missing message as null.
 */
using ProtoBuf;

namespace PB;

// Events on the player's maps.

public enum EventType
{
    /// <summary>
    /// The last digit separates fixed (1) from dynamic (2) events and the digits before it give the
    /// place. 22 / 10 = 2 is the colony and 22 % 10 = 2 is dynamic. 51 isn't assigned.
    /// </summary>
    GALAXY_FIXED = 11, GALAXY_DYNAMIC = 12, COLONY_FIXED = 21, COLONY_DYNAMIC = 22, EXPLORE_FIXED = 31,
    EXPLORE_DYNAMIC = 32, BATTLE_FIXED = 41, BATTLE_DYNAMIC = 42, VISITOR_DYNAMIC = 52,
}

public enum EventLogicType
{
    /// <summary>
    /// Each name repeats its number. The numbers have gaps, so don't treat them as an index into an
    /// array.
    /// </summary>
    ELT_1 = 1, ELT_2 = 2, ELT_3 = 3, ELT_4 = 4, ELT_5 = 5, ELT_6 = 6, ELT_7 = 7, ELT_10 = 10, ELT_21 = 21, ELT_22 = 22,
    ELT_23 = 23, ELT_24 = 24, ELT_100 = 100, ELT_101 = 101, ELT_102 = 102, ELT_103 = 103, ELT_104 = 104, ELT_105 = 105,
    ELT_110 = 110, ELT_111 = 111, ELT_112 = 112, ELT_113 = 113, ELT_114 = 114, ELT_120 = 120, ELT_121 = 121,
    ELT_131 = 131, ELT_141 = 141, ELT_201 = 201, ELT_202 = 202, ELT_203 = 203, ELT_204 = 204, ELT_205 = 205,
    ELT_1000 = 1000, ELT_1001 = 1001, ELT_1010 = 1010, ELT_2000 = 2000, ELT_2001 = 2001, ELT_2002 = 2002,
    ELT_2003 = 2003, ELT_2100 = 2100, ELT_2101 = 2101, ELT_2999 = 2999,
}

public enum EventControllerType
{
    ECT_NONE = 0, ECT_FIXED_TIME = 1, ECT_PER_MONTH = 2, ECT_PER_WEEK = 3, ECT_PER_DAY = 4, ECT_INTERVAL = 11,
}

public enum EventState { ES_REMOVED = -1, ES_NOT_TRIGGER = 0, ES_EXECUTING = 1 }

[ProtoContract]
public sealed class QuickRepair : Extensible
{
    /// <summary>
    /// The id of the ship, a long and therefore not an entity id of a battle, which is an int.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long spaceshipId;
    [ProtoMember(2, IsRequired = true)] public int oldHpRatio;
}

[ProtoContract]
public sealed class ShipUpLevel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long spaceshipId;
    /// <summary>
    /// The gain is the difference to newLevel: from 4 to 6 it is 2.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int oldLevel;
    [ProtoMember(3, IsRequired = true)] public int newLevel;
}

[ProtoContract]
public sealed class DeviceUpLevel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long deviceId;
    [ProtoMember(2, IsRequired = true)] public int oldLevel;
    [ProtoMember(3, IsRequired = true)] public int newLevel;
}

[ProtoContract]
public sealed class EventInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2, IsRequired = true)] public int unitId;
    [ProtoMember(3, IsRequired = true)] public EventType type;
    [ProtoMember(4, IsRequired = true)] public int level;
    /// <summary>
    /// Declared as int, so comparing it with a value of EventState needs a cast, and numbers that
    /// the enum doesn't name can be stored.
    /// </summary>
    [ProtoMember(5, IsRequired = true)] public int state;
    [ProtoMember(6)] public int battleId;
    [ProtoMember(7)] public int targetId;
    [ProtoMember(8)] public int gridRow;
    [ProtoMember(9)] public int gridCol;
    /// <summary>
    /// The first two times are long, while nextTime and visitorTime are int. Check the units before
    /// comparing or subtracting them.
    /// </summary>
    [ProtoMember(10)] public long createTime;
    [ProtoMember(11)] public long vanishTime;
    [ProtoMember(12)] public int active;
    [ProtoMember(13)] public int nextTime;
    [ProtoMember(14)] public int visitorTime;
    [ProtoMember(15)] public int visitorId;
    [ProtoMember(16)] public List<AwardItem> awardItem = [];
    [ProtoMember(17)] public int bossHpRatio;
    [ProtoMember(18)] public int doneStage;
    [ProtoMember(19)] public List<QuickRepair> quickRepair = [];
    /// <summary>
    /// Has the same name as its type, which C# permits. It is null if the event raised no ship's
    /// level.
    /// </summary>
    [ProtoMember(20)] public ShipUpLevel? ShipUpLevel;
    [ProtoMember(21)] public int score;
    [ProtoMember(22)] public DeviceUpLevel? deviceUpLevel;
    [ProtoMember(23)] public int newEventTargetId;
    [ProtoMember(24)] public int todayFinishNum;
    [ProtoMember(25)] public int todayLimitNum;
}

[ProtoContract]
public sealed class C2SGetEventList : Extensible
{
    [ProtoMember(1)] public List<EventType> type = [];
}

[ProtoContract]
public sealed class S2CGetEventList : Extensible
{
    /// <summary>
    /// The @ is needed because event is a C# keyword. It isn't part of the name.
    /// </summary>
    [ProtoMember(1)] public List<EventInfo> @event = [];
}

[ProtoContract]
public sealed class C2STriggerEvent : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2)] public int option;
}

[ProtoContract]
public sealed class S2CTriggerEvent : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int battleId;
    [ProtoMember(3)] public int shopId;
}

[ProtoContract]
public sealed class S2CUpdateEvents : Extensible
{
    /// <summary>
    /// The body has the same layout as S2CGetEventList, so only the message type outside the body
    /// tells which of the two has arrived.
    /// </summary>
    [ProtoMember(1)] public List<EventInfo> @event = [];
}

[ProtoContract]
public sealed class C2SEventInterrupt : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
}

[ProtoContract]
public sealed class S2CEventInterrupt : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    /// <summary>
    /// Has number 4 because 2 and 3 aren't defined here. It is an int like EventInfo.state.
    /// </summary>
    [ProtoMember(4, IsRequired = true)] public int state;
}

/// <summary>Score of an event, shown as stars in battle.</summary>
[ProtoContract]
public sealed class S2CEventUpdateScore : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long eventId;
    [ProtoMember(2)] public int score;
    [ProtoMember(3)] public int star;
}
