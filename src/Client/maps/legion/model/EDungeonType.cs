namespace FleetClient;

/// <summary>Whom a legion fights on its big map: the game, or another legion.</summary>
public enum EDungeonType
{
    None = 0,
    LegionGve = 1,
    LegionGvg = 2,
}
