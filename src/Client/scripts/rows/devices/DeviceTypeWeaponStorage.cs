/*
 * Supplies the combat values of weapons, by the same device id that DeviceStorage takes. The
 * storage relays the call to its Port and returns null if there is no port or no result.
 */
using PB;

namespace FleetClient;

/// <summary>Details of a weapon, such as its targets, range and damage. Rates are in ten-thousandths.</summary>
[ScriptRow]
public sealed partial class DeviceTypeWeaponTData
{
    public readonly int m_id, m_deviceId;
    public readonly string? m_name, m_role, m_describe;
    /// <summary>
    /// m_tacticalLaunchType is a plain int here but an enum in DeviceTypeAuxiliaryTData, so cast it
    /// before comparing it with TacticalLaunchTypeEnum.
    /// </summary>
    public readonly int m_rare, m_tacticalLaunchType;
    public readonly EntityType m_targetType;
    public readonly EntityType[]? m_target, m_partner, m_enemy;
    public readonly int m_priority;
    public readonly float m_partCD;
    public readonly int m_muzzleGroup;
    public readonly float m_muzzleCD;
    /// <summary>
    /// A hit rate of 2500 means 2500 / 10000 = 0.25. Divide as floating point, because integer
    /// division would give 0.
    /// </summary>
    public readonly int m_maxHp, m_minShootRange, m_maxShootRange, m_hitRate, m_crit, m_critDamage;
    public readonly DamageCalTypeEnum m_damageCalType;
    public readonly int m_damageType, m_damage1, m_damage2, m_bufferRate;
    public readonly int[][]? m_buffID;
    /// <summary>
    /// m_droneId is the key that DroneStorage takes.
    /// </summary>
    public readonly int m_levelPlanID, m_effectID, m_extraDamagePercent, m_extraBufferRate, m_extraBuffID, m_droneId,
        m_score;
}

[ScriptPort]
public interface DeviceTypeWeaponStorageI
{
    DeviceTypeWeaponTData? GetDataByDeviceId(int deviceId);
}

/// <summary>Reads weapons from the Lua scripts.</summary>
public sealed class DeviceTypeWeaponStorage : ScriptStorage<DeviceTypeWeaponStorage, DeviceTypeWeaponStorageI>
{
    public DeviceTypeWeaponTData? GetDataByDeviceId(int deviceId) => Port?.GetDataByDeviceId(deviceId);
}
