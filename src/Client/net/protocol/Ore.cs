/*
 * Contracts for mining ore areas, setting guard fleets and robbing others. S2CGetAreaInfo and
 * S2CUpdateOreAreas hold the same values under the same field numbers, so a change to one has to
 * be repeated in the other to keep their layouts alike. S2CStopMine and S2CCarryBack are another
 * such pair. The requests for mining, robbing and setting fleets have no reply class of their own.
 */
using ProtoBuf;

namespace PB;

// Ore areas: mining, transport, guard fleets, and robbing other players.

[ProtoContract]
public sealed class PatrolFleet : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int fleetId;
}

[ProtoContract]
public sealed class OreAreaInfo : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int productivity;
    [ProtoMember(3)] public long capacity;
    [ProtoMember(4)] public int lastCountRes;
    [ProtoMember(5)] public long lastCountTime;
}

[ProtoContract]
public sealed class RobGoalInfo : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int areaId;
    [ProtoMember(3)] public int power;
    [ProtoMember(4)] public int yield;
    [ProtoMember(5)] public int state;
}

[ProtoContract] public sealed class C2SGetAreaInfo : Extensible;

[ProtoContract]
public sealed class S2CGetAreaInfo : Extensible
{
    [ProtoMember(1)] public int robCount;
    [ProtoMember(2)] public int nextScanTime;
    [ProtoMember(3)] public int defenseFleet;
    [ProtoMember(4)] public List<PatrolFleet> patrolFleet = [];
    /// <summary>
    /// Empty both when there is no area and when the field is absent, as the wire format has no
    /// empty list.
    /// </summary>
    [ProtoMember(5)] public List<OreAreaInfo> oreArea = [];
}

[ProtoContract]
public sealed class S2CUpdateOreAreas : Extensible
{
    [ProtoMember(1)] public int robCount;
    [ProtoMember(2)] public int nextScanTime;
    [ProtoMember(3)] public int defenseFleet;
    [ProtoMember(4)] public List<PatrolFleet> patrolFleet = [];
    [ProtoMember(5)] public List<OreAreaInfo> oreArea = [];
}

[ProtoContract]
public sealed class C2SMineArea : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class C2SStopMine : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CStopMine : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public List<AwardItem> award = [];
    /// <summary>
    /// Separate from award: code that shows only award misses these items.
    /// </summary>
    [ProtoMember(3)] public List<AwardItem> extraAward = [];
}

[ProtoContract]
public sealed class C2SCarryBack : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CCarryBack : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public List<AwardItem> award = [];
    [ProtoMember(3)] public List<AwardItem> extraAward = [];
}

[ProtoContract]
public sealed class C2SSetDefenseFleet : Extensible
{
    /// <summary>
    /// 0 is left out of the bytes and arrives as 0 again, so the server can't tell it from a
    /// missing fleetId.
    /// </summary>
    [ProtoMember(1)] public int fleetId;
}

[ProtoContract]
public sealed class C2SSetPatrolFleet : Extensible
{
    [ProtoMember(1)] public int posId;
    [ProtoMember(2)] public int fleetId;
}

[ProtoContract]
public sealed class C2SGetRobGoals : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CGetRobGoals : Extensible
{
    [ProtoMember(1)] public int nextScanTime;
    [ProtoMember(2)] public List<RobGoalInfo> robGoal = [];
}

[ProtoContract]
public sealed class C2SRobArea : Extensible
{
    /// <summary>
    /// Encoded as a varint: goal 150 gives the three bytes 8, 150 and 1.
    /// </summary>
    [ProtoMember(1)] public int goalId;
}
