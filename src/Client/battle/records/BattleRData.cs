using System.Numerics;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Data of a battle from its table row and the game server's message. Members without a setter never change during the
/// battle.
/// </summary>
public sealed class BattleRData(BattleTData row, S2CFightEnter message)
{
    public readonly BattleTData m_battleTData = row;
    public readonly int m_battleId = row.m_battleId;
    public readonly string m_battleName = row.m_battleName ?? "";
    public readonly int[] m_battleMapRI = row.m_battleMapRI ?? [];

    /// <summary>Possible scenes. One is chosen at random.</summary>
    public readonly string[] m_sceneRNs = row.m_sceneRNs ?? [];

    /// <summary>Size along the x axis, in scene units.</summary>
    public readonly int m_length = (int)MathF.Ceiling(row.m_length * BattleDefine.BFSCParam);

    /// <summary>Size along the z axis, in scene units.</summary>
    public readonly int m_width = (int)MathF.Ceiling(row.m_width * BattleDefine.BFSCParam);

    /// <summary>Time limit in seconds, after which the battle ends undecided. Below 1 for no limit.</summary>
    public readonly int m_battleTime = row.m_battleTime;

    public readonly Vector3 m_playerInitialDirection = row.m_playerInitialDirection;

    public readonly BMFinishTypeEnum m_missionFinishType = (BMFinishTypeEnum)row.m_missionFinishType;
    public readonly int[][] m_targetMissionParams = row.m_targetMissionParams ?? [];
    public readonly int[][] m_endMissionParams = row.m_endMissionParams ?? [];
    public readonly string[] m_missionDescription = row.m_missionDescription ?? [];
    public readonly int[][] m_eventCondition = row.m_eventCondition ?? [];
    public readonly int[] m_eventProbability = row.m_eventProbability ?? [];
    public readonly int[][] m_battleSpecialEvent = row.m_battleSpecialEvent ?? [];

    public readonly Vector3 m_opCameraTargetPoint = row.m_opCameraTargetPoint;
    public readonly int m_opCameraTargetDir = row.m_opCameraTargetDir;
    public readonly string m_opCameraPathRN = row.m_opCameraPathRN ?? "";
    public readonly Vector3 m_bcInitFocusPos = row.m_bcInitFocusPos;
    public readonly int m_bcInitZoom = row.m_bcInitZoom;
    public readonly int m_bcInitRotationY = row.m_bcInitRotationY;
    public readonly Vector3 m_battleCameraPoint = row.m_battleCameraPoint;
    public readonly Vector3 m_battleCameraAngle = row.m_battleCameraAngle;

    public readonly bool m_hideEscape = row.m_hideEscape;
    public readonly int m_taskTipshowtime = row.m_taskTipshowtime;
    public readonly string m_battleBgmRN = row.m_battleBgmRN ?? "";
    public readonly string[] m_beginLoadingRNs = row.m_beginLoadingRNs ?? [];
    public readonly string[] m_endingLoadingRNs = row.m_endingLoadingRNs ?? [];

    public readonly FightType m_battleType = message.fightType;
    public readonly BattleNetTypeEnum m_battleNetType = (BattleNetTypeEnum)message.nettingMode;
    public readonly long m_enterEventID = message.eventId;
    public readonly long m_leaderId = message.leaderId;
    public readonly List<Mission> m_mission = message.mission;
    public readonly bool m_hasPrepareStage = row.m_hasPrepareStage == 1;
    public readonly BFBorderData m_bfBorderData = new(
        MathF.Ceiling(row.m_length * BattleDefine.BFSCParam), MathF.Ceiling(row.m_width * BattleDefine.BFSCParam));

    /// <summary>All valid ships of the message by entity id.</summary>
    public readonly Dictionary<int, SpaceshipRData> m_spRDataDic = [];

    /// <summary>Ships of the enemy plan that are already in the message.</summary>
    public readonly List<SpaceshipRData> m_npcSPRDatas = [];

    /// <summary>Asteroids and similar objects, sorted by arrival time.</summary>
    public readonly List<ElementRData> m_elementRDatas = [];

    public readonly Dictionary<int, ElementRData> m_elementRDataDic = [];

    /// <summary>Settings of a device preview. Null in other battles.</summary>
    public DeviceShow? m_deviceShow { get; internal set; }

    public List<SpaceshipRData> m_playerSPRDatas { get; internal set; } = [];

    /// <summary>Ships of enemy players. Null if there are none.</summary>
    public List<SpaceshipRData>? m_enemySPRDatas { get; internal set; }

    /// <summary>Ships of the enemy plan by group id. Null if the battle has no plan.</summary>
    public Dictionary<int, List<BattleEnemyRData>>? m_bERDataDicByGI { get; internal set; }

    public EmbattleData m_osEmbattleData { get; internal set; } = new(default, default);

    public EmbattleData m_enemyEmbattleData { get; internal set; } = new(default, default);

    public BattleResultTypeEnum m_battleResultType { get; set; } = BattleResultTypeEnum.None;

    /// <summary>Mission that decided the battle.</summary>
    public BMTypeEnum m_bmType { get; set; }

    public SPOperationTypeEnum m_spOperationType { get; set; }

    /// <summary>True while the player moves or rotates a ship before the fight.</summary>
    public bool m_isEmbattleOpering { get; set; }

    public bool m_isPlayBattleOverCamera { get; set; }

    /// <summary>Entity id of the ship that the camera shows at the end, or -1.</summary>
    public int m_battleOverCameraTargetSPEI { get; set; } = -1;

    /// <summary>True if the player can move ships by dragging.</summary>
    public bool m_canDragSPMove { get; set; } = true;
}
