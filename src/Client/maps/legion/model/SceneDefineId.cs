namespace FleetClient;

/// <summary>The scripts' numbers for the scenes of a legion's maps.</summary>
public enum SceneDefineId
{
    LegionEntrance = 12,

    /// <summary>The inner map of a galaxy, in both kinds of war.</summary>
    LegionDungeon = 13,
    LegionEntranceGVG = 15,
}
