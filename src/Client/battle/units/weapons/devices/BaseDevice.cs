using Orv;
using PB;

namespace FleetClient;

/// <summary>Device of a ship, drone or satellite. Fires only after the judge has approved it.</summary>
public class BaseDevice : BaseEntity
{
    private readonly BaseAttributeComp baseAttributeComp = new();
    private int? projectileCount;

    public BaseDevice(int entityId, CombatUnit ownerUnit, DeviceRData deviceRData)
        : base(
            ownerUnit.m_roleId, ownerUnit.m_campId, ownerUnit.m_roleType, ownerUnit.EntityId, entityId, EntityType.Orv_Device)
    {
        m_deviceRData = deviceRData;
        baseAttributeComp.Init(deviceRData.m_fightDevice?.@base?.attrs ?? []);
    }

    public DeviceRData m_deviceRData { get; }

    /// <summary>Reason why the device didn't fire, for developers.</summary>
    public string m_failReason { get; set; } = "";

    public override void Destroy()
    {
        base.Destroy();
        baseAttributeComp.Destroy();
    }

    /// <summary>
    /// Reads an attribute. The effect diameter comes from the data of the device's projectiles, except for satellites.
    /// </summary>
    public int GetAttribute(AttributeTypeEnum type) =>
        type == AttributeTypeEnum.Device_RangeOfAction && !IsDestroy
        && m_deviceRData.m_skillEntityType != EntityType.Orv_Satellite
            ? MonoBridge.Instance.GetBulletActionRange(m_deviceRData.m_deviceSkillRenderRData?.m_skillRenderId ?? 0)
            : baseAttributeComp.Get(type);

    public void SetAttribute(AttributeTypeEnum type, int value) => baseAttributeComp.Set(type, value);

    public void PrintAttributes() => baseAttributeComp.PrintAttributes();

    /// <summary>Cooldown in seconds.</summary>
    public virtual float GetCoolDown() => GetSeconds(AttributeTypeEnum.Device_CoolDown);

    /// <summary>Initial cooldown in seconds. 0 in device previews, except for drones.</summary>
    public float GetPreCoolDown() =>
        BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow)
        && EntityManager.Instance.Get(m_parentEI) is { EntityMainType: not EntityType.Orv_Drone }
            ? 0 : GetSeconds(AttributeTypeEnum.Device_PreCoolDown);

    public float GetHitRate() => BattleMathf.ConvertFromTenThousand(GetAttribute(AttributeTypeEnum.Device_HitRate));

    public float GetCrit() => BattleMathf.ConvertFromTenThousand(GetAttribute(AttributeTypeEnum.Device_Crit));

    /// <summary>Number of projectiles per shot.</summary>
    public int GetSkillNum() => projectileCount ??= MonoBridge.Instance.GetDeviceBulletCount(m_deviceRData.m_deviceId);

    /// <summary>Remaining number of uses.</summary>
    public int GetCurAvailableNum() => GetAttribute(AttributeTypeEnum.Device_UseNum);

    public bool HasCurAvailableNum() => GetCurAvailableNum() > 0;

    /// <summary>Called when the judge has approved a shot.</summary>
    public virtual void TriggerCB(OperateResult operateResult)
    {
    }

    public virtual void Reset()
    {
    }

    /// <summary>True if the device affects friendly units of this type.</summary>
    public virtual bool IsAvailablePartnerEntityType(EntityType entityMainType, EntityType entityType) => false;

    /// <summary>True if the device affects enemy units of this type.</summary>
    public virtual bool IsAvailableEnemyEntityType(EntityType entityMainType, EntityType entityType) => false;

    /// <summary>
    /// True if the device affects this friendly unit of the local judge. The device's own ship can also count as friendly.
    /// </summary>
    public bool IsAvailablePartnerEntityType(LSMBaseEntity lsmEntity) =>
        IsAvailable(m_deviceRData.m_partnerEntityTypes, lsmEntity);

    /// <summary>True if the device affects this enemy unit of the local judge.</summary>
    public bool IsAvailableEnemyEntityType(LSMBaseEntity lsmEntity) =>
        IsAvailable(m_deviceRData.m_enemyEntityTypes, lsmEntity);

    /// <summary>Applies the values sent by the server.</summary>
    public virtual void SyncServerData(FightDevice fightDevice) =>
        SetAttribute(AttributeTypeEnum.Device_UseNum, fightDevice.remainUseNum);

    private bool IsAvailable(EntityType[] types, LSMBaseEntity unit)
    {
        foreach (var type in types)
        {
            if (unit.m_entityMainType == EntityType.Orv_Spaceship && type == EntityType.Orv_SelfSpaceship
                ? unit.m_entityId == m_parentEI || unit.m_roleType == RoleTypeEnum.MainViewRole
                : type == unit.m_entityMainType || type == unit.m_entityType)
            {
                return true;
            }
        }

        return false;
    }

    private float GetSeconds(AttributeTypeEnum type) => BattleMathf.MillisecondToSecond(GetAttribute(type));
}
