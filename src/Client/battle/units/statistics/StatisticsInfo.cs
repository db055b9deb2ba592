using PB;

namespace FleetClient.Fights;

/// <summary>Statistics of a ship in a battle. Times are in full seconds of fight time.</summary>
public sealed class StatisticsInfo(int entityId)
{
    private int? fightStartTime;
    private int? fightEndTime;

    public int m_entityId { get; private set; } = entityId;

    public int m_cumulativeDamage { get; private set; }

    /// <summary>Highest damage that the ship has done with a single hit.</summary>
    public int m_maxDamage { get; private set; }

    /// <summary>Damage of the last critical hit.</summary>
    public int m_curCriticalDamage { get; private set; }

    public int m_killNum { get; private set; }

    public int m_energyCost { get; private set; }

    /// <summary>
    /// Sets the start or end of the ship's fight. The start is set only once. An interrupted retreat clears the end.
    /// </summary>
    public void UpdateLifeTime(bool isBegin)
    {
        var now = BattleTimeManager.Instance.GetFightingCumulativeTimeInt();
        fightStartTime ??= isBegin ? now : null;
        fightEndTime = isBegin ? null : now;
    }

    /// <summary>Fight time of the ship, until now if it is still fighting.</summary>
    public int GetLifeTime() => fightStartTime is { } startTime
        ? Math.Max((fightEndTime ?? BattleTimeManager.Instance.GetFightingCumulativeTimeInt()) - startTime, 0) : 0;

    /// <summary>Adds the damage of a hit to a shield or hull.</summary>
    public void UpdateDamageStatistics(HitTargetResult hit)
    {
        var damage = hit.hitItem.Find(static item =>
            item.id is (int)AttributeTypeEnum.SP_ShieldHp or (int)AttributeTypeEnum.SP_StructureHp)?.damage ?? 0;
        m_cumulativeDamage += damage;
        m_maxDamage = Math.Max(m_maxDamage, damage);
        m_curCriticalDamage = hit.damageMsgType == DamageMsgType.DMT_Critical ? damage : m_curCriticalDamage;

        // Shields, projectiles and asteroids don't count as kills.
        var countsAsKill = hit.collisionType is not (
            CollisionType.CT_Shield or CollisionType.CT_Bullet or CollisionType.CT_Element);
        m_killNum += hit.isDead && countsAsKill ? 1 : 0;
    }

    public void AddKill() => m_killNum++;

    public void UpdateEnergyCost(int n) => m_energyCost += n;

    /// <summary>Damage per second; 0 before the fight.</summary>
    public float GetAverageDamage() => Average(m_cumulativeDamage);

    public float GetAverageEnergyCost() => Average(m_energyCost);

    public void Destroy()
    {
        (m_entityId, fightStartTime, fightEndTime, m_energyCost) = (0, null, null, 0);
        (m_cumulativeDamage, m_maxDamage, m_curCriticalDamage, m_killNum) = (0, 0, 0, 0);
    }

    private static float Average(int total) =>
        BattleTimeManager.Instance.GetFightingCumulativeTime() is > 0 and var seconds ? total / seconds : 0;
}
