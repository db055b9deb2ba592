/*
 * Carries the requests to list, start, finish, cancel and speed up the work on a formula, with
 * their replies. The requests other than the list name the job by formulaId, and their replies
 * return its state as one ReverseEngineeringItem, so a receiver can replace its entry for that
 * formula. Finish, cancel and speed-up can also return awards, which share tag 2 in these replies.
 */
using ProtoBuf;

namespace PB;

// Reverse engineering: recipes gained by dismantling devices.

[ProtoContract]
public sealed class ReverseEngineeringItem : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int formulaId;
    /// <summary>
    /// Required, so state 0 is sent rather than dropped as a default.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int state;
    [ProtoMember(3, IsRequired = true)] public int reverseSchedule;
    [ProtoMember(4)] public int attrNum;
    [ProtoMember(5)] public int curSchedule;
    [ProtoMember(6)] public int finishTime;
}

[ProtoContract] public sealed class C2SReverseEngineeringGetList : Extensible;

[ProtoContract]
public sealed class S2CReverseEngineeringGetList : Extensible
{
    [ProtoMember(1)] public List<ReverseEngineeringItem> reverseItem = [];
}

[ProtoContract]
public sealed class C2SReverseEngineeringReverse : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int formulaId;
    [ProtoMember(2, IsRequired = true)] public int num;
}

[ProtoContract]
public sealed class S2CReverseEngineeringReverse : Extensible
{
    /// <summary>
    /// The null! only quiets the compiler: the field is null until it is set or read, and
    /// protobuf-net doesn't reject a message that lacks it.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public ReverseEngineeringItem reverseItem = null!;
}

[ProtoContract]
public sealed class C2SReverseEngineeringReverseFinish : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int formulaId;
}

[ProtoContract]
public sealed class S2CReverseEngineeringReverseFinish : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ReverseEngineeringItem reverseItem = null!;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SReverseEngineeringReverseCancel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int formulaId;
}

[ProtoContract]
public sealed class S2CReverseEngineeringReverseCancel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ReverseEngineeringItem reverseItem = null!;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SReverseEngineeringReverseSpeedUp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int formulaId;
    /// <summary>
    /// An empty list writes nothing, and the initializer makes it read back as empty, not null.
    /// </summary>
    [ProtoMember(2)] public List<Tuple2> items = [];
}

[ProtoContract]
public sealed class S2CReverseEngineeringReverseSpeedUp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ReverseEngineeringItem reverseItem = null!;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}
