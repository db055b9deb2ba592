/*
 * Defines the protobuf messages that fetch the achievement score with the claimed boxes, claim one
 * box, and report a new score.
 */
using ProtoBuf;

namespace PB;

// Achievement score and the reward boxes claimed for it.

[ProtoContract] public sealed class C2SAchievementsInfo : Extensible;

[ProtoContract]
public sealed class S2CAchievementsInfo : Extensible
{
    [ProtoMember(1)] public List<int> takeBoxIds = [];
    [ProtoMember(2, IsRequired = true)] public int score;
}

[ProtoContract]
public sealed class C2SAchievementGetBox : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int boxId;
}

[ProtoContract]
public sealed class S2CAchievementGetBox : Extensible
{
    [ProtoMember(1)] public List<int> takeBoxIds = [];
    /// <summary>
    /// Tag 3 follows tag 1 directly. The tag identifies the field on the wire, so don't renumber
    /// it.
    /// </summary>
    [ProtoMember(3)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class S2CUpdateAchievements : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int score;
}
