using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Indicators for the target area and ships of missions.
public sealed partial class BattleMissionManager
{
    private Transform? m_targetPosHintTran;

    /// <summary>First unfinished mission that has a target area, or null.</summary>
    public BattleMission? FindArea() =>
        m_battleMissions.Find(static mission => mission is { IsOpen: true, HasArea: true });

    /// <summary>
    /// Moves the area indicator to the area of the mission from <see cref="FindArea"/>. Hides it if there is none.
    /// </summary>
    public void SetTargetPosHint()
    {
        var mission = FindArea();
        if (EngineObject.Exists(m_targetPosHintTran))
        {
            m_targetPosHintTran.Position = mission?.m_targetPos ?? default;
            m_targetPosHintTran.LocalScale = new Vector3(mission?.m_targetRadius ?? 0);
        }
    }

    /// <summary>
    /// Marks the ships that the missions refer to. If missions must be done in sequence, only those of the current one.
    /// </summary>
    public void SetTargetHeadMsgHint()
    {
        foreach (var mission in m_battleMissions.Where(static mission => mission.IsOpen && IsAboutShips(mission)))
        {
            foreach (var ship in FindShips(mission))
            {
                BattleEvents.ShipMarked.Raise(ship.EntityId, true);
            }

            if (m_bmFinishType == BMFinishTypeEnum.Sequence)
            {
                return;
            }
        }
    }

    private static bool IsAboutShips(BattleMission mission) => mission.m_bmType is BMTypeEnum.KillSpecificSP
        or BMTypeEnum.SaveSpecificSP or BMTypeEnum.SPArriveArea or BMTypeEnum.KillSpecificSPAndTimeEnd
        or BMTypeEnum.KillSpecificSPAll or BMTypeEnum.KillSpecificSPBeforeArriveArea;

    private static List<Spaceship> FindShips(BattleMission mission)
    {
        var (records, ships) = (BattleRDataManager.Instance, SPManager.Instance);
        return mission.m_bmType switch
        {
            BMTypeEnum.KillSpecificSP or BMTypeEnum.KillSpecificSPAndTimeEnd or BMTypeEnum.KillSpecificSPAll =>
                ships.GetSPs(records.m_enemyCampId, mission.m_targetSPIds),
            BMTypeEnum.SaveSpecificSP or BMTypeEnum.SPArriveArea =>
                ships.GetSPs(records.m_ownSideCampId, RoleTypeEnum.Cpu, mission.m_targetSPIds) ?? [],
            _ => [],
        };
    }
}
