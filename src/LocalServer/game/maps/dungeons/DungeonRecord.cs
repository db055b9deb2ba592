namespace FleetClient.LocalServer;

/// <summary>A run through a dungeon, as it is kept.</summary>
internal sealed class DungeonRecord
{
    /// <summary>Later runs have higher numbers. 0 once there is nothing left to do for it.</summary>
    public long Id;
    public int DungeonId;

    /// <summary>The place of a campaign that it belongs to, or 0.</summary>
    public int GalaxyId;

    /// <summary>Where it is kept.</summary>
    public int Place;

    /// <summary>Seconds of the server's clock.</summary>
    public int BeginTime;
    public int EndTime;

    /// <summary>Whether the last enemy has fallen.</summary>
    public bool IsWon;
    public MapState Map = new();
    public List<DungeonTeam> Teams = [];

    public IEnumerable<DungeonPlayer> Players => Teams.SelectMany(static team => team.Players);
}
