/*
 * Supplies the details of devices that aren't weapons, by the same device id that DeviceStorage
 * takes. The storage relays the call to its Port and returns null if there is no port or no
 * result.
 */
using PB;

namespace FleetClient;

/// <summary>Details of a device that isn't a weapon, such as its targets and range.</summary>
[ScriptRow]
public sealed partial class DeviceTypeAuxiliaryTData
{
    public readonly int m_id, m_deviceId;
    public readonly string? m_name, m_role, m_describe;
    public readonly int m_rare;
    /// <summary>
    /// Zero is T_0, a launch type of its own. NotTactical is -1, so a value that was never set
    /// doesn't read as NotTactical.
    /// </summary>
    public readonly TacticalLaunchTypeEnum m_tacticalLaunchType;
    public readonly EntityType m_targetType;
    /// <summary>
    /// Each of these arrays can be null, so check before looping over them.
    /// </summary>
    public readonly EntityType[]? m_target, m_partner, m_enemy;
    public readonly int m_priority, m_specialDevice, m_coolTime, m_maxHp, m_minShootRange, m_maxShootRange,
        m_bufferRate;
    public readonly int[][]? m_buffID;
    public readonly int m_levelPlanID, m_effectID, m_extraDamagePercent, m_extraBufferRate, m_extraBuffID, m_score;
}

[ScriptPort]
public interface DeviceTypeAuxiliaryStorageI
{
    DeviceTypeAuxiliaryTData? GetDataByDeviceId(int deviceId);
}

/// <summary>Reads auxiliary devices from the Lua scripts.</summary>
public sealed class DeviceTypeAuxiliaryStorage : ScriptStorage<DeviceTypeAuxiliaryStorage, DeviceTypeAuxiliaryStorageI>
{
    public DeviceTypeAuxiliaryTData? GetDataByDeviceId(int deviceId) => Port?.GetDataByDeviceId(deviceId);
}
