namespace FleetClient;

/// <summary>Scene ids of the legion maps, as used by the scripts.</summary>
public enum SceneDefineId
{
    LegionEntrance = 12,

    /// <summary>Inner map of a galaxy, for both war types.</summary>
    LegionDungeon = 13,
    LegionEntranceGVG = 15,
}
