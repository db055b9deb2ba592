namespace FleetClient;

// Battle constant for the grid lines of scenes. It is here because their code can't reference the battle code.
public static partial class BattleDefine
{
    /// <summary>Factor from table distances to scene distances.</summary>
    public static float BFSCParam { get; set; } = 1f;
}
