namespace FleetClient;

/// <summary>Type of a legion war: against the game (GVE) or against other legions (GVG).</summary>
public enum EDungeonType
{
    None = 0,
    LegionGve = 1,
    LegionGvg = 2,
}
