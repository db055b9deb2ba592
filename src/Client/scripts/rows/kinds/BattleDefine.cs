namespace FleetClient;

// Battle constant for the grid lines of scenes. It is here because their code can't reference the battle code.
public static partial class BattleDefine
{
    /// <summary>Factor that converts distances from tables to distances in scenes.</summary>
    public static float BFSCParam { get; set; } = 1f;
}
