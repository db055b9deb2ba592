/*
 * Describes visitors grouped by parking point. The answer to the empty request and the update
 * message have the same shape, a list of points that each hold their visitors.
 */
using ProtoBuf;

namespace PB;

// Visitors and their parking places at the base.

public enum VisitorUpdateType
{
    VISITOR_UPDATE = 1, VISITOR_ADD = 2, VISITOR_DEL = 3, VISITOR_HIDE = 4, VISITOR_SHOW = 5,
}

[ProtoContract]
public sealed class VisitorInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int visitorId;
    [ProtoMember(3, IsRequired = true)] public int visitTime;
    /// <summary>
    /// Optional, and the enum starts at 1: a visitor sent without it decodes as 0, which is none of
    /// the named kinds.
    /// </summary>
    [ProtoMember(4)] public VisitorUpdateType type;
}

[ProtoContract]
public sealed class ParkPointInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int parkPoint;
    [ProtoMember(2)] public List<VisitorInfo> visitors = [];
}

[ProtoContract] public sealed class C2SGetVisitorInfo : Extensible;

[ProtoContract]
public sealed class S2CGetVisitorInfo : Extensible
{
    [ProtoMember(1)] public List<ParkPointInfo> info = [];
}

[ProtoContract]
public sealed class S2CParkPointVisitorUpdate : Extensible
{
    [ProtoMember(1)] public List<ParkPointInfo> info = [];
}
