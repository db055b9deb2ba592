using PB;

namespace FleetClient.LocalServer;

/// <summary>Teams of players who play together. A player can only be in one team.</summary>
internal sealed class Teams
{
    private const int MaxMembers = 3;

    private readonly List<TeamInfo> teams = [];
    private readonly Dictionary<TeamType, ITeamGame> games = [];

    public static TeamMember CreateMember(Player player)
    {
        var role = Role.Describe(player);
        return new TeamMember
        {
            roleId = role.roleId, icon = role.iconId, frameId = role.frameId, name = role.roleName,
            status = InviteesStatus.IN_TEAM,
        };
    }

    /// <summary>Registers the game mode for a type of team.</summary>
    public void Register(TeamType type, ITeamGame game) => games.Add(type, game);

    public TeamInfo? Find(long accountId) =>
        teams.Find(team => team.members.Exists(member => member.roleId == accountId));

    /// <summary>Creates a team with the player as its leader.</summary>
    /// <param name="parameters">Parameters for the game mode, such as a dungeon id.</param>
    public TeamInfo Create(Player player, TeamType type, List<string> parameters)
    {
        RemoveFromWaitingTeam(player);
        var team = new TeamInfo
        {
            teamId = teams.Select(static team => team.teamId + 1).Append(GameServer.Now).Max(),
            type = type, leader = player.AccountId, createTime = GameServer.Now, teamParams = parameters,
            teamStatus = TeamStatus.PREPARE, members = { CreateMember(player) },
        };
        teams.Add(team);
        return team;
    }

    public TeamInfo Join(Player player, long teamId)
    {
        var team = teams.Find(team => team.teamId == teamId) ?? throw new RequestRejectedException("队伍已经解散。");
        if (Find(player.AccountId) == team)
        {
            return team;
        }

        if (team.members.Count >= MaxMembers)
        {
            throw new RequestRejectedException("队伍已满。");
        }

        RemoveFromWaitingTeam(player);
        if (team.teamStatus == TeamStatus.IN_GAME)
        {
            games[team.type].Join(team, player); // may throw a RequestRejectedException
        }

        team.members.Add(CreateMember(player));

        return team;
    }

    /// <summary>Starts the game with all members of the team.</summary>
    public void StartGame(Player player)
    {
        var team = Find(player.AccountId) ?? throw new RequestRejectedException("您不在队伍中。");
        if (team.leader != player.AccountId || team.teamStatus == TeamStatus.IN_GAME
            || !games.TryGetValue(team.type, out var game))
        {
            throw new RequestRejectedException("现在无法出发。");
        }

        game.StartGame(team);
        team.teamStatus = TeamStatus.IN_GAME;
    }

    /// <summary>Removes a player from their team. If that is the leader, the team is disbanded.</summary>
    public TeamInfo RemovePlayer(long accountId)
    {
        var team = Find(accountId) ?? throw new RequestRejectedException("您不在队伍中。");
        team.members.RemoveAll(member => member.roleId == accountId);
        if (team.leader == accountId)
        {
            Disband(team);
        }

        if (team.teamStatus == TeamStatus.IN_GAME)
        {
            games[team.type].OnPlayerLeft(team, accountId);
        }

        return team;
    }

    /// <summary>Disbands a team whose game is over.</summary>
    public void Disband(TeamInfo team) => teams.Remove(team);

    /// <summary>Adds a team whose game continues after a restart.</summary>
    public void Restore(TeamInfo team) => teams.Add(team);

    /// <summary>
    /// Removes the player from a team that hasn't started yet, so that they can join another one. Throws a
    /// <see cref="RequestRejectedException"/> if the team is playing.
    /// </summary>
    private void RemoveFromWaitingTeam(Player player)
    {
        if (Find(player.AccountId) is { } previousTeam)
        {
            if (previousTeam.teamStatus == TeamStatus.IN_GAME)
            {
                throw new RequestRejectedException("上一次行动尚未结束。");
            }

            RemovePlayer(player.AccountId);
        }
    }
}
