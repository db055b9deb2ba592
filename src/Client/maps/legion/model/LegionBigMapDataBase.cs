namespace FleetClient;

/// <summary>What the player's legion calls its own on one kind of big map.</summary>
public sealed class LegionBigMapDataBase(EDungeonType dungeonType, int bornGalaxyId)
{
    public EDungeonType DungeonType { get; } = dungeonType;

    /// <summary>Where the legion's fleets come out.</summary>
    public int BornGalaxyId { get; set; } = bornGalaxyId;

    /// <summary>The gate that they come out of, on the inner map of that galaxy.</summary>
    public int BornGateEntityId { get; set; }

    /// <summary>The galaxy whose inner map was opened last.</summary>
    public int LastEnterGalaxyId { get; set; }
}
