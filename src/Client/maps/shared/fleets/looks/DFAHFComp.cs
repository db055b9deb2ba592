using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Effects that follow a fleet but don't rotate or hide with it: rings on the ground, and the flash on arrival and
/// departure. Each is created on first use.
/// </summary>
public sealed class DFAHFComp
{
    private const float RingDiameter = 200f;

    private static readonly Color detectionColor = Color.Hex("#FF9900");
    private static readonly Color teleportColor = Color.Hex("#8DA1A8");

    private readonly DFleet owner;
    private SceneObject? m_rootGO;
    private GroundRing? m_dfSelectedHintComp;
    private GroundRing? m_dfShowEnemyTrackComp;
    private GroundRing? m_dfShowTeleprotComp;
    private ParticleEffectComp? m_dFEnterPerformComp;

    public DFAHFComp(DFleet owner)
    {
        this.owner = owner;
        SetIsSelected(false);
    }

    private Transform Root
    {
        get
        {
            m_rootGO ??= RootObject.Create($"DFAHFComp_{owner.m_entityId}", DFAHFManager.Instance.Root);
            m_rootGO.Transform.Position = owner.Position;
            return m_rootGO.Transform;
        }
    }

    /// <summary>
    /// Shows or hides the selection ring and, for guards, the detection range. The player's own selected fleet keeps its
    /// ring even when another fleet is selected.
    /// </summary>
    public void SetIsSelected(bool isSelected)
    {
        var isRingVisible = isSelected || CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == owner.m_entityId;
        if (isRingVisible)
        {
            m_dfSelectedHintComp ??= new GroundRing(Root, "AttackRange_Pre", RingDiameter);
            if (owner.m_dungeonFleet?.fleetType == FleetType.NPC)
            {
                m_dfShowEnemyTrackComp ??= new GroundRing(Root, "AttackPlace_Pre", GetDetectionDiameter(), detectionColor);
            }
        }

        m_dfSelectedHintComp?.ShowOrHide(isRingVisible);
        m_dfShowEnemyTrackComp?.ShowOrHide(isRingVisible);
    }

    public void ShowOrHideTeleportRange(bool isVisible)
    {
        if (isVisible)
        {
            m_dfShowTeleprotComp ??= new GroundRing(Root, "AttackPlace_Pre", 2f * owner.m_teleprotRadius, teleportColor);
        }

        m_dfShowTeleprotComp?.ShowOrHide(isVisible);
    }

    /// <summary>Plays the flash. If it is already playing, it restarts and only the new callback is called.</summary>
    public void PlayDFEnterPerform(Action onEnd)
    {
        m_dFEnterPerformComp ??= new ParticleEffectComp(
            DungeonResManager.Instance.GetResGOInstanceByRN("Halo_0003_Pre", ResPathTypeEnum.BattleSkill, isFoe: false),
            Root, usesBattleTime: false, hidesAtEnd: false, duration: 1f);
        m_dFEnterPerformComp.PlayWithCallback(onEnd);
    }

    public void Update() => m_rootGO?.Transform.Position = owner.Position;

    public void Destroy()
    {
        m_dFEnterPerformComp?.Destroy();
        EngineObject.Destroy(m_rootGO);
        m_rootGO = null;
    }

    private float GetDetectionDiameter()
    {
        if (owner.IsReprisalBoss && owner.NpcConfig is { } config)
        {
            return config.anchorDistance;
        }

        var reduction = CSharpCallLuaPort.Instance.GetDungeonBuffValue((int)FunctionBuffId.DETECT_DISTANCE) * 0.0001f;
        return 2f * MapSettings.ReadFloat(GameSettingDefine.DUNGEON_NPC_FLEET_DETECT_RADIUS_ID) * (1f - reduction);
    }
}
