using PB;

namespace FleetClient.LocalServer;

/// <summary>Something that teams play. Each kind has its own, which is offered by <see cref="Teams.Offer"/>.</summary>
internal interface ITeamGame
{
    /// <summary>A team sets out. A refusal leaves it as it was.</summary>
    void Begin(TeamInfo team);

    /// <summary>Somebody comes into a team that is under way.</summary>
    void Join(TeamInfo team, Player player);

    /// <summary>Somebody has left a team that is under way. When it was the leader, the team is no more.</summary>
    void Exit(TeamInfo team, long accountId);
}
