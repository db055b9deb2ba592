namespace FleetClient;

/// <summary>A unit that carries devices.</summary>
public interface OwnDeviceI
{
    List<NormalDevice>? GetNormalDevices();

    List<TacticalDevice>? GetTacticalDevices();

    /// <summary>The weapon of a drone; none for others.</summary>
    DroneNormalDevice? GetDroneNormalDevice();
}
