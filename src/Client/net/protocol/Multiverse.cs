/*
 * Contracts for preparing and fighting team battles. The state of the team travels as one
 * MFormation: a list of slots, each with its player and an optional ship, which in turn lists its
 * captains. The server sends it in reply to C2SBeginFormation and C2SUpSpaceShip and in two
 * pushes. These four have the same layout, so only the protocol id tells them apart.
 * S2CPrepareChangePush instead sends the index and flags of a single slot.
 */
using ProtoBuf;

namespace PB;

// Multiverse mode: team battles against intruders.

[ProtoContract]
public sealed class MCaptainPos : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int captainId;
    [ProtoMember(3)] public int useSkin;
}

[ProtoContract]
public sealed class MFormationSlot : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public bool leader;
    [ProtoMember(3)] public string? name;
    [ProtoMember(4)] public int level;
    [ProtoMember(5)] public bool prepare;
    [ProtoMember(6)] public bool changeing;
    [ProtoMember(7)] public int index;
    /// <summary>
    /// Null when the bytes of the slot hold no ship, so check it before reading. A ship whose
    /// values are all default still arrives as an object, since its empty body is written with a
    /// length of 0.
    /// </summary>
    [ProtoMember(8)] public MFormationSpaceship? spaceship;
}

[ProtoContract]
public sealed class MFormationSpaceship : Extensible
{
    [ProtoMember(1)] public long spDbId;
    [ProtoMember(2)] public int spId;
    [ProtoMember(3)] public int spLevel;
    [ProtoMember(4)] public string? spName;
    [ProtoMember(5)] public int curHp;
    [ProtoMember(6)] public int maxHp;
    [ProtoMember(7)] public int leaderShip;
    [ProtoMember(8)] public int maxLeadership;
    [ProtoMember(9)] public List<MCaptainPos> captainPos = [];
}

/// <summary>Shared formation of a team.</summary>
[ProtoContract]
public sealed class MFormation : Extensible
{
    /// <summary>
    /// GetNestedTypes reaches MFormationSlot from here, then MFormationSpaceship and MCaptainPos,
    /// so for MFormation it returns four types.
    /// </summary>
    [ProtoMember(1)] public List<MFormationSlot> slotList = [];
    [ProtoMember(2)] public int leadership;
    [ProtoMember(3)] public int power;
    [ProtoMember(4)] public int enemyPower;
    [ProtoMember(5)] public int maxLeadership;
}

[ProtoContract] public sealed class C2SGetIntruderList : Extensible;

[ProtoContract]
public sealed class S2CGetIntruderList : Extensible
{
    [ProtoMember(1)] public List<MBattleInfo> battleList = [];
    [ProtoMember(2)] public int createTime;
    [ProtoMember(3)] public int nextRefreshTime;
    [ProtoMember(4)] public int closeTime;
    [ProtoMember(5)] public int coin;
    [ProtoMember(6)] public int totalPoint;
    [ProtoMember(7)] public List<int> rewardHistory = [];
    [ProtoMember(8)] public int showTag;
}

[ProtoContract] public sealed class C2SBeginFormation : Extensible;

[ProtoContract]
public sealed class S2CBeginFormation : Extensible
{
    /// <summary>
    /// Null when absent. The same holds for the formation in the other reply and the pushes below.
    /// </summary>
    [ProtoMember(1)] public MFormation? formation;
}

[ProtoContract]
public sealed class C2SUpSpaceShip : Extensible
{
    [ProtoMember(1)] public int index;
    [ProtoMember(2)] public long spaceshipId;
}

[ProtoContract]
public sealed class S2CUpSpaceShip : Extensible
{
    [ProtoMember(1)] public MFormation? formation;
}

[ProtoContract]
public sealed class C2SPrepare : Extensible
{
    /// <summary>
    /// False is the default and is left out, so the body is then empty; true takes two bytes, 8 and
    /// 1.
    /// </summary>
    [ProtoMember(1)] public bool prepare;
}

[ProtoContract] public sealed class S2CPrepare : Extensible;

[ProtoContract]
public sealed class C2SChooseSpaceship : Extensible
{
    [ProtoMember(1)] public int index;
}

[ProtoContract] public sealed class S2CChooseSpaceship : Extensible;

[ProtoContract]
public sealed class C2SBeginFight : Extensible
{
    [ProtoMember(1)] public int fleetId;
}

[ProtoContract] public sealed class S2CBeginFight : Extensible;

[ProtoContract]
public sealed class S2CFormationPush : Extensible
{
    [ProtoMember(1)] public MFormation? formation;
}

[ProtoContract]
public sealed class S2CFormationChangePush : Extensible
{
    [ProtoMember(1)] public MFormation? formation;
}

[ProtoContract]
public sealed class S2CPrepareChangePush : Extensible
{
    /// <summary>
    /// Index 0 is left out of the bytes and read back as 0, so a missing index can't be told from a
    /// real 0.
    /// </summary>
    [ProtoMember(1)] public int index;
    [ProtoMember(2)] public bool prepare;
    [ProtoMember(3)] public bool changeing;
}

[ProtoContract]
public sealed class C2SGetStageReward : Extensible
{
    [ProtoMember(1)] public int stage;
}

[ProtoContract]
public sealed class S2CGetStageReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> awardList = [];
    [ProtoMember(2)] public List<int> rewardHistory = [];
}

[ProtoContract]
public sealed class C2SSetShowTag : Extensible
{
    [ProtoMember(1)] public int showTag;
}

[ProtoContract]
public sealed class S2CSetShowTag : Extensible
{
    [ProtoMember(1)] public int showTag;
}

[ProtoContract] public sealed class C2SFinishSettle : Extensible;
[ProtoContract] public sealed class S2CFinishSettle : Extensible;
