using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Shows the player's missions: text of the current one, target area and marked ships.</summary>
public sealed class BattleMissionManager : BaseManager<BattleMissionManager>
{
    /// <summary>Missions in display order.</summary>
    private readonly List<BattleMission> m_battleMissions = [];

    /// <summary>Missions whose progress the judge reports, by index.</summary>
    private readonly Dictionary<int, BattleMission> m_battleMissionDic = [];

    /// <summary>Classes of enemies to destroy before the missions' targets. Marked instead of them until none is left.</summary>
    private int[] firstTargets = [];

    private List<Spaceship> markedShips = [];

    private int m_curBattleId = -1;
    private BMFinishTypeEnum m_bmFinishType = BMFinishTypeEnum.All;
    private Transform? m_targetPosHintTran;

    public void Init(Transform? parentTran)
    {
        if (m_isInit || BattleRDataManager.Instance.m_battleRData is not { m_battleType: not FightType.DeviceShow } battle)
        {
            return;
        }

        CreateRootGO("BattleTaskManager", parentTran);
        (m_curBattleId, m_bmFinishType) = (battle.m_battleId, battle.m_missionFinishType);
        firstTargets = battle.m_battleTData.m_battleDisplay ?? [];
        var description = battle.m_missionDescription.ElementAtOrDefault(0) ?? "";
        for (var i = 0; i < battle.m_mission.Count; i++)
        {
            description = Describe(battle.m_missionDescription, i);
            Add(battle.m_mission[i], description, battle.m_targetMissionParams.ElementAtOrDefault(i) ?? []);
        }

        foreach (var parameters in battle.m_endMissionParams.Where(static parameters => parameters.Length > 0))
        {
            m_battleMissions.Add(new BattleMission(description, parameters));
        }

        m_targetPosHintTran = BattlefieldFactory.Create("TargetPlace_Pre", m_rootTran!);
        BattleEvents.ShipStateChanged.Listen(OnShipStateChanged);
        m_isInit = true;
        SetTargetPosHint();
    }

    /// <summary>Text of the first unfinished mission, or an empty string.</summary>
    public string GetBattleMissionDescription() => FindFirstOpen()?.m_missionDescription ?? "";

    /// <summary>Updates the progress of missions. A different battle id replaces all missions.</summary>
    public void OnFightUpdateMissions(S2CFightUpdateMissions message)
    {
        if (!m_isInit)
        {
            return;
        }

        var area = FindAreaMission();
        if (message.battleId == m_curBattleId)
        {
            foreach (var mission in message.mission)
            {
                m_battleMissionDic.GetValueOrDefault(mission.index)?.Refresh(mission);
            }

            if (area is { IsOpen: false })
            {
                LeaveGate();
            }
        }
        else
        {
            ReplaceMissions(message);
            BattleEvents.MissionsReplaced.Raise();
        }

        SetTargetPosHint();
        SetTargetHeadMsgHint();
        BattleEvents.MissionsChanged.Raise();
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        BattleEvents.ShipStateChanged.Listen(OnShipStateChanged, isAdd: false);
        (m_curBattleId, m_targetPosHintTran) = (-1, null);
        markedShips.Clear();
        Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    /// <summary>First unfinished mission that has a target area, or null.</summary>
    public BattleMission? FindAreaMission() =>
        m_battleMissions.Find(static mission => mission is { IsOpen: true, HasArea: true });

    /// <summary>
    /// Centre of the last area that a ship has reached. Replays don't update missions, so there it is the first area.
    /// </summary>
    public Vector3? ReachedArea => (m_battleMissions.FindLast(static mission => mission is { IsOpen: false, HasArea: true })
        ?? FindAreaMission())?.m_targetPos;

    /// <summary>
    /// Moves the area indicator to the area of the mission from <see cref="FindAreaMission"/>. Hides it if there is none.
    /// </summary>
    public void SetTargetPosHint()
    {
        var mission = FindAreaMission();
        if (EngineObject.Exists(m_targetPosHintTran))
        {
            m_targetPosHintTran.Position = mission?.m_targetPos ?? default;
            m_targetPosHintTran.LocalScale = new Vector3(mission?.m_targetRadius ?? 0);
        }
    }

    /// <summary>
    /// Marks the enemies to destroy first. If none is left, marks the ships that the missions refer to; if missions must be
    /// done in sequence, only those of the current one.
    /// </summary>
    public void SetTargetHeadMsgHint()
    {
        var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId, firstTargets)
            .FindAll(static ship => ship.IsExist());
        if (ships.Count == 0)
        {
            ships = FindMissionShips();
        }

        var unmarkedShips = markedShips.FindAll(ship => !ships.Contains(ship));
        markedShips = ships;
        unmarkedShips.ForEach(static ship => Mark(ship, false));
        ships.ForEach(static ship => Mark(ship, true));
    }

    private static void Mark(Spaceship ship, bool isMarked)
    {
        ship.IsMarked = isMarked;
        BattleEvents.ShipMarked.Raise(ship.EntityId, isMarked);
    }

    /// <summary>Moves the marks when the last of the first targets is destroyed.</summary>
    private void OnShipStateChanged(int entityId)
    {
        if (firstTargets.Length > 0)
        {
            SetTargetHeadMsgHint();
        }
    }

    private List<Spaceship> FindMissionShips() =>
    [
        .. m_battleMissions.Where(static mission => mission.IsOpen && IsAboutShips(mission))
            .Take(m_bmFinishType == BMFinishTypeEnum.Sequence ? 1 : int.MaxValue).SelectMany(FindShips),
    ];

    /// <summary>Leaves a copy of the area indicator, so that the gate stays visible at the end of the battle.</summary>
    private void LeaveGate()
    {
        if (EngineObject.Exists(m_targetPosHintTran) && BattlefieldFactory.Create("TargetPlace_Pre", m_rootTran!) is { } gate)
        {
            (gate.Position, gate.LocalScale) = (m_targetPosHintTran.Position, m_targetPosHintTran.LocalScale);
        }
    }

    private static bool IsAboutShips(BattleMission mission) => mission.m_bmType is BMTypeEnum.KillSpecificSP
        or BMTypeEnum.SaveSpecificSP or BMTypeEnum.SPArriveArea or BMTypeEnum.KillSpecificSPAndTimeEnd
        or BMTypeEnum.KillSpecificSPAll or BMTypeEnum.KillSpecificSPBeforeArriveArea;

    private static List<Spaceship> FindShips(BattleMission mission)
    {
        var (battleData, shipManager) = (BattleRDataManager.Instance, SPManager.Instance);
        return mission.m_bmType switch
        {
            BMTypeEnum.KillSpecificSP or BMTypeEnum.KillSpecificSPAndTimeEnd or BMTypeEnum.KillSpecificSPAll =>
                shipManager.GetSPs(battleData.m_enemyCampId, mission.m_targetSPIds),
            BMTypeEnum.SaveSpecificSP or BMTypeEnum.SPArriveArea =>
                shipManager.GetSPs(battleData.m_ownSideCampId, RoleTypeEnum.Cpu, mission.m_targetSPIds) ?? [],
            _ => [],
        };
    }

    private BattleMission? FindFirstOpen() => m_battleMissions.Find(static mission => mission.IsOpen);

    /// <summary>Text of a mission. Missions in sequence have a text each; others share the first text.</summary>
    private string Describe(string[] texts, int index) =>
        texts.ElementAtOrDefault(m_bmFinishType == BMFinishTypeEnum.Sequence ? index : 0) ?? "";

    private void Add(Mission missionData, string description, int[] parameters)
    {
        var mission = new BattleMission(missionData, description, parameters);
        m_battleMissions.Add(mission);
        m_battleMissionDic.TryAdd(mission.m_index, mission);
    }

    private void ReplaceMissions(S2CFightUpdateMissions message)
    {
        Clear();
        m_curBattleId = message.battleId;
        var battleRow = BattleStorage.Instance.GetDataByBattleId(m_curBattleId);
        if (battleRow is null)
        {
            Logger.LogErrorUnlimited($"Battle Mission : can not find data : battleId({m_curBattleId})");
        }

        firstTargets = battleRow?.m_battleDisplay ?? [];
        foreach (var mission in message.mission.Where(static mission => mission.state != MissionState.MS_Removed))
        {
            Add(mission, Describe(battleRow?.m_missionDescription ?? [], mission.index),
                battleRow?.m_targetMissionParams?.ElementAtOrDefault(mission.index) ?? []);
        }
    }

    private void Clear()
    {
        m_battleMissions.Clear();
        m_battleMissionDic.Clear();
    }
}
