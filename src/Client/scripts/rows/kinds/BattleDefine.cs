namespace FleetClient;

/// <summary>The numbers of battles.</summary>
public static partial class BattleDefine
{
    /// <summary>Turns distances of the tables into those of the scene.</summary>
    public static float BFSCParam { get; set; } = 1f;
}
