namespace FleetClient.LocalServer;

/// <summary>Saved state of a dungeon run.</summary>
internal sealed class DungeonRecord
{
    /// <summary>Id of the run. Increases with each run; 0 in the store means that the run is finished.</summary>
    public long Id;
    public int DungeonId;

    /// <summary>Galaxy of the campaign that the run belongs to; 0 for none.</summary>
    public int GalaxyId;

    /// <summary>Number in the run's store key, which is reused after the run.</summary>
    public int Place;

    /// <summary>Start and end of the run, in seconds of server time.</summary>
    public int BeginTime;
    public int EndTime;

    /// <summary>Whether the boss is destroyed, or all guards if there is no boss.</summary>
    public bool IsWon;

    /// <summary>Id of the team that destroyed the boss, even if its own fleet fell as well. Enemy teams have lost.</summary>
    public long WinnerId;
    public MapState Map = new();
    public List<DungeonTeam> Teams = [];

    public IEnumerable<DungeonPlayer> Players => Teams.SelectMany(static team => team.Players);
}
