/*
 * Answers the client's team requests through server.Teams and pushes the outcome to other players
 * concerned. RegisterHandlers has to run first, because it stores the server that the other
 * methods use. An invitation spans several requests: InvitePlayer pushes it and notes the team id
 * on the invited player, and Accept demands that note before it joins the team. A request that
 * breaks a rule ends in a RequestRejectedException, thrown before anything is pushed or noted
 * here.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles client messages for teams: creating them, inviting players and starting the game.</summary>
internal sealed class TeamMessages : IGameFeature
{
    private GameServer server = null!;

    public void RegisterHandlers(GameServer server)
    {
        this.server = server;
        var teams = server.Teams;
        // A player without a team gets a reply with an empty teamInfo, not a rejection.
        server.HandleRequest<C2SGetTeamInfo, S2CGetTeamInfo>(
            ProtoIdDefine.TEAM_INFO, (player, _) => new S2CGetTeamInfo { teamInfo = teams.Find(player.AccountId) });
        server.HandleRequest<C2STeamCreate, S2CTeamCreate>(ProtoIdDefine.TEAM_CREATE, (player, request) =>
            new S2CTeamCreate { teamInfo = teams.Create(player, request.teamType, request.teamParams) });
        // No friend list is consulted: the single FRIEND group carries everybody whom
        // FindInvitablePlayers returns.
        server.HandleRequest<C2SGetTeamInviteesGroup, S2CGetTeamInviteesGroup>(
            ProtoIdDefine.TEAM_GET_INVITEES_GROUP, (player, request) => new S2CGetTeamInviteesGroup
            {
                teamType = request.teamType,
                inviteesGroup =
                    { new InviteesGroup { type = InviteesGroupType.FRIEND, invitees = FindInvitablePlayers(player) } },
            });
        server.HandleRequest<C2SInviteToTeam, S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, InvitePlayer);
        server.HandleRequest<C2SRejectTeam, S2CRejectTeam>(ProtoIdDefine.TEAM_REJECT, (player, request) =>
        {
            // The inviter may have changed teams since inviting. Then the ids differ, nobody is
            // told, and the sender still gets the normal reply.
            if (teams.Find(request.inviter) is { } team && team.teamId == request.teamId)
            {
                server.Players.Find(request.inviter)?.Push(
                    ProtoIdDefine.TEAM_REJECT_INVITE_PUSH,
                    new S2CTeamRejectPush { teamType = team.type, inviteesInfo = CreateInviteeInfo(player) });
            }

            return new S2CRejectTeam();
        });
        server.HandleRequest<C2SAcceptTeam, S2CAcceptTeam>(ProtoIdDefine.TEAM_ACCEPT, Accept);
        server.HandleRequest<C2STeamBeginMatch, S2CTeamBeginMatch>(ProtoIdDefine.TEAM_BEGIN_MATCH, (player, _) =>
        {
            teams.StartGame(player);
            return new S2CTeamBeginMatch();
        });
        server.HandleRequest<C2STeamExit, S2CTeamExit>(ProtoIdDefine.TEAM_EXIT, (player, _) =>
        {
            // The removal hands back the team, which is needed afterwards to address the push.
            var formerTeam = teams.RemovePlayer(player.AccountId);
            SendToTeam(formerTeam, ProtoIdDefine.TEAM_MEMBER_EXIT_PUSH, new S2CTeamMemberExitPush
            {
                teamId = formerTeam.teamId, roleIds = { player.AccountId }, reason = TeamExitReason.EXIT,
            });
            return new S2CTeamExit();
        });
    }

    private S2CInviteToTeam InvitePlayer(Player player, C2SInviteToTeam request)
    {
        var team = server.Teams.Find(player.AccountId) ?? throw new RequestRejectedException("您不在队伍中。");
        // An unknown id, a known player without a connection and the player's own id all get the
        // same answer.
        if (request.roleId == player.AccountId
            || server.Players.Find(request.roleId) is not { Connection: not null } invitedPlayer)
        {
            throw new RequestRejectedException("对方不在线。");
        }

        // Only a team in play blocks the invitation. A member of a team that hasn't started
        // passes.
        if (server.Teams.Find(request.roleId) is { teamStatus: TeamStatus.IN_GAME })
        {
            throw new RequestRejectedException("对方已经在远征途中。"); // and couldn't accept
        }

        // Looks in the inviter's current run for a record of the invited player. Without a run the
        // lookup yields null and the check passes.
        if (server.Dungeons.Find(player.AccountId)?.Find(request.roleId) is not null)
        {
            throw new RequestRejectedException("对方已经参加过这次远征。");
        }

        var role = Role.Describe(player);
        invitedPlayer.Push(ProtoIdDefine.TEAM_PUSH_INVITE, new S2CTeamInvitePush
        {
            teamId = team.teamId, inviter = role.roleId, name = role.roleName, level = role.level, icon = role.iconId,
            frameId = role.frameId, teamType = team.type, teamParams = team.teamParams, inviteTime = GameServer.Now,
        });
        // Accept looks for this id. Inviting twice leaves one entry, because it is a set.
        invitedPlayer.Get<Invitations>().TeamIds.Add(team.teamId);
        return new S2CInviteToTeam { type = team.type, inviteesInfo = CreateInviteeInfo(invitedPlayer) };
    }

    private S2CAcceptTeam Accept(Player player, C2SAcceptTeam request)
    {
        // The team id comes from the client, so it only counts if an invitation was noted for it.
        if (!player.Get<Invitations>().TeamIds.Contains(request.teamId))
        {
            throw new RequestRejectedException("这份邀请已经失效。");
        }

        // Join comes before the removal, so that the invitation remains usable if joining is
        // rejected.
        var team = server.Teams.Join(player, request.teamId);
        player.Get<Invitations>().TeamIds.Remove(request.teamId);
        // The newcomer is left out because the reply already brings the whole team.
        SendToTeam(team, ProtoIdDefine.TEAM_MEMBER_ENTER_PUSH, new S2CTeamMemberEnterPush
        {
            teamId = team.teamId, member = Teams.CreateMember(player),
        }, player.AccountId);
        return new S2CAcceptTeam { teamInfo = team };
    }

    /// <summary>Players who can be invited: those who are connected and not in the player's team.</summary>
    private List<InviteesInfo> FindInvitablePlayers(Player player)
    {
        var team = server.Teams.Find(player.AccountId);
        // The null check matters: without it, a player who has no team would see only players who
        // are in one, since null != null is false.
        return [.. server.Players.All.Where(other => other != player && other.Connection is not null
            && (team is null || server.Teams.Find(other.AccountId) != team)).Select(CreateInviteeInfo)];
    }

    private InviteesInfo CreateInviteeInfo(Player player)
    {
        var role = Role.Describe(player);
        return new InviteesInfo
        {
            roleId = role.roleId, icon = role.iconId, frameId = role.frameId, name = role.roleName,
            status = server.Teams.Find(player.AccountId) is null ? InviteesStatus.ONLINE : InviteesStatus.IN_TEAM,
        };
    }

    /// <summary>
    /// Members who can't be found are skipped and the rest still get the message. The default
    /// exceptId of 0 is meant to match no member.
    /// </summary>
    private void SendToTeam<T>(TeamInfo team, int protoId, T message, long exceptId = 0)
    {
        foreach (var member in team.members.Where(member => member.roleId != exceptId))
        {
            server.Players.Find(member.roleId)?.Push(protoId, message);
        }
    }

    /// <summary>Ids of the teams that have invited the player.</summary>
    private sealed class Invitations
    {
        public readonly HashSet<long> TeamIds = [];
    }
}
