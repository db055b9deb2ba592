/*
 * Carries science projects over protobuf-net: listing, starting, cancelling, speeding up and
 * finishing them. Each C2S request pairs with the S2C type of the same name. The replies to
 * starting and speeding up hold one ScienceItem, the finish reply holds a list of them, and the
 * cancel reply has the bare id. Member numbers are the wire format, so a field can be renamed
 * without harm to it, but renumbering breaks the peer.
 */
using ProtoBuf;

namespace PB;

// Research: science books that the player knows, and projects in progress.

[ProtoContract]
public sealed class ScienceItem : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public long upEndTime;
}

[ProtoContract] public sealed class C2SGetScienceList : Extensible;

[ProtoContract]
public sealed class S2CGetScienceList : Extensible
{
    [ProtoMember(1)] public List<int> books = [];
    [ProtoMember(2)] public List<ScienceItem> scienceItem = [];
}

[ProtoContract]
public sealed class C2SScienceActive : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract]
public sealed class S2CScienceActive : Extensible
{
    /// <summary>
    /// The null! just satisfies the nullable check; the field stays null until the deserialiser or
    /// a sender sets it.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public ScienceItem scienceItem = null!;
}

[ProtoContract]
public sealed class C2SScienceActiveCancel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract]
public sealed class S2CScienceActiveCancel : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SScienceActiveSpeedUp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2)] public List<Tuple2> items = [];
}

[ProtoContract]
public sealed class S2CScienceActiveSpeedUp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ScienceItem scienceItem = null!;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SScienceActiveFinish : Extensible
{
    [ProtoMember(1)] public List<int> skillId = [];
}

[ProtoContract]
public sealed class S2CScienceActiveFinish : Extensible
{
    [ProtoMember(1)] public List<ScienceItem> scienceItem = [];
    [ProtoMember(2)] public List<AwardItem> award = [];
}
