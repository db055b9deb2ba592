using PB;

namespace FleetClient.LocalServer;

/// <summary>A team in a run. Whoever leaves the team stays among the players until he is paid.</summary>
internal sealed class DungeonTeam
{
    public TeamInfo Info = new();
    public int GateId;
    public List<DungeonPlayer> Players = [];

    public int Goods => Players.Sum(static player => player.Goods.Count);
}
