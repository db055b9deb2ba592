using PB;

namespace FleetClient;

/// <summary>
/// Data of a device on a ship, drone or satellite: table values and the values sent by the server. Values of a missing table
/// row are 0.
/// </summary>
public sealed class DeviceRData
{
    public DeviceRData(DeviceTData row)
    {
        m_deviceTData = row;
        if (row.MainType == DeviceMainTypeEnum.Assist)
        {
            m_deviceTypeAuxiliaryTData = DeviceTypeAuxiliaryStorage.Instance.GetDataByDeviceId(row.DeviceId);
        }
        else if (row.MainType == DeviceMainTypeEnum.Weapon)
        {
            m_deviceTypeWeaponTData = DeviceTypeWeaponStorage.Instance.GetDataByDeviceId(row.DeviceId);
            damageType = DamageTypeStorage.Instance.GetDataByDamageTypeId(m_deviceTypeWeaponTData?.m_damageType ?? 0);
        }

        if (DeviceSkillRenderStorage.Instance.GetDataBySkillRenderId(row.SkillRenderId) is { } renderRow)
        {
            m_deviceSkillRenderRData = new DeviceSkillRenderRData(renderRow);
        }

        m_damage1 = m_deviceTypeWeaponTData?.m_damage1 ?? 0;
        m_damage2 = m_deviceTypeWeaponTData?.m_damage2 ?? 0;
    }

    private readonly DamageTypeTData? damageType;

    public DeviceTData m_deviceTData { get; }

    /// <summary>Table row of the weapon type. Null for devices that aren't weapons.</summary>
    public DeviceTypeWeaponTData? m_deviceTypeWeaponTData { get; }

    /// <summary>Table row of the auxiliary device type. Null for weapons.</summary>
    public DeviceTypeAuxiliaryTData? m_deviceTypeAuxiliaryTData { get; }

    /// <summary>Visuals and movement of the device's projectiles. Null if it has none.</summary>
    public DeviceSkillRenderRData? m_deviceSkillRenderRData { get; }

    /// <summary>Values sent by the server. Null for the device that launches a drone.</summary>
    public FightDevice? m_fightDevice { get; private set; }

    public int m_deviceId => m_deviceTData.DeviceId;

    public string m_name => m_deviceTData.Name ?? "";

    public string m_skillIconRN => m_deviceTData.SkillIconRI ?? "";

    public string m_skillDesc => m_deviceTData.SkillDesc ?? "";

    public DeviceTypeEnum m_deviceType => m_deviceTData.DeviceType;

    public DeviceMainTypeEnum m_mainType => m_deviceTData.MainType;

    public DeviceSubTypeEnum m_subType => m_deviceTData.SubType;

    public float m_mass => m_deviceTData.Mass;

    public int m_aiUseType => m_deviceTData.AIUseType;

    public DamageCalTypeEnum m_damageCalType => m_deviceTypeWeaponTData?.m_damageCalType ?? default;

    public float m_partCD => m_deviceTypeWeaponTData?.m_partCD ?? 0;

    public int m_muzzleGroup => m_deviceTypeWeaponTData?.m_muzzleGroup ?? 0;

    public float m_muzzleCD => m_deviceTypeWeaponTData?.m_muzzleCD ?? 0;

    /// <summary>Id of the drones that it launches, or 0.</summary>
    public int m_droneId => m_deviceTypeWeaponTData?.m_droneId ?? 0;

    public int m_shieldDamagePercent => damageType?.m_shieldDamagePercent ?? 0;

    public int m_armorDamagePercent => damageType?.m_armorDamagePercent ?? 0;

    public int m_structureDamagePercent => damageType?.m_structureDamagePercent ?? 0;

    public int m_specialBuff => damageType?.m_specialBuff ?? 0;

    public int[][] m_buffID => m_deviceTypeWeaponTData?.m_buffID ?? m_deviceTypeAuxiliaryTData?.m_buffID ?? [];

    public TacticalLaunchTypeEnum m_tacticalLaunchType =>
        (TacticalLaunchTypeEnum?)m_deviceTypeWeaponTData?.m_tacticalLaunchType
        ?? m_deviceTypeAuxiliaryTData?.m_tacticalLaunchType ?? TacticalLaunchTypeEnum.NotTactical;

    /// <summary>Entity type of the device's projectiles when others attack them. None if they can't be attacked.</summary>
    public EntityType m_skillEntityType =>
        m_deviceTypeWeaponTData?.m_targetType ?? m_deviceTypeAuxiliaryTData?.m_targetType ?? default;

    /// <summary>Entity types that a weapon attacks.</summary>
    public EntityType[] m_targetEntityTypes => m_deviceTypeWeaponTData?.m_target ?? [];

    public EntityType[] m_partnerEntityTypes =>
        m_deviceTypeWeaponTData?.m_partner ?? m_deviceTypeAuxiliaryTData?.m_partner ?? [];

    public EntityType[] m_enemyEntityTypes =>
        m_deviceTypeWeaponTData?.m_enemy ?? m_deviceTypeAuxiliaryTData?.m_enemy ?? [];

    public int m_entityId { get; private set; }

    public int m_bulleMaxHp { get; private set; }

    public int m_damage1 { get; private set; }

    public int m_damage2 { get; private set; }

    public int m_hitRate { get; private set; }

    public int m_crit { get; private set; }

    public int m_critDamage { get; private set; }

    /// <summary>Applies the values sent by the server.</summary>
    public void SetServerData(FightDevice message)
    {
        m_fightDevice = message;
        m_entityId = message.@base?.entityId ?? 0;
        var attributes = AttributeUtil.CreateAttributeDic(message.@base?.attrs);
        m_bulleMaxHp = attributes.GetValueFromDic(AttributeTypeEnum.Device_BulleMaxHp);
        m_damage1 = attributes.GetValueFromDic(AttributeTypeEnum.Device_MinDamage);
        m_damage2 = attributes.GetValueFromDic(AttributeTypeEnum.Device_MaxDamage);
        m_hitRate = attributes.GetValueFromDic(AttributeTypeEnum.Device_HitRate);
        m_crit = attributes.GetValueFromDic(AttributeTypeEnum.Device_Crit);
        m_critDamage = attributes.GetValueFromDic(AttributeTypeEnum.Device_CritDamage);
    }
}
