using PB;

namespace FleetClient;

/// <summary>Data of a drone. It is launched by a device of its ship and has its own weapon.</summary>
public sealed class DroneRData
{
    public DroneRData(FightDrone message)
    {
        m_fightDrone = message;
        m_deviceRDataDPD = Find(message.deviceId);
        droneTData = DroneStorage.Instance.GetDataByDroneId(m_deviceRDataDPD?.m_droneId ?? 0);
        m_deviceRData = Find(message.device?.@base?.defineId ?? 0);
        if (message.device is { } weapon)
        {
            m_deviceRData?.SetServerData(weapon);
        }
    }

    public FightDrone m_fightDrone { get; }

    /// <summary>Device that launches the drone. Null if its table row is missing.</summary>
    public DeviceRData? m_deviceRDataDPD { get; }

    public DroneTData? droneTData { get; }

    /// <summary>The drone's weapon. Null if its table row is missing.</summary>
    public DeviceRData? m_deviceRData { get; }

    public string m_modelRN => droneTData?.m_modelRN ?? "";

    public float m_maxMoveSpeed => droneTData?.m_maxMoveSpeed ?? 0;

    public float m_maxRoteSpeed => droneTData?.m_maxRoteSpeed ?? 0;

    public DroneTypeEnum m_combatType => droneTData?.m_combatType ?? default;

    public float m_combatDistance => droneTData?.m_combatDistance ?? 0;

    public float m_combatDistanceSqr => m_combatDistance * m_combatDistance;

    public int m_entityId => m_fightDrone.@base?.entityId ?? 0;

    public int m_maxHp => m_deviceRData?.m_bulleMaxHp ?? 0;

    public FightMuzzle? m_fightMuzzle => m_fightDrone.muzzle;

    private static DeviceRData? Find(int deviceId) =>
        DeviceStorage.Instance.GetDataByDeviceId(deviceId) is { } row ? new DeviceRData(row) : null;
}
