using PB;

namespace FleetClient.LocalServer;

/// <summary>Ships as they are on maps, where hull and armour are a single number of hit points.</summary>
public static class FleetShips
{
    /// <summary>The ships of a fleet, for a player who inspects it.</summary>
    public static List<DungeonSpaceShipView> CreateShipViews(DungeonFleet fleet) =>
    [
        .. fleet.ships.Select(static ship => new DungeonSpaceShipView
        {
            id = ship.id, defineId = ship.defineId, level = ship.level, name = ship.name, hp = ship.hp,
            maxHp = ship.maxHp, index = ship.pos,
        }),
    ];

    /// <summary>A player's ship, including the bonuses of its level, captain and traits.</summary>
    /// <param name="slot">Index in the fleet, from 0.</param>
    public static DungeonShip CreateMapShip(Player player, PB.Spaceship ship, int slot)
    {
        var mapShip = CreateMapShip(ship.id, ship.defineId, ship.level, slot, Ships.GetAttributes(player, ship));
        mapShip.name = ship.name;
        return mapShip;
    }

    /// <summary>An NPC ship.</summary>
    public static DungeonShip CreateMapShip(long id, int defineId, int level, int slot) => CreateMapShip(
        id, defineId, level, slot, GetStats(defineId, level));

    /// <summary>Attributes of an NPC ship at a level.</summary>
    public static List<PB.Attribute> GetStats(int defineId, int level) => FightTables.FindShip(defineId) is { } row
        ? ShipStats.Calculate(row, ShipBonuses.GetNpcBonuses(row, level)) : [];

    /// <summary>True for a saved ship whose class was removed from the table.</summary>
    public static bool IsRemoved(DungeonShip ship) => FightTables.FindShip(ship.defineId) is null;

    private static DungeonShip CreateMapShip(long id, int defineId, int level, int slot, List<PB.Attribute> stats)
    {
        var hitPoints = stats.Where(static stat => (AttributeTypeEnum)stat.id is AttributeTypeEnum.SP_StructureMaxHp
            or (>= AttributeTypeEnum.SP_ArmorMaxHpHead and <= AttributeTypeEnum.SP_ArmorMaxHpRight))
            .Sum(static stat => stat.value);
        return new DungeonShip
        {
            id = id, defineId = defineId, level = level, pos = slot + 1, hp = hitPoints, maxHp = hitPoints,
        };
    }
}
