namespace FleetClient;

/// <summary>Size and shape of the open map.</summary>
public sealed class DungeonTemplateRData(DungeonTemplateTData row)
{
    public readonly DungeonTemplateTData m_dungeonTemplateTData = row;
    public readonly int[] m_battleMapRIs = row.m_battleMapRI ?? [];

    /// <summary>Names of the possible scenes; one is chosen at random.</summary>
    public readonly string[] m_sceneRNs = row.m_sceneRNs ?? [];
    public readonly int m_length = row.m_length;
    public readonly int m_width = row.m_width;

    /// <summary>Diameter of the circle in which fleets can fly.</summary>
    public readonly int m_circleBorderLine = row.m_circleBorderLine;
    public readonly int[][] m_circleLine = row.m_circleLine ?? [];
    public readonly float m_maxRadius = row.m_circleBorderLine * 0.5f;
    public readonly float m_maxRadiusSqr = row.m_circleBorderLine * 0.5f * (row.m_circleBorderLine * 0.5f);
}
