namespace FleetClient;

// Battle constant needed by lower folders, for the grid lines of scenes.
public static partial class BattleDefine
{
    /// <summary>Factor from table distances to scene distances.</summary>
    public static float BFSCParam { get; set; } = 1f;
}
