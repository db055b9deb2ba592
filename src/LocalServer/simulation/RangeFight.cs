using PB;

namespace FleetClient.LocalServer;

/// <summary>Battles for trying things out.</summary>
public static class RangeFight
{
    /// <summary>What drones carry comes after these.</summary>
    private const int FirstOfDrones = 1300;

    /// <summary>The devices that ships can carry, with their English names.</summary>
    public static IEnumerable<(int Id, string Name)> Devices => FightTables.Devices
        .Where(static row => row.deviceId < FirstOfDrones).Select(static row => (row.deviceId, row.name["en"]));

    /// <summary>A ship with the device, and three targets of another class.</summary>
    public static S2CFightEnter Build(int shipId, int deviceId, int targetId, long roleId) =>
        FightBuilder.BuildRange(shipId, deviceId, targetId, roleId);

    /// <summary>Two lines of ships of these classes, which fly at each other.</summary>
    public static S2CFightEnter Build(IReadOnlyList<int> own, IReadOnlyList<int> enemies, long roleId) =>
        FightBuilder.BuildFleets(own, enemies, roleId);
}
