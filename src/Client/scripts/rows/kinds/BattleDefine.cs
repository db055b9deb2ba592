namespace FleetClient;

// The one number of battles that is needed below them as well: by the grid of lines that scenes lay out.
public static partial class BattleDefine
{
    /// <summary>Turns distances of the tables into those of the scene.</summary>
    public static float BFSCParam { get; set; } = 1f;
}
