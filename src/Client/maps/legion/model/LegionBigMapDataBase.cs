namespace FleetClient;

/// <summary>The legion's home and the player's last position on one of the two big maps.</summary>
public sealed class LegionBigMapDataBase(EDungeonType dungeonType, int bornGalaxyId)
{
    public EDungeonType DungeonType { get; } = dungeonType;

    /// <summary>Galaxy in which the legion's fleets start.</summary>
    public int BornGalaxyId { get; set; } = bornGalaxyId;

    /// <summary>Entity id of the gate on that galaxy's inner map at which the fleets start.</summary>
    public int BornGateEntityId { get; set; }

    /// <summary>Galaxy whose inner map was opened last.</summary>
    public int LastEnterGalaxyId { get; set; }
}
