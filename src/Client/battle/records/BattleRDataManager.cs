using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Stores the game server's message that starts a battle, and the data created from it. The data is created before
/// everything else in the battle and deleted after it.
/// </summary>
public sealed partial class BattleRDataManager : BaseManager<BattleRDataManager>
{
    private const int FirstReplayType = 900;
    private const int LastReplayType = 999;

    /// <summary>Width and height of the device preview's texture in pixels.</summary>
    private const float DeviceShowSize = 1024f;

    /// <summary>Orders up to this distance from the goal, in radii of its area, lead to its centre.</summary>
    private const float GoalSnapFactor = 1.5f;

    private readonly Dictionary<int, BuffTData?> buffs = [];
    private bool? hasPrepareStage;

    public S2CFightEnter? m_s2cFightEnter { get; private set; }

    /// <summary>The replay being played. Null in other battles.</summary>
    public LogData? m_replayData { get; set; }

    /// <summary>Result of the battle. Null until the server has sent it.</summary>
    public S2CFightOver? m_s2cFightOver { get; set; }

    public BattleRData? m_battleRData { get; private set; }

    /// <summary>True if the battle is a replay.</summary>
    public bool IsLOGMode => m_s2cFightEnter is { fightType: >= (FightType)FirstReplayType and <= (FightType)LastReplayType };

    public BattleResultTypeEnum BattleResultType
    {
        get => m_battleRData?.m_battleResultType ?? BattleResultTypeEnum.None;
        set => m_battleRData?.m_battleResultType = value;
    }

    /// <summary>Mission that decided the battle.</summary>
    public BMTypeEnum BMType
    {
        get => m_battleRData?.m_bmType ?? BMTypeEnum.None;
        set => m_battleRData?.m_bmType = value;
    }

    public bool IsPlayBattleOverCamera
    {
        get => m_battleRData?.m_isPlayBattleOverCamera ?? false;
        set => m_battleRData?.m_isPlayBattleOverCamera = value;
    }

    public int BattleOverCameraTargetSPEI
    {
        get => m_battleRData?.m_battleOverCameraTargetSPEI ?? -1;
        set => m_battleRData?.m_battleOverCameraTargetSPEI = value;
    }

    public bool CanDragSPMove
    {
        get => m_battleRData?.m_canDragSPMove ?? false;
        set => m_battleRData?.m_canDragSPMove = value;
    }

    public void SetS2CFightEnter(S2CFightEnter? message) => m_s2cFightEnter = message;

    public S2CFightEnter? GetS2CFightEnter() => m_s2cFightEnter;

    /// <summary>True if the stored message is for this room.</summary>
    public bool CheckS2CFightEnter(long roomId) => m_s2cFightEnter?.roomId == roomId;

    public FightType GetFightType() => m_battleRData?.m_battleType ?? m_s2cFightEnter?.fightType ?? FightType.PVE;

    public bool IsInBattleType(FightType fightType) => m_battleRData?.m_battleType == fightType;

    /// <summary>True if the battle is shown from this player's point of view.</summary>
    public bool IsMainViwe(long roleId) => roleId == m_mainViewRoleId;

    public bool IsLeader() => IsLeader(m_mainViewRoleId);

    public bool IsLeader(long roleId) => m_s2cFightEnter?.leaderId == roleId;

    public SpaceshipRData? GetSPRData(int entityId) => m_battleRData?.m_spRDataDic.GetValueOrDefault(entityId);

    /// <summary>Table row of a buff, or null if the id is unknown. Cached, as reading it from scripts is slow.</summary>
    public BuffTData? GetBuff(int buffId) => buffs.TryGetValue(buffId, out var row)
        ? row : buffs[buffId] = BuffStorage.Instance.GetDataByBuffId(buffId);

    /// <summary>
    /// True if players place their ships before the fight. Cached, as ships check it often and it is read from scripts.
    /// </summary>
    public bool HasPrepareStage() => m_battleRData is { } battle
        && (hasPrepareStage ??= battle.m_hasPrepareStage && CSharpCallLuaPort.Instance.IsOpenEmbattle());

    public bool IsOverBFBorder(Vector3 pos) => m_battleRData?.m_bfBorderData.IsOver(pos) ?? false;

    /// <summary>True if a position is outside the battlefield's border.</summary>
    /// <param name="correctionPos">Nearest position inside the border, or zero if the position is inside.</param>
    public bool IsOverBFBorder(Vector3 pos, out Vector3 correctionPos)
    {
        correctionPos = default;
        return m_battleRData?.m_bfBorderData.IsOver(pos, out correctionPos) ?? false;
    }

    /// <summary>Area that the player's ships must reach. Null if the battle has other aims.</summary>
    public (Vector3 Position, float Radius)? FindGoal()
    {
        foreach (var mission in m_battleRData?.m_targetMissionParams ?? [])
        {
            if (mission is [(int)BMTypeEnum.PlayerSPArriveArea, var x, var y, var z, var radius, ..])
            {
                return (new Vector3(x, y, z), radius);
            }
        }

        return null;
    }

    /// <summary>
    /// Returns the centre of the goal for positions in or beside it, and other positions unchanged. Ships stop a little before
    /// their destination, so an order to the edge of the goal would not be enough.
    /// </summary>
    public Vector3 SnapToGoal(Vector3 pos) =>
        FindGoal() is var (goal, radius) && Vector3.Distance(pos, goal) < radius * GoalSnapFactor ? goal : pos;

    /// <summary>
    /// Scale factor from screen positions to positions on the device preview's texture; 1 in other battles.
    /// </summary>
    public Vector2 GetFitToResolution()
    {
        var screenSize = new Vector2(SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight);
        return IsInBattleType(FightType.DeviceShow) && screenSize is { X: > 0, Y: > 0 }
            ? new Vector2(DeviceShowSize) / screenSize : Vector2.One;
    }

    public override void Destroy()
    {
        buffs.Clear();
        hasPrepareStage = null;
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;
        (m_mainViewRoleId, m_ownSideCampIdS) = (0, 0);
        ClearPlayers();
        m_battleRData?.m_bfBorderData.Destroy();
        (m_s2cFightEnter, m_battleRData, m_s2cFightOver, m_replayData) = (null, null, null, null);
    }
}
