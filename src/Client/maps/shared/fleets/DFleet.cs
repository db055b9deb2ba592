using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// A fleet on an inner map, as last described by the server. Contains no game logic: it flies where the server sends it, and
/// shows fights that the server has already decided. Visible as a single ship.
/// </summary>
public sealed partial class DFleet : BaseDEntity
{
    /// <summary>Radius in which the fleet can be tapped, in world units.</summary>
    private const float TapRadius = 100f;

    /// <summary>Value of <see cref="DungeonElement.tab"/> for bosses.</summary>
    private const int BossTab = 2;

    private readonly DCollisionComp collision;

    public DFleet(DungeonFleet fleetData) : base(fleetData.entityId, MapEntityType.FLEET)
    {
        m_dungeonFleet = fleetData;
        m_teleprotRadius = CSharpCallLuaPort.Instance.GetTeleportRadius(m_entityId);
        IsReprisalBoss = DungeonRDataManager.Instance.IsReprisalBossFleet(m_entityId);
        IsNoRenderFleet = !IsReprisalBoss && DungeonRDataManager.Instance.IsFortressFleet(m_entityId);
        if (IsBoss && NpcConfig is { anchorDistance: > 0, innerDistance: > 0 } config)
        {
            Scale = ElementAppearance.GetScale(config.anchorDistance, config.innerDistance).X;
        }

        RootGO = new SceneObject($"Fleet_EI({m_entityId})");
        RootTran = RootGO.Transform;
        fleetData.moveTask ??= fleetData.bigMapMoveTask?.moveTask;
        RefreshFleetStatus(fleetData.status);
        m_dungeonMoveTask = fleetData.moveTask;
        collision = AddTapCollider(RootGO);
        m_dfFormationComp = new DFFormationComp(this);
        m_dfMoveComp = new DFMoveComp(this);
        m_dfAHFComp = new DFAHFComp(this);
        m_dfHPComp = new DFHPComp(this);
        m_dfBuffComp = new DSPBuffComp(this);
    }

    /// <summary>The server's data of the fleet. Null after <see cref="Destroy"/>.</summary>
    public DungeonFleet? m_dungeonFleet { get; private set; }

    /// <summary>Jump range in world units.</summary>
    public float m_teleprotRadius { get; }

    /// <summary>True if the fleet is the boss of a map element.</summary>
    public bool IsReprisalBoss { get; }

    /// <summary>True for all bosses, which are displayed larger than other fleets.</summary>
    public bool IsBoss => IsReprisalBoss || NpcConfig is { tab: BossTab };

    /// <summary>True if the fleet is the garrison of a fortress: it can't be seen or tapped.</summary>
    public bool IsNoRenderFleet { get; }

    /// <summary>Size relative to other fleets.</summary>
    public float Scale { get; } = 1f;

    public DFFormationComp m_dfFormationComp { get; }

    public DFMoveComp m_dfMoveComp { get; }

    public DFAHFComp m_dfAHFComp { get; }

    public DFHPComp m_dfHPComp { get; }

    public DSPBuffComp m_dfBuffComp { get; }

    /// <summary>Table row of a boss or guard; null for other fleets.</summary>
    internal DungeonElement? NpcConfig => DungeonElementCategory.Instance?.Get(m_dungeonFleet?.npcDefineId ?? 0);

    /// <summary>Places the fleet on the map. Call after it was added to <see cref="DFleetManager"/>.</summary>
    public void Init()
    {
        SetPos(m_dungeonFleet?.pos);
        UpdateFleetMove(m_dungeonFleet, isRefreshMoveTask: true);
        Buff();
    }

    public override void Update()
    {
        m_dfMoveComp.Update();
        m_dfAHFComp.Update();
        m_dfHPComp.Update();
        m_dfBuffComp.Update();
        FollowWithCamera();
        CheckStartWeapon();
    }

    public bool IsMainViewRole() => m_dungeonFleet?.roleId == DungeonRDataManager.Instance.m_mainViewRoleId;

    /// <inheritdoc cref="DFHPComp.HpFraction"/>
    public float GetHpPercent() => m_dfHPComp.HpFraction;

    public int GetCurHp() => m_dfHPComp.m_curHP;

    /// <inheritdoc cref="DFMoveComp.GetRestTimeL"/>
    public long GetRestTimeL() => m_dfMoveComp.GetRestTimeL();

    /// <summary>Transform for panels to the right of the ship. Null while the ship isn't shown.</summary>
    public Transform? GetRightModelTransform() => m_dfFormationComp.GetDSPByRandom()?.m_modelRightTran;

    /// <summary>
    /// Removes the fleet from the map. May be called from a callback of its own components, such as the end of the explosion.
    /// </summary>
    public override void Destroy()
    {
        if (m_dungeonFleet is null)
        {
            return;
        }

        DMovePathManager.Instance.Remove(m_entityId);
        (m_dungeonFleet, m_dungeonMoveTask) = (null, null);
        collision.Destroy();
        m_dfFormationComp.Destroy();
        m_dfAHFComp.Destroy();
        m_dfBuffComp.Destroy();
        EngineObject.Destroy(RootGO);
        (RootGO, RootTran) = (null, null);
        base.Destroy();
    }

    private DCollisionComp AddTapCollider(SceneObject root)
    {
        var sphere = root.AddComponent<SphereCollider>();
        sphere.Radius = TapRadius / MathF.Min(Scale, 1f); // the radius is multiplied by the object's scale
        sphere.Enabled = !IsNoRenderFleet;
        return new DCollisionComp(m_entityId, root.AddComponent<DCollisionMC>());
    }
}
