/*
 * Declares the protobuf-net messages that carry galaxy state between client and server; the
 * classes hold data and run no logic of their own. A request such as C2SGalaxyMoveToTargetCheck
 * shares its suffix with the S2C reply, while S2CUpdateFogs, S2CGalaxyUpdateTargets,
 * S2CGalaxyUpdateMissions and S2CGalaxyRoadUpdate have no request of that name and deliver lists
 * of rows. Fields are matched by their ProtoMember numbers, so both ends must agree on number and
 * type, while a renamed field still decodes. Extensible keeps fields with unknown numbers, so they
 * survive being read and written again.
 */
using ProtoBuf;

namespace PB;

// Galaxy map: fog, scans, targets, missions and the routes between targets.

public enum TargetState { Unexplored = 1, Observed = 2, Explored = 3, Lock = 4 }

[ProtoContract]
public sealed class RoadUpdateType : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int road;
    /// <summary>
    /// Required, so false is written too: road 7 with del false travels as two fields, not as a
    /// lone id.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public bool del;
}

[ProtoContract]
public sealed class GalaxyTarget : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public TargetState state;
}

[ProtoContract]
public sealed class FogInfo : Extensible
{
    [ProtoMember(1)] public int id;
    /// <summary>
    /// Not required, so protobuf-net leaves out a 0 and the reader ends up with the same 0 from the
    /// field's default.
    /// </summary>
    [ProtoMember(2)] public int state;
}

[ProtoContract]
public sealed class C2SUnlockFogs : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract] public sealed class S2CUnlockFogs : Extensible;

[ProtoContract]
public sealed class S2CUpdateFogs : Extensible
{
    [ProtoMember(1)] public List<FogInfo> fogInfo = [];
}

[ProtoContract] public sealed class C2SGalaxyColonyScan : Extensible;

[ProtoContract]
public sealed class S2CGalaxyColonyScan : Extensible
{
    [ProtoMember(1)] public int beginTime;
    [ProtoMember(2)] public int endTime;
}

[ProtoContract] public sealed class C2SGalaxyViewReport : Extensible;
[ProtoContract] public sealed class S2CGalaxyViewReport : Extensible;

[ProtoContract]
public sealed class C2SGalaxyExploreTarget : Extensible
{
    [ProtoMember(1)] public int targetId;
}

[ProtoContract]
public sealed class S2CGalaxyExploreTarget : Extensible
{
    [ProtoMember(1)] public int targetId;
}

[ProtoContract]
public sealed class S2CGalaxyUpdateTargets : Extensible
{
    [ProtoMember(1)] public List<GalaxyTarget> target = [];
}

/// <summary>
/// The -1 value lets an update list carry removals beside progress, so a reader has to test for it
/// before storing a row.
/// </summary>
public enum GalaxyMissionState { GMS_Remove = -1, GMS_Undone = 0, GMS_Done = 1 }
public enum GalaxyMissionType { GMT_Entrust = 1, GMT_Prestige = 2 }
public enum GalaxyMissionBehavior { GMB_OneOffEvent = 1, GMB_Task = 2, GMB_GalaxyMove = 3, GMB_RealTimeEvent = 4 }

[ProtoContract]
public sealed class GalaxyMissionInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int missionId;
    /// <summary>
    /// Held as int, so comparing it with GalaxyMissionState needs a cast, and a number outside that
    /// enum still decodes.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int state;
    /// <summary>Level of the strongest enemies that the player has defeated here after the first victory.</summary>
    [ProtoMember(3)] public int view;
}

[ProtoContract]
public sealed class C2SGalaxyAbandonMission : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int missionId;
}

[ProtoContract] public sealed class S2CGalaxyAbandonMission : Extensible;

[ProtoContract]
public sealed class S2CGalaxyUpdateMissions : Extensible
{
    [ProtoMember(1)] public List<GalaxyMissionInfo> missionInfo = [];
}

[ProtoContract]
public sealed class C2SGalaxyMoveToTarget : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int targetId;
}

[ProtoContract]
public sealed class S2CGalaxyMoveToTarget : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int targetId;
}

[ProtoContract]
public sealed class C2SGalaxyViewMission : Extensible
{
    [ProtoMember(1)] public List<int> missionId = [];
}

[ProtoContract]
public sealed class S2CGalaxyViewMission : Extensible
{
    [ProtoMember(1)] public List<int> missionId = [];
}

[ProtoContract]
public sealed class S2CGalaxyRoadUpdate : Extensible
{
    [ProtoMember(1)] public List<RoadUpdateType> road = [];
}

[ProtoContract]
public sealed class C2SGalaxyMoveToTargetCheck : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int targetId;
    /// <summary>
    /// An empty list adds no bytes, and the initialiser makes a check without roads decode as
    /// empty, not as null.
    /// </summary>
    [ProtoMember(2)] public List<int> roadId = [];
}

[ProtoContract]
public sealed class S2CGalaxyMoveToTargetCheck : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int targetId;
    [ProtoMember(2)] public List<int> roadId = [];
}
