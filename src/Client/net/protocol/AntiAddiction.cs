using FleetClient;
using ProtoBuf;

namespace PB;

// Play-time and payment limits for minors, and real-name verification.

[ProtoContract]
public sealed class AntiAddictionInfo : Extensible
{
    /// <summary>Age status of the player: -1 = none, 0 = not verified, 1 = minor, 2 = adult.</summary>
    [ProtoMember(1, IsRequired = true)] public int antiAddictionAuth;
    [ProtoMember(2, IsRequired = true)] public int todayOnlineTime;
    [ProtoMember(3, IsRequired = true)] public int halfMonthOnlineTime;
    /// <summary>Remaining play time in seconds.</summary>
    [ProtoMember(4, IsRequired = true)] public int remainOnlineTime;
    /// <summary>Maximum payments per month. All amounts below are in hundredths of a yuan.</summary>
    [ProtoMember(5, IsRequired = true)] public int monthPayLimit;
    [ProtoMember(6, IsRequired = true)] public int monthPayMoney;
    [ProtoMember(7, IsRequired = true)] public int oncePayLimit;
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
    /// <summary>1 if the account's age is verified.</summary>
    [ProtoMember(1, IsRequired = true)] public int authenticated;
}

/// <summary>Real name and identity card number, to verify the player's age.</summary>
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
    /// <summary>1 if the age was verified. Otherwise errorMsg is shown to the player.</summary>
    [ProtoMember(1, IsRequired = true)] public int authenticated;
    [ProtoMember(2)] public string? errorMsg;
}

/// <summary>Update of the limits for a minor. Replaces all previous ones.</summary>
[ProtoContract]
public sealed class S2CAntiAddictionProtect : Extensible
{
    [ProtoMember(1, IsRequired = true)] public AntiAddictionInfo antiAddiction = null!;
}
