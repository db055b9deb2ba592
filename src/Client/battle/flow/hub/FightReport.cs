/*
 * Gathers the outcome of a finished battle from the managers that still hold it. Write fills the
 * general part from the battle data and the battle clock, then walks both camps and lets Describe
 * turn each ship and its statistics into one entry. It only reads, so call it before these
 * managers drop the data of the battle.
 */
using PB;

namespace FleetClient;

/// <summary>Creates the report for the game server at the end of a battle that was calculated locally.</summary>
public static class FightReport
{
    public static C2SFightOver Write()
    {
        var records = BattleRDataManager.Instance;
        var report = new C2SFightOver
        {
            winner = (int)records.BattleResultType,
            useTime = BattleTimeManager.Instance.GetFightingCumulativeTimeInt(),
            lastMissionType = (int)records.BMType,
        };
        foreach (var campId in (ReadOnlySpan<int>)[records.m_ownSideCampId, records.m_enemyCampId])
        {
            foreach (var ship in SPManager.Instance.GetSPs(campId) ?? [])
            {
                // A ship without statistics gets no entry, so the list can be shorter than the
                // fleets.
                if (Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(ship.EntityId) is { } deeds)
                {
                    report.shipEndData.Add(Describe(ship, deeds));
                }
            }
        }

        return report;
    }

    private static ShipEndData Describe(Spaceship ship, Fights.StatisticsInfo deeds)
    {
        var record = ship.SpaceshipRData;
        var end = new ShipEndData
        {
            name = record.m_shipName,
            entityId = ship.EntityId,
            defineId = record.m_spaceShipId,
            level = record.m_spLevel,
            campId = record.m_campIdS,
            curHp = ship.GetCurHp(SPHpTypeEnum.StructureHp),
            maxHp = ship.GetMaxHp(SPHpTypeEnum.StructureHp),
            totalDamage = deeds.m_cumulativeDamage,
            maxDamage = deeds.m_maxDamage,
            battleTime = deeds.GetLifeTime(),
            killNum = deeds.m_killNum,
        };
        // Needs consecutive enum values between both ends, which are included. Structure hit
        // points therefore appear here and in curHp.
        for (var type = SPHpTypeEnum.StructureHp; type <= SPHpTypeEnum.ArmorHpRight; type++)
        {
            end.attrs.Add(new PB.Attribute { id = (int)type, value = ship.GetCurHp(type) });
        }

        return end;
    }
}
