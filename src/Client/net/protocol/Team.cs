/*
 * Covers a team's life with protobuf-net messages. C2STeamCreate starts a team and C2SInviteToTeam
 * asks a role in; S2CTeamInvitePush announces an invitation, and its teamId and inviter go back in
 * C2SAcceptTeam or C2SRejectTeam. TeamInfo is the full state, while messages such as
 * S2CTeamMemberEnterPush and S2CTeamUpdateRoleStatus bring single changes to apply to it.
 * S2CMatchConditionCheckResult lists match results by role. Departures arrive as
 * S2CTeamMemberExitPush and the end of a team as S2CTeamDismiss, both with a reason.
 */
using ProtoBuf;

namespace PB;

// Teams for several game modes: invitations, matchmaking, leaving, and updates of the team members.

public enum TeamType { DUNGEON = 1, MULTIVERSE = 2, REPRISAL = 3 }

/// <summary>
/// 4 is unassigned, and so is the default 0, so a switch needs a branch for values outside the
/// list.
/// </summary>
public enum DismissReason
{
    ENEMY_TIMEOUT = 1, LEADER_OFFLINE = 2, LEADER_LEAVE = 3, LEADER_RETREAT = 5, ENEMY_DEAD = 6, FIGHT_TIMEOUT = 7,
    ALL_EXIT = 8, GM = 9, TGAME_OVER = 10,
}

public enum TeamStatus { PREPARE = 1, MATCH = 2, IN_GAME = 3, MULTIVERSE_FORMATION = 5 }
public enum InviteesGroupType { FRIEND = 1, LEGION = 2 }
public enum InviteesStatus { ONLINE = 1, OFFLINE = 2, IN_PLAY = 3, IN_TEAM = 4, UN_SETTLE = 5, MUL_UN_SETTLE = 6 }
public enum TeamExitReason { KICK = 1, EXIT = 2, LOGIN_OUT = 4, RETREAT = 5 }
/// <summary>
/// CONDITION_MATCH is 0, the default, so a result left out of the message reads as a match.
/// </summary>
public enum MatchResult { CONDITION_MATCH = 0, TICKET_NOT_ENOUGH = 1, MEMBER_UN_SETTLE = 2 }

[ProtoContract]
public sealed class InviteesInfo : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public int icon;
    [ProtoMember(3)] public int frameId;
    [ProtoMember(4)] public string? name;
    [ProtoMember(5)] public InviteesStatus status;
    [ProtoMember(6)] public int lastInviteTime;
    [ProtoMember(7)] public int lastRejectTime;
}

[ProtoContract]
public sealed class InviteesGroup : Extensible
{
    [ProtoMember(1)] public InviteesGroupType type;
    [ProtoMember(2)] public List<InviteesInfo> invitees = [];
}

/// <summary>
/// Its five members have the numbers and types of the first five in InviteesInfo, so turning an
/// invitee into a member is a plain field copy. status uses InviteesStatus, not TeamStatus.
/// </summary>
[ProtoContract]
public sealed class TeamMember : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public int icon;
    [ProtoMember(3)] public int frameId;
    [ProtoMember(4)] public string? name;
    [ProtoMember(5)] public InviteesStatus status;
}

[ProtoContract]
public sealed class TeamInfo : Extensible
{
    [ProtoMember(1)] public long teamId;
    [ProtoMember(2)] public TeamType type;
    /// <summary>
    /// An id and not a nested TeamMember, so find the leader by comparing roleId, and allow for no
    /// match.
    /// </summary>
    [ProtoMember(3)] public long leader;
    [ProtoMember(4)] public List<TeamMember> members = [];
    [ProtoMember(5)] public long createTime;
    [ProtoMember(6)] public TeamStatus teamStatus;
    /// <summary>
    /// Protobuf keeps the order of these strings, so a position can carry meaning and must not be
    /// shuffled. protobuf-net can't write a null element.
    /// </summary>
    [ProtoMember(7)] public List<string> teamParams = [];
    [ProtoMember(8)] public MBattleInfo? battleInfo;
}

[ProtoContract]
public sealed class MatchCoditionResult : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public MatchResult matchResult;
}

[ProtoContract]
public sealed class C2STeamCreate : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
    [ProtoMember(2)] public List<string> teamParams = [];
}

[ProtoContract]
public sealed class S2CTeamCreate : Extensible
{
    [ProtoMember(1)] public TeamInfo? teamInfo;
}

[ProtoContract] public sealed class C2SGetTeamInfo : Extensible;

[ProtoContract]
public sealed class S2CGetTeamInfo : Extensible
{
    /// <summary>
    /// Null when the message has no team, so check it before use.
    /// </summary>
    [ProtoMember(1)] public TeamInfo? teamInfo;
    /// <summary>
    /// 0 when absent, which is no TeamType; handle that before a switch over the named modes.
    /// </summary>
    [ProtoMember(2)] public TeamType unSettleType;
}

[ProtoContract]
public sealed class C2SGetTeamInviteesGroup : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
}

[ProtoContract]
public sealed class S2CGetTeamInviteesGroup : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
    [ProtoMember(2)] public List<InviteesGroup> inviteesGroup = [];
}

[ProtoContract]
public sealed class C2SUpdateTeamTypeParams : Extensible
{
    [ProtoMember(1)] public List<string> teamParams = [];
}

[ProtoContract] public sealed class S2CUpdateTeamTypeParams : Extensible;

[ProtoContract]
public sealed class C2SInviteToTeam : Extensible
{
    [ProtoMember(1)] public TeamType type;
    [ProtoMember(2)] public long roleId;
}

/// <summary>
/// Returns the invitee's full entry rather than an id, so a stored InviteesInfo with that roleId
/// can be replaced.
/// </summary>
[ProtoContract]
public sealed class S2CInviteToTeam : Extensible
{
    [ProtoMember(1)] public TeamType type;
    [ProtoMember(2)] public InviteesInfo? inviteesInfo;
}

[ProtoContract]
public sealed class C2SRejectTeam : Extensible
{
    [ProtoMember(1)] public long teamId;
    [ProtoMember(2)] public long inviter;
    /// <summary>
    /// false is not written to the wire, so to the receiver it is the same as not set.
    /// </summary>
    [ProtoMember(3)] public bool option;
}

[ProtoContract] public sealed class S2CRejectTeam : Extensible;

[ProtoContract]
public sealed class C2SAcceptTeam : Extensible
{
    [ProtoMember(1)] public long teamId;
    [ProtoMember(2)] public long inviter;
}

[ProtoContract]
public sealed class S2CAcceptTeam : Extensible
{
    [ProtoMember(1)] public TeamInfo? teamInfo;
}

[ProtoContract]
public sealed class C2SKickTeam : Extensible
{
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CKickTeam : Extensible
{
    [ProtoMember(1)] public TeamInfo? teamInfo;
}

/// <summary>
/// Names no team, so the receiver has to know it from the sender; C2STeamTerminalMatch, by
/// contrast, gives a teamId.
/// </summary>
[ProtoContract] public sealed class C2STeamBeginMatch : Extensible;
[ProtoContract] public sealed class S2CTeamBeginMatch : Extensible;

[ProtoContract]
public sealed class C2STeamTerminalMatch : Extensible
{
    [ProtoMember(1)] public long teamId;
}

[ProtoContract] public sealed class S2CTeamTerminalMatch : Extensible;
[ProtoContract] public sealed class C2STeamExit : Extensible;
[ProtoContract] public sealed class S2CTeamExit : Extensible;

[ProtoContract]
public sealed class S2CTeamInvitePush : Extensible
{
    [ProtoMember(1)] public long teamId;
    [ProtoMember(2)] public long inviter;
    [ProtoMember(3)] public string? name;
    [ProtoMember(4)] public int level;
    [ProtoMember(5)] public int icon;
    [ProtoMember(6)] public int frameId;
    [ProtoMember(7)] public TeamType teamType;
    [ProtoMember(8)] public List<string> teamParams = [];
    [ProtoMember(9)] public long inviteTime;
}

[ProtoContract]
public sealed class S2CTeamMemberExitPush : Extensible
{
    [ProtoMember(1)] public long teamId;
    /// <summary>
    /// Several roles can leave in one message, and they share the single reason; remove each of
    /// them.
    /// </summary>
    [ProtoMember(2)] public List<long> roleIds = [];
    [ProtoMember(3)] public TeamExitReason reason;
}

[ProtoContract]
public sealed class S2CTeamMemberEnterPush : Extensible
{
    [ProtoMember(1)] public long teamId;
    [ProtoMember(2)] public TeamMember? member;
}

/// <summary>
/// Same payload as S2CTeamRejectPush, so the message type alone tells a status change from a
/// refusal.
/// </summary>
[ProtoContract]
public sealed class S2CInviteeStatuChangePush : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
    [ProtoMember(2)] public InviteesInfo? inviteesInfo;
}

[ProtoContract]
public sealed class S2CTeamRejectPush : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
    [ProtoMember(2)] public InviteesInfo? inviteesInfo;
}

[ProtoContract]
public sealed class S2CUpdateTeamInfo : Extensible
{
    [ProtoMember(1)] public TeamInfo? teamInfo;
}

[ProtoContract]
public sealed class S2CTeamUpdateRoleStatus : Extensible
{
    /// <summary>
    /// Comes without a teamId, so it has to be applied to the team that the client currently holds.
    /// </summary>
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public InviteesStatus status;
}

[ProtoContract]
public sealed class S2CMatchConditionCheckResult : Extensible
{
    [ProtoMember(1)] public long teamId;
    [ProtoMember(2)] public List<MatchCoditionResult> results = [];
}

[ProtoContract]
public sealed class C2SRejectInviteToday : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
    [ProtoMember(2)] public bool rejectOption;
}

[ProtoContract]
public sealed class S2CRejectInviteToday : Extensible
{
    [ProtoMember(1)] public TeamType teamType;
    /// <summary>
    /// The request sends a bool, but the answer is an int, so don't store it as a flag.
    /// </summary>
    [ProtoMember(2)] public int rejectOptionTime;
}

[ProtoContract] public sealed class C2SBackTeam : Extensible;
[ProtoContract] public sealed class S2CBackTeam : Extensible;

[ProtoContract]
public sealed class S2CTeamDismiss : Extensible
{
    [ProtoMember(1)] public DismissReason reason;
}

[ProtoContract] public sealed class C2SShareToChat : Extensible;
[ProtoContract] public sealed class S2CShareToChat : Extensible;
