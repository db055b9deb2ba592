/*
 * Copies selected values of a projectile's table row at construction and keeps the row itself for
 * the rest. The explosion size is the larger of the row's two ranges, so 300 and 500 give 500.
 */
namespace FleetClient;

/// <summary>Visuals and movement of a device's projectiles.</summary>
public sealed class DeviceSkillRenderRData(DeviceSkillRenderTData row)
{
    public readonly DeviceSkillRenderTData m_deviceSkillRenderTData = row;
    public readonly int m_id = row.m_id;
    public readonly int m_skillRenderId = row.m_skillRenderId;
    public readonly SkillTypeEnum m_skillType = row.m_skillType;
    public readonly float m_cycleGenerationTime = row.m_cycleGenerationTime;
    public readonly float m_lifeTDistance = row.m_lifeTDistance;
    public readonly int m_penetrationType = row.m_penetrationType;

    /// <summary>Diameter of the explosion or force field.</summary>
    public readonly int m_explodeImpactRadius = Math.Max(row.m_rangeOfAction, row.m_haloRange);
}
