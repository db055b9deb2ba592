using FleetClient.LocalServer;
using PB;

namespace FleetClient.Testing;

/// <summary>Creates battles for tests and simulations.</summary>
public static class TestFights
{
    /// <summary>Device ids from here on are weapons of drones.</summary>
    private const int FirstDroneDevice = 1300;

    /// <summary>Ids and English names of all devices that ships can carry.</summary>
    public static IEnumerable<(int Id, string Name)> Devices => FightTables.Devices
        .Where(static row => row.deviceId < FirstDroneDevice).Select(static row => (row.deviceId, row.name["en"]));

    /// <summary>Creates a battle between a ship with a single device and three targets.</summary>
    public static S2CFightEnter BuildFiringRange(int shipId, int deviceId, int targetId, long roleId) =>
        FightBuilder.BuildFiringRange(shipId, deviceId, targetId, roleId);

    /// <summary>Creates a battle between two lines of ships.</summary>
    public static S2CFightEnter BuildFleetBattle(IReadOnlyList<int> ownShips, IReadOnlyList<int> enemies, long roleId) =>
        FightBuilder.BuildFleetBattle(ownShips, enemies, roleId);
}
