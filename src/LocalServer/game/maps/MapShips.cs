using PB;

namespace FleetClient.LocalServer;

/// <summary>What a map knows of ships: one number of points for hull and armour together.</summary>
public static class MapShips
{
    /// <summary>The ships of a fleet for somebody who looks at it closely.</summary>
    public static List<DungeonSpaceShipView> View(DungeonFleet fleet) =>
    [
        .. fleet.ships.Select(static ship => new DungeonSpaceShipView
        {
            id = ship.id, defineId = ship.defineId, level = ship.level, name = ship.name, hp = ship.hp,
            maxHp = ship.maxHp, index = ship.pos,
        }),
    ];

    /// <param name="place">In the fleet, from 0.</param>
    public static DungeonShip Describe(PB.Spaceship ship, int place) =>
        Describe(ship.id, ship.defineId, ship.level, place, ship.name);

    public static DungeonShip Describe(long id, int defineId, int level, int place, string? name = null)
    {
        var points = FightTables.Ship(defineId) is { } row ? row.structureMaxHp + row.armorMaxHp.Sum() : 0;
        return new DungeonShip
        {
            id = id, defineId = defineId, level = level, pos = place + 1, name = name, hp = points, maxHp = points,
        };
    }
}
