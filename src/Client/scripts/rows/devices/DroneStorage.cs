namespace FleetClient;

/// <summary>Drone type: its model, device, speed and combat behaviour.</summary>
[ScriptRow]
public sealed partial class DroneTData
{
    public readonly int m_id, m_droneId;
    public readonly string? m_name, m_modelRN, m_shipInfo;
    public readonly int m_device, m_maxMoveSpeed, m_maxRoteSpeed;
    public readonly DroneTypeEnum m_combatType;
    public readonly int m_combatDistance;
    [ScriptKey("combatTime", typeof(int))] public readonly float m_combatTime;
}

[ScriptPort]
public interface DroneStorageI
{
    DroneTData? GetDataByDroneId(int droneId);
}

/// <summary>Reads drone types from the Lua scripts.</summary>
public sealed class DroneStorage : ScriptStorage<DroneStorage, DroneStorageI>
{
    public DroneTData? GetDataByDroneId(int droneId) => Port?.GetDataByDroneId(droneId);
}
