namespace FleetClient;

/// <summary>Measures of the Reprisal's big map, in world units and cells.</summary>
public static class ReprisalDefine
{
    public const int ReprisalMapCellX = 70;
    public const int ReprisalMapCellZ = 70;
    public const int ReprisalMapMaxRows = 100;
    public const int ReprisalMapMaxCols = 120;
    public const int ReprisalMapWidth = ReprisalMapMaxCols * ReprisalMapCellX;
    public const int ReprisalMapHeight = ReprisalMapMaxRows * ReprisalMapCellZ;
    public const float ReprisalMapHalfWidth = ReprisalMapWidth / 2f;
    public const float ReprisalMapHalfHeight = ReprisalMapHeight / 2f;

    /// <summary>World height of galaxies.</summary>
    public const float ReprisalMapCellYOffset = -100f;
}
