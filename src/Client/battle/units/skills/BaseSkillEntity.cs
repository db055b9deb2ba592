using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Torpedo, missile or other projectile that can be hit. The battle world moves it and stores its hit points. Pooled.
/// </summary>
public sealed class BaseSkillEntity() : CombatUnit(0, 0, RoleTypeEnum.None, -1, -1, EntityType.Orv_Skill)
{
    private SkillStateEnum skillState;

    /// <summary>Unit that fired the projectile.</summary>
    public CombatUnit? m_ownerCU { get; private set; }

    public int m_deviceEI { get; private set; }

    /// <summary>Device that fired the projectile. Null if it no longer exists.</summary>
    public BaseDevice? m_baseDevice { get; private set; }

    public DeviceSkillRenderRData? m_deviceSkillRenderRData { get; private set; }

    /// <summary>Initializes a new or pooled projectile, which is then in flight.</summary>
    public void InitFirst(
        int entityId, CombatUnit ownerUnit, int deviceId, EntityType skillEntityType,
        DeviceSkillRenderRData deviceSkillRenderRData)
    {
        EntityId = entityId;
        SetEntityType(skillEntityType);
        SetCampId(ownerUnit.m_campId);
        (m_ownerCU, m_deviceEI, m_deviceSkillRenderRData) = (ownerUnit, deviceId, deviceSkillRenderRData);
        m_baseDevice = EntityManager.Instance.Get(deviceId) as BaseDevice;
        skillState = SkillStateEnum.Running;
        SetActive(true);
    }

    /// <summary>
    /// True once the projectile was fired. All projectiles of a cast are created when it starts, but some are fired later.
    /// </summary>
    public bool IsFlying { get; private set; }

    public override void Update()
    {
        IsFlying = MonoBridge.Find(EntityId) is not null;
        SetPosOriginal(MonoBridge.Instance.GetUnitPos(EntityId));
    }

    public override bool CanBeAttacked() => IsSkillState(SkillStateEnum.Running);

    public override bool IsInNormalState() => IsSkillState(SkillStateEnum.Running);

    public bool IsSkillState(SkillStateEnum state) => skillState == state;

    public int GetMaxHp() => MonoBridge.Instance.GetAttriByType(EntityId, AttributeTypeEnum.Device_BulleMaxHp);

    public int GetCurHp() => MonoBridge.Instance.GetAttriByType(EntityId, AttributeTypeEnum.SP_StructureHp);

    public void SetCurHp(int value) =>
        MonoBridge.Instance.SetAttriByType(EntityId, AttributeTypeEnum.SP_StructureHp, value);

    /// <summary>Resets the projectile before it returns to the pool.</summary>
    public void Recycle()
    {
        ResetEntityId();
        ResetEntityType();
        (m_baseDevice, m_markAttacked, IsFlying, skillState) = (null, false, false, SkillStateEnum.None);
        SetActive(false);
    }

    public override void Destroy()
    {
        base.Destroy();
        (m_ownerCU, m_deviceEI, m_deviceSkillRenderRData, m_baseDevice) = (null, 0, null, null);
        skillState = SkillStateEnum.None;
    }
}
