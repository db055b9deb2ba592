using PB;

namespace FleetClient.LocalServer;

/// <summary>Sends players' fleets to maps.</summary>
internal static class PlayerFleets
{
    /// <summary>
    /// Creates an undamaged fleet to send to a map. Throws a <see cref="RequestRejectedException"/> if the fleet can't go, or if
    /// one of its ships is out with another fleet.
    /// </summary>
    /// <param name="deployedFleets">The player's fleets that are out.</param>
    public static DungeonFleet CreateFleet(
        Player player, int fleetIndex, List<DungeonFleetSlot> slots, IEnumerable<MapFleet> deployedFleets)
    {
        if (!slots.Exists(slot => slot.index == fleetIndex && slot is { isValid: true, fleetEntityId: 0 }))
        {
            throw new RequestRejectedException("这支舰队无法出击。");
        }

        var ships = FightBuilder.FindShips(player, fleetIndex);
        if (deployedFleets.Any(fleet => fleet.Record.ships.Exists(awayShip => ships.Exists(ship => ship.id == awayShip.id))))
        {
            throw new RequestRejectedException("有战舰已随其他舰队出击。");
        }

        var role = Role.Describe(player);
        return new DungeonFleet
        {
            roleId = player.AccountId, roleName = role.roleName, icon = role.iconId, frameId = role.frameId,
            level = role.level, fleetType = FleetType.ROLE, fleetIndex = fleetIndex,
            fleetName = Fleets.Find(player, fleetIndex).name,
            ships = [.. ships.Select((ship, slot) => FleetShips.CreateMapShip(player, ship, slot))],
            power = ships.Sum(ship => FleetPower.Calculate(player, ship)),
        };
    }

    /// <summary>
    /// Updates the power of fleets that are out. The player may have upgraded or refitted their ships, which then fight as they
    /// are now.
    /// </summary>
    public static void UpdatePower(Player player, IEnumerable<MapFleet> deployedFleets)
    {
        foreach (var fleet in deployedFleets)
        {
            fleet.Record.power = fleet.Record.ships.Sum(ship => FleetPower.Calculate(player, Ships.Find(player, ship.id)));
        }
    }

    /// <summary>The player's fleets that are out, and those that could be sent.</summary>
    public static List<DungeonFleetSlot> GetFleetSlots(
        Player player, int maxFleets, IReadOnlyCollection<MapFleet> deployedFleets, Func<int, bool> isDestroyed) =>
    [
        .. Enumerable.Range(1, maxFleets).Select(fleetIndex => new DungeonFleetSlot
        {
            index = fleetIndex, isValid = HasShips(player, fleetIndex) && !isDestroyed(fleetIndex),
            fleetEntityId = deployedFleets.FirstOrDefault(fleet => fleet.Record.fleetIndex == fleetIndex)?.Id ?? 0,
        }),
    ];

    private static bool HasShips(Player player, int fleetIndex) => player.GetData<S2CUpdateFleets>().fleet.Exists(fleet =>
        fleet.id == fleetIndex && fleet.pos.Exists(static slot => slot.spaceshipId != 0));
}
