using FleetClient;
using ProtoBuf;

namespace PB;

// Limits on the play time and the payments of minors, and the proof of a player's real name.

[ProtoContract]
public sealed class AntiAddictionInfo : Extensible
{
    /// <summary>-1 none, 0 not proven, 1 under age, 2 adult.</summary>
    [ProtoMember(1, IsRequired = true)] public int antiAddictionAuth;
    [ProtoMember(2, IsRequired = true)] public int todayOnlineTime;
    [ProtoMember(3, IsRequired = true)] public int halfMonthOnlineTime;
    /// <summary>Seconds left to play.</summary>
    [ProtoMember(4, IsRequired = true)] public int remainOnlineTime;
    /// <summary>Hundredths of a yuan, like what was paid this month and the limit of one payment.</summary>
    [ProtoMember(5, IsRequired = true)] public int monthPayLimit;
    [ProtoMember(6, IsRequired = true)] public int monthPayMoney;
    [ProtoMember(7, IsRequired = true)] public int oncePayLimit;
    /// <summary>In years.</summary>
    [ProtoMember(8, IsRequired = true)] public int age;
}

[ProtoContract]
public sealed class C2SAntiAddictionCheck : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long accountId;
}

[ProtoContract]
public sealed class S2CAntiAddictionCheck : Extensible
{
    /// <summary>1 when the account has proven its age.</summary>
    [ProtoMember(1, IsRequired = true)] public int authenticated;
}

/// <summary>The player's real name and identity card, to prove the age.</summary>
[ProtoContract, Confidential]
public sealed class C2SAntiAddictionAuth : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long accountId;
    [ProtoMember(2, IsRequired = true)] public string name = null!;
    [ProtoMember(3, IsRequired = true)] public string idCard = null!;
}

[ProtoContract]
public sealed class S2CAntiAddictionAuth : Extensible
{
    /// <summary>1 on success; otherwise the player is shown the message.</summary>
    [ProtoMember(1, IsRequired = true)] public int authenticated;
    [ProtoMember(2)] public string? errorMsg;
}

/// <summary>Replaces all that is known about the limits.</summary>
[ProtoContract]
public sealed class S2CAntiAddictionProtect : Extensible
{
    [ProtoMember(1, IsRequired = true)] public AntiAddictionInfo antiAddiction = null!;
}
