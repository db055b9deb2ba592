using PB;

namespace FleetClient.LocalServer;

/// <summary>What a map knows of ships: one number of points for hull and armour together.</summary>
public static class FleetShips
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

    /// <summary>A player's ship, as strong as its level, its captain and its traits make it.</summary>
    /// <param name="place">In the fleet, from 0.</param>
    public static DungeonShip Describe(Player player, PB.Spaceship ship, int place)
    {
        var described = Describe(ship.id, ship.defineId, ship.level, place, Ships.AttributesOf(player, ship));
        described.name = ship.name;
        return described;
    }

    /// <summary>One of the game's own.</summary>
    public static DungeonShip Describe(long id, int defineId, int level, int place) => Describe(
        id, defineId, level, place, StatsOf(defineId, level));

    /// <summary>What one of the game's own ships can do at a level.</summary>
    public static List<PB.Attribute> StatsOf(int defineId, int level) => FightTables.Ship(defineId) is { } row
        ? ShipStats.Of(row, FightTables.Level(row, level)?.attrEffect ?? []) : [];

    private static DungeonShip Describe(long id, int defineId, int level, int place, List<PB.Attribute> stats)
    {
        var points = stats.Where(static stat => (AttributeTypeEnum)stat.id is AttributeTypeEnum.SP_StructureMaxHp
            or (>= AttributeTypeEnum.SP_ArmorMaxHpHead and <= AttributeTypeEnum.SP_ArmorMaxHpRight))
            .Sum(static stat => stat.value);
        return new DungeonShip
        {
            id = id, defineId = defineId, level = level, pos = place + 1, hp = points, maxHp = points,
        };
    }
}
