/*
 * Builds the final message from data that other managers collected during the fight. Create reads
 * result, duration and mission type, then adds the ships of the own side followed by those of the
 * enemy, each through CreateShipData. Nothing is stored or sent here; the caller gets a new object
 * on each call.
 */
using PB;

namespace FleetClient;

/// <summary>Creates the report for the game server at the end of a battle that was calculated locally.</summary>
public static class FightReportFactory
{
    public static C2SFightOver Create()
    {
        var battleData = BattleRDataManager.Instance;
        var report = new C2SFightOver
        {
            winner = (int)battleData.BattleResultType,
            useTime = BattleTimeManager.Instance.GetFightingCumulativeTimeInt(),
            lastMissionType = (int)battleData.BMType,
        };
        foreach (var campId in (ReadOnlySpan<int>)[battleData.m_ownSideCampId, battleData.m_enemyCampId])
        {
            foreach (var ship in SPManager.Instance.GetSPs(campId) ?? [])
            {
                // Statistics are looked up by entity id, not by class, so two ships of one class
                // get separate entries. Ships without statistics are left out.
                if (Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(ship.EntityId) is { } statistics)
                {
                    report.shipEndData.Add(CreateShipData(ship, statistics));
                }
            }
        }

        return report;
    }

    private static ShipEndData CreateShipData(Spaceship ship, Fights.StatisticsInfo statistics)
    {
        var shipData = ship.SpaceshipRData;
        var endData = new ShipEndData
        {
            name = shipData.m_shipName,
            entityId = ship.EntityId,
            defineId = shipData.m_spaceShipId,
            level = shipData.m_spLevel,
            campId = shipData.m_campIdS,
            curHp = ship.GetCurHp(SPHpTypeEnum.StructureHp),
            maxHp = ship.GetMaxHp(SPHpTypeEnum.StructureHp),
            totalDamage = statistics.m_cumulativeDamage,
            maxDamage = statistics.m_maxDamage,
            battleTime = statistics.GetLifeTime(),
            killNum = statistics.m_killNum,
        };
        // Sends the current value of each hit point type in enum order. A type inserted between
        // these two ends would be sent as well.
        for (var type = SPHpTypeEnum.StructureHp; type <= SPHpTypeEnum.ArmorHpRight; type++)
        {
            endData.attrs.Add(new PB.Attribute { id = (int)type, value = ship.GetCurHp(type) });
        }

        return endData;
    }
}
