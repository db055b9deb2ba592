using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Keeps the game server's message that a battle begins with, and makes the records from it that all parts of the
/// battle read. They are made once, before anything else of the battle is there, and go with it.
/// </summary>
public sealed partial class BattleRDataManager : BaseManager<BattleRDataManager>
{
    private const int FirstLog = 900;
    private const int LastLog = 999;

    /// <summary>The side in pixels of the picture that a device is shown on.</summary>
    private const float DeviceShowSize = 1024f;

    private readonly Dictionary<int, BuffTData?> buffs = [];
    private bool? hasPrepareStage;

    public S2CFightEnter? m_s2cFightEnter { get; private set; }

    /// <summary>The recorded battle that is played; none otherwise.</summary>
    public LogData? m_replayData { get; set; }

    /// <summary>How the battle ended, once the server has said so.</summary>
    public S2CFightOver? m_s2cFightOver { get; set; }

    public BattleRData? m_battleRData { get; private set; }

    /// <summary>The battle is a recorded one.</summary>
    public bool IsLOGMode => m_s2cFightEnter is { fightType: >= (FightType)FirstLog and <= (FightType)LastLog };

    public BattleResultTypeEnum BattleResultType
    {
        get => m_battleRData?.m_battleResultType ?? BattleResultTypeEnum.None;
        set => m_battleRData?.m_battleResultType = value;
    }

    /// <summary>The mission that decided the battle.</summary>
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

    /// <summary>Whether the message at hand is the one for this room.</summary>
    public bool CheckS2CFightEnter(long roomId) => m_s2cFightEnter?.roomId == roomId;

    public FightType GetFightType() => m_battleRData?.m_battleType ?? m_s2cFightEnter?.fightType ?? FightType.PVE;

    public bool IsInBattleType(FightType fightType) => m_battleRData?.m_battleType == fightType;

    /// <summary>Whether the battle is seen through this player's eyes.</summary>
    public bool IsMainViwe(long roleId) => roleId == m_mainViewRoleId;

    public bool IsLeader() => IsLeader(m_mainViewRoleId);

    public bool IsLeader(long roleId) => m_s2cFightEnter?.leaderId == roleId;

    public SpaceshipRData? GetSPRData(int entityId) => m_battleRData?.m_spRDataDic.GetValueOrDefault(entityId);

    /// <summary>A buff's row, for which scripts are asked once a battle; none for one that they don't know.</summary>
    public BuffTData? GetBuff(int buffId) => buffs.TryGetValue(buffId, out var row)
        ? row : buffs[buffId] = BuffStorage.Instance.GetDataByBuffId(buffId);

    /// <summary>Whether the players draw up their ships first. Ships ask all the time, and scripts are asked once.</summary>
    public bool HasPrepareStage() => m_battleRData is { } battle
        && (hasPrepareStage ??= battle.m_hasPrepareStage && CSharpCallLuaPort.Instance.IsOpenEmbattle());

    public bool IsOverBFBorder(Vector3 pos) => m_battleRData?.m_bfBorderData.IsOver(pos) ?? false;

    /// <param name="correctionPos">The nearest point inside; zero for one that is inside already.</param>
    public bool IsOverBFBorder(Vector3 pos, out Vector3 correctionPos)
    {
        correctionPos = default;
        return m_battleRData?.m_bfBorderData.IsOver(pos, out correctionPos) ?? false;
    }

    /// <summary>From places on the screen to those of the picture that a device is shown on; 1 in other battles.</summary>
    public Vector2 GetFitToResolution()
    {
        var screen = new Vector2(SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight);
        return IsInBattleType(FightType.DeviceShow) && screen is { X: > 0, Y: > 0 }
            ? new Vector2(DeviceShowSize) / screen : Vector2.One;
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
        ForgetPlayers();
        m_battleRData?.m_bfBorderData.Destroy();
        (m_s2cFightEnter, m_battleRData, m_s2cFightOver, m_replayData) = (null, null, null, null);
    }
}
