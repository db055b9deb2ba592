namespace FleetClient;

/// <summary>Unit that carries devices.</summary>
public interface OwnDeviceI
{
    List<NormalDevice>? GetNormalDevices();

    List<TacticalDevice>? GetTacticalDevices();

    /// <summary>Weapon of a drone. Null for other units.</summary>
    DroneNormalDevice? GetDroneNormalDevice();
}
