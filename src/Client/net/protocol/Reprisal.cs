/*
 * Describes the map state that client and server exchange as protobuf messages. S2CEnterBigMap
 * gathers nodes, bosses, buffs and the open period, and the S2CUpdate messages carry parts of the
 * same state under their own tags. ReprisalNodeInfo and ReprisalGameState are embedded in several
 * of these messages, so changing a tag in them changes the wire format of all their users.
 */
using ProtoBuf;

namespace PB;

// Big map of the Reprisal mode: completed nodes and bosses, and earned buffs.

public enum GalaxyNodeType { COMMON_NODE = 1, BOSS_NODE = 2, FINAL_BOSS_NODE = 3 }

[ProtoContract]
public sealed class ReprisalGameState : Extensible
{
    [ProtoMember(1)] public int openTime;
    [ProtoMember(2)] public int closeTime;
}

[ProtoContract]
public sealed class ReprisalNodeInfo : Extensible
{
    [ProtoMember(1)] public int id;
    /// <summary>
    /// False isn't written and an absent value reads as false, so the two look alike.
    /// </summary>
    [ProtoMember(2)] public bool pass;
    [ProtoMember(3)] public bool getRewards;
}

[ProtoContract] public sealed class C2SEnterBigMap : Extensible;

[ProtoContract]
public sealed class S2CEnterBigMap : Extensible
{
    [ProtoMember(1)] public List<ReprisalNodeInfo> nodes = [];
    /// <summary>
    /// Tags count per message: this list is 2 here but 1 in S2CUpdateBossData, so neither payload
    /// can be read as the other.
    /// </summary>
    [ProtoMember(2)] public List<int> passBossNodes = [];
    [ProtoMember(3)] public List<int> buffList = [];
    [ProtoMember(4)] public List<int> roleBuffList = [];
    [ProtoMember(5)] public int lastGalaxyId;
    /// <summary>
    /// Null is left out, while an object with both times 0 is sent as an empty submessage, bytes 32
    /// 00.
    /// </summary>
    [ProtoMember(6)] public ReprisalGameState? gameState;
    [ProtoMember(7)] public int showTag;
}

[ProtoContract]
public sealed class C2SCheckPassReward : Extensible
{
    [ProtoMember(1)] public int galaxyId;
}

[ProtoContract]
public sealed class S2CCheckPassReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> awardItems = [];
}

[ProtoContract]
public sealed class S2CUpdateBigMap : Extensible
{
    [ProtoMember(1)] public List<ReprisalNodeInfo> nodes = [];
}

[ProtoContract]
public sealed class S2CUpdateBuffList : Extensible
{
    [ProtoMember(1)] public List<int> roleBuffList = [];
}

[ProtoContract]
public sealed class C2SReprisalSetShowTag : Extensible
{
    [ProtoMember(1)] public int showTag;
}

[ProtoContract]
public sealed class S2CReprisalSetShowTag : Extensible
{
    [ProtoMember(1)] public int showTag;
}

[ProtoContract] public sealed class C2SGetOpenInfo : Extensible;

[ProtoContract]
public sealed class S2CGetOpenInfo : Extensible
{
    [ProtoMember(1)] public ReprisalGameState? gameState;
    [ProtoMember(2)] public int showTag;
}

[ProtoContract]
public sealed class S2CUpdateBossData : Extensible
{
    [ProtoMember(1)] public List<int> passBossNodes = [];
    [ProtoMember(2)] public List<int> buffList = [];
}

[ProtoContract]
public sealed class S2CUpdateGameState : Extensible
{
    [ProtoMember(1)] public ReprisalGameState? gameState;
}
