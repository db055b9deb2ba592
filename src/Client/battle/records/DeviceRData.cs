using PB;

namespace FleetClient;

/// <summary>
/// A device of a ship, drone or satellite: what its tables say, and what the server says about this one. A table without
/// a row for it leaves everything of that table at 0.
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

        if (DeviceSkillRenderStorage.Instance.GetDataBySkillRenderId(row.SkillRenderId) is { } render)
        {
            m_deviceSkillRenderRData = new DeviceSkillRenderRData(render);
        }

        m_damage1 = m_deviceTypeWeaponTData?.m_damage1 ?? 0;
        m_damage2 = m_deviceTypeWeaponTData?.m_damage2 ?? 0;
    }

    private readonly DamageTypeTData? damageType;

    public DeviceTData m_deviceTData { get; }

    /// <summary>Weapons only.</summary>
    public DeviceTypeWeaponTData? m_deviceTypeWeaponTData { get; }

    /// <summary>Devices that are no weapons only.</summary>
    public DeviceTypeAuxiliaryTData? m_deviceTypeAuxiliaryTData { get; }

    /// <summary>How what it sends out looks and flies; none when it sends nothing out.</summary>
    public DeviceSkillRenderRData? m_deviceSkillRenderRData { get; }

    /// <summary>What the server says; none for the device that a drone starts from.</summary>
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

    /// <summary>The drones that it launches, or 0.</summary>
    public int m_droneId => m_deviceTypeWeaponTData?.m_droneId ?? 0;

    public int m_shieldDamagePercent => damageType?.m_shieldDamagePercent ?? 0;

    public int m_armorDamagePercent => damageType?.m_armorDamagePercent ?? 0;

    public int m_structureDamagePercent => damageType?.m_structureDamagePercent ?? 0;

    public int m_specialBuff => damageType?.m_specialBuff ?? 0;

    public int[][] m_buffID => m_deviceTypeWeaponTData?.m_buffID ?? m_deviceTypeAuxiliaryTData?.m_buffID ?? [];

    public TacticalLaunchTypeEnum m_tacticalLaunchType =>
        (TacticalLaunchTypeEnum?)m_deviceTypeWeaponTData?.m_tacticalLaunchType
        ?? m_deviceTypeAuxiliaryTData?.m_tacticalLaunchType ?? TacticalLaunchTypeEnum.NotTactical;

    /// <summary>What can be hit of what it sends out; none when nothing can.</summary>
    public EntityType m_skillEntityType =>
        m_deviceTypeWeaponTData?.m_targetType ?? m_deviceTypeAuxiliaryTData?.m_targetType ?? default;

    /// <summary>What a weapon aims at.</summary>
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

    /// <summary>Takes over what the server says about this one.</summary>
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
