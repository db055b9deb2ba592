/*
 * Counts ships in the own and the rival camp separately and compares the sum with inclusive
 * limits. Enemy skips the own camp and Ally the rival one, while All and Player use both.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>
/// True if the number of nearby ships is within the limits. Other ships of the same player aren't counted.
/// </summary>
public sealed class AroundSPNumCond : ConditionalCus
{
    public float m_diameter { get; set; }

    public ASPNCCampEnum m_aspncCamp { get; set; } = ASPNCCampEnum.Ally;

    public int m_minNum { get; set; }

    public int m_maxNum { get; set; }

    protected override bool Execute(Spaceship ownerSP)
    {
        // This only logs. With limits such as 3 and 2, no count passes both comparisons, so the
        // condition is false.
        if (m_maxNum < m_minNum)
        {
            LogErrorOnce($"Around SP : m_minNum({m_minNum}) > m_maxNum({m_maxNum})");
        }

        var count = (m_aspncCamp == ASPNCCampEnum.Enemy ? 0 : Count(ownerSP, ownerSP.m_campId))
            + (m_aspncCamp == ASPNCCampEnum.Ally
                ? 0 : Count(ownerSP, SPManager.Instance.GetRivalryCampId(ownerSP.m_campId)));
        return count >= m_minNum && count <= m_maxNum;
    }

    private int Count(Spaceship ownerSP, int campId)
    {
        var count = 0;
        // A diameter of 10 gives a radius of 5; a ship exactly 5 away isn't counted, as 25 < 25 is
        // false.
        var radius = m_diameter / 2;
        foreach (var ship in SPManager.Instance.GetSPs(campId) ?? [])
        {
            // This also excludes the ship itself, which matches its own camp and role type.
            var isSamePlayer = ship.m_campId == ownerSP.m_campId && ship.m_roleType == ownerSP.m_roleType;
            var isExcluded = m_aspncCamp == ASPNCCampEnum.Player && ship.m_roleType == RoleTypeEnum.Cpu;
            if (!isSamePlayer && !isExcluded && ship.IsExist()
                && Vector3.DistanceSquared(ship.Position, ownerSP.Position) < radius * radius)
            {
                count++;
            }
        }

        return count;
    }
}
