/*
 * Brings announcements that the server pushes under id 3801; absent times are read as 0 and an
 * absent list as empty.
 */
using ProtoBuf;

namespace PB;

// Announcements that scroll across the screen.

[ProtoContract]
public sealed class MarqueeInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string message = null!;
    [ProtoMember(2)] public int beginTime;
    [ProtoMember(3)] public int endTime;
}

[ProtoContract]
public sealed class S2CMarqueeUpdate : Extensible
{
    [ProtoMember(1)] public List<MarqueeInfo> marqueInfo = [];
}
