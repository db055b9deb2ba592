using PB;

namespace FleetClient.LocalServer;

/// <summary>Game mode that teams can play. Registered with <see cref="Teams.Register"/>.</summary>
internal interface ITeamGame
{
    /// <summary>
    /// Starts the game for a team. If this throws a <see cref="RequestRejectedException"/>, the team stays as it was.
    /// </summary>
    void StartGame(TeamInfo team);

    /// <summary>Adds a player to a team that is already playing.</summary>
    void Join(TeamInfo team, Player player);

    /// <summary>
    /// Called when a player has left a team that is playing. If that was the leader, the team is already disbanded.
    /// </summary>
    void OnPlayerLeft(TeamInfo team, long accountId);
}
