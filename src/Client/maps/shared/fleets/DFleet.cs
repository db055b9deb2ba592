using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// One fleet of an inner map, as the server last told of it. It decides nothing: it flies where it is sent, shows a fight
/// that has long been fought, and is seen as one ship.
/// </summary>
public sealed partial class DFleet : BaseDEntity
{
    /// <summary>How far from its middle a fleet can be tapped, in world units.</summary>
    private const float TapRadius = 100f;

    /// <summary>Marks the rows of bosses.</summary>
    private const int BossTab = 2;

    private readonly DCollisionComp collision;

    public DFleet(DungeonFleet fleetData) : base(fleetData.entityId, MapEntityType.FLEET)
    {
        m_dungeonFleet = fleetData;
        m_teleprotRadius = CSharpCallLuaPort.Instance.GetTeleportRadius(m_entityId);
        IsReprisalBoss = DungeonRDataManager.Instance.IsReprisalBossFleet(m_entityId);
        IsNoRenderFleet = !IsReprisalBoss && DungeonRDataManager.Instance.IsFortressFleet(m_entityId);
        if (IsBoss && BossRow is { anchorDistance: > 0, innerDistance: > 0 } row)
        {
            Scale = ElementLooks.ScaleOf(row.anchorDistance, row.innerDistance).X;
        }

        RootGO = new SceneObject($"Fleet_EI({m_entityId})");
        RootTran = RootGO.Transform;
        fleetData.moveTask ??= fleetData.bigMapMoveTask?.moveTask;
        RefreshFleetStatus(fleetData.status);
        m_dungeonMoveTask = fleetData.moveTask;
        collision = MakeTappable(RootGO);
        m_dfFormationComp = new DFFormationComp(this);
        m_dfMoveComp = new DFMoveComp(this);
        m_dfAHFComp = new DFAHFComp(this);
        m_dfHPComp = new DFHPComp(this);
        m_dfBuffComp = new DSPBuffComp(this);
    }

    /// <summary>None once the fleet has ended.</summary>
    public DungeonFleet? m_dungeonFleet { get; private set; }

    /// <summary>How far it can jump.</summary>
    public float m_teleprotRadius { get; }

    /// <summary>Whether it belongs to an element of the map, which is a boss.</summary>
    public bool IsReprisalBoss { get; }

    /// <summary>Whether it is one of the great enemies, which are larger than others.</summary>
    public bool IsBoss => IsReprisalBoss || BossRow is { tab: BossTab };

    /// <summary>Whether it hides in a fortress: nothing is seen of it, and no tap meets it.</summary>
    public bool IsNoRenderFleet { get; }

    /// <summary>How much larger than others it is.</summary>
    public float Scale { get; } = 1f;

    public DFFormationComp m_dfFormationComp { get; }

    public DFMoveComp m_dfMoveComp { get; }

    public DFAHFComp m_dfAHFComp { get; }

    public DFHPComp m_dfHPComp { get; }

    public DSPBuffComp m_dfBuffComp { get; }

    /// <summary>The row of a boss or guard, if it has one.</summary>
    internal DungeonElement? BossRow => DungeonElementCategory.Instance?.Get(m_dungeonFleet?.npcDefineId ?? 0);

    /// <summary>Takes its place on the map. To be called once the fleet can be found there.</summary>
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

    /// <inheritdoc cref="DFHPComp.Percent"/>
    public float GetHpPercent() => m_dfHPComp.Percent;

    public int GetCurHp() => m_dfHPComp.m_curHP;

    /// <inheritdoc cref="DFMoveComp.GetRestTimeL"/>
    public long GetRestTimeL() => m_dfMoveComp.GetRestTimeL();

    /// <summary>Where panels stand beside its ship; none while that one isn't shown.</summary>
    public Transform? GetRightModelTransform() => m_dfFormationComp.GetDSPByRandom()?.m_modelRightTran;

    /// <summary>It may be called by what the fleet itself has begun, such as the end of its explosion.</summary>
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

    private DCollisionComp MakeTappable(SceneObject root)
    {
        var sphere = root.AddComponent<SphereCollider>();
        sphere.Radius = TapRadius / MathF.Min(Scale, 1f); // grows with its object
        sphere.Enabled = !IsNoRenderFleet;
        return new DCollisionComp(m_entityId, root.AddComponent<DCollisionMC>());
    }
}
