/*
 * Defines the protobuf messages that list, add and remove buffs, with the enums that classify
 * them. The replies to adding and removing are empty; the buffs themselves travel as BuffData, in
 * the list reply and in S2CUpdateBuffs.
 */
using ProtoBuf;

namespace PB;

// Buffs of the player. Battles use the same message classes.

public enum BuffMainType { BMT_FightInner = 1, BMT_FightOuter = 2 }
public enum BuffSubType { BST_None = 0, BST_Buff = 1, BST_Debuff = 2 }
/// <summary>
/// Has no member for 0, so an unset variable of this type matches none of the names.
/// </summary>
public enum BuffAddType { BAT_Stack = 1, BAT_Time = 2 }

/// <summary>
/// None is -1 and 0 is a value of its own, so an unset variable means BET_0, not BET_None. The
/// numbers jump from 7 to 201 and from 206 to 301.
/// </summary>
public enum BuffEffectType
{
    BET_None = -1, BET_0 = 0, BET_1 = 1, BET_2 = 2, BET_3 = 3, BET_4 = 4, BET_5 = 5, BET_6 = 6, BET_7 = 7,
    BET_201 = 201, BET_202 = 202, BET_203 = 203, BET_204 = 204, BET_205 = 205, BET_206 = 206, BET_301 = 301,
    BET_302 = 302, BET_303 = 303, BET_304 = 304,
}

public enum BuffEndType { EndAllStack = 1, EndOneStack = 2 }

[ProtoContract]
public sealed class BuffInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public int value;
    [ProtoMember(3)] public int time;
}

[ProtoContract]
public sealed class BuffData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public int stackNum;
    /// <summary>Expiry time: in battles, in milliseconds of battle time. -1 for a permanent buff.</summary>
    [ProtoMember(3)] public long expires;
    [ProtoMember(4)] public int releaseShipId;
}

[ProtoContract] public sealed class C2SBuffGetList : Extensible;

[ProtoContract]
public sealed class S2CBuffGetList : Extensible
{
    [ProtoMember(1)] public List<BuffData> buff = [];
}

[ProtoContract]
public sealed class C2SAddBuff : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    /// <summary>
    /// Left out on the wire when 0, so the receiver can't tell a count of 0 from a missing one.
    /// </summary>
    [ProtoMember(2)] public int num;
}

[ProtoContract] public sealed class S2CAddBuff : Extensible;

[ProtoContract]
public sealed class C2SRemoveBuff : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public int num;
    [ProtoMember(3)] public int targetId;
}

[ProtoContract] public sealed class S2CRemoveBuff : Extensible;

[ProtoContract]
public sealed class S2CUpdateBuffs : Extensible
{
    [ProtoMember(1)] public List<BuffData> buff = [];
}
