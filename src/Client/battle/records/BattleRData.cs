using System.Numerics;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// A battle as its row and the game server's message describe it. All parts of the battle read it; only what can be set
/// changes while it lasts.
/// </summary>
public sealed class BattleRData(BattleTData row, S2CFightEnter message)
{
    public readonly BattleTData m_battleTData = row;
    public readonly int m_battleId = row.m_battleId;
    public readonly string m_battleName = row.m_battleName ?? "";
    public readonly int[] m_battleMapRI = row.m_battleMapRI ?? [];

    /// <summary>The scenes that it can be fought in; one of them is drawn.</summary>
    public readonly string[] m_sceneRNs = row.m_sceneRNs ?? [];

    /// <summary>Along the x axis, in units of the scene.</summary>
    public readonly int m_length = (int)MathF.Ceiling(row.m_length * BattleDefine.BFSCParam);

    /// <summary>Along the z axis.</summary>
    public readonly int m_width = (int)MathF.Ceiling(row.m_width * BattleDefine.BFSCParam);

    /// <summary>Seconds until it ends undecided; without end below 1.</summary>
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

    /// <summary>Every ship of the message that has a record, by its entity id.</summary>
    public readonly Dictionary<int, SpaceshipRData> m_spRDataDic = [];

    /// <summary>Ships that an enemy plan brings in and that are there.</summary>
    public readonly List<SpaceshipRData> m_npcSPRDatas = [];

    /// <summary>Asteroids and the like; the next one to come is the first.</summary>
    public readonly List<ElementRData> m_elementRDatas = [];

    public readonly Dictionary<int, ElementRData> m_elementRDataDic = [];

    /// <summary>What the battle shows; only in those that present a device.</summary>
    public DeviceShow? m_deviceShow { get; internal set; }

    /// <summary>The player's ships.</summary>
    public List<SpaceshipRData> m_playerSPRDatas { get; internal set; } = [];

    /// <summary>Ships of players on the other side; none without any.</summary>
    public List<SpaceshipRData>? m_enemySPRDatas { get; internal set; }

    /// <summary>The enemy plan by its groups; none without one.</summary>
    public Dictionary<int, List<BattleEnemyRData>>? m_bERDataDicByGI { get; internal set; }

    public EmbattleData m_osEmbattleData { get; internal set; } = new(default, default);

    public EmbattleData m_enemyEmbattleData { get; internal set; } = new(default, default);

    public BattleResultTypeEnum m_battleResultType { get; set; } = BattleResultTypeEnum.None;

    /// <summary>The mission that decided the battle.</summary>
    public BMTypeEnum m_bmType { get; set; }

    public SPOperationTypeEnum m_spOperationType { get; set; }

    /// <summary>The player is moving or turning a ship before the battle.</summary>
    public bool m_isEmbattleOpering { get; set; }

    public bool m_isPlayBattleOverCamera { get; set; }

    /// <summary>The ship that the camera shows at the end, or -1.</summary>
    public int m_battleOverCameraTargetSPEI { get; set; } = -1;

    /// <summary>Whether ships follow a finger.</summary>
    public bool m_canDragSPMove { get; set; } = true;
}
