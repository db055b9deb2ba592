using PB;

namespace FleetClient.LocalServer;

/// <summary>A team in a dungeon run. Players who leave the team stay listed until they are paid.</summary>
internal sealed class DungeonTeam
{
    public TeamInfo Info = new();
    public int GateId;
    public List<DungeonPlayer> Players = [];

    public int Goods => Players.Sum(static player => player.Goods.Count);
}
