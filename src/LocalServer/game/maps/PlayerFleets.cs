using PB;

namespace FleetClient.LocalServer;

/// <summary>Sends players' fleets to maps.</summary>
internal static class PlayerFleets
{
    /// <summary>
    /// Creates an undamaged fleet to send to a map. Throws a <see cref="RequestRejectedException"/> if the fleet can't go, or if
    /// one of its ships is out with another fleet.
    /// </summary>
    /// <param name="away">The player's fleets that are out.</param>
    public static DungeonFleet Launch(
        Player player, int number, List<DungeonFleetSlot> slots, IEnumerable<MapFleet> away)
    {
        if (!slots.Exists(slot => slot.index == number && slot is { isValid: true, fleetEntityId: 0 }))
        {
            throw new RequestRejectedException("这支舰队无法出击。");
        }

        var ships = FightBuilder.FindShips(player, number);
        if (away.Any(fleet => fleet.Record.ships.Exists(gone => ships.Exists(ship => ship.id == gone.id))))
        {
            throw new RequestRejectedException("有战舰已随其他舰队出击。");
        }

        var role = Role.Describe(player);
        return new DungeonFleet
        {
            roleId = player.AccountId, roleName = role.roleName, icon = role.iconId, frameId = role.frameId,
            level = role.level, fleetType = FleetType.ROLE, fleetIndex = number,
            fleetName = Fleets.Find(player, number).name,
            ships = [.. ships.Select((ship, slot) => FleetShips.Describe(player, ship, slot))],
            power = ships.Sum(ship => FleetPower.Of(player, ship)),
        };
    }

    /// <summary>
    /// Updates the power of fleets that are out. The player may have upgraded or refitted their ships, which then fight as they
    /// are now.
    /// </summary>
    public static void UpdatePower(Player player, IEnumerable<MapFleet> away)
    {
        foreach (var fleet in away)
        {
            fleet.Record.power = fleet.Record.ships.Sum(ship => FleetPower.Of(player, Ships.Find(player, ship.id)));
        }
    }

    /// <summary>The player's fleets that are out, and those that could be sent.</summary>
    public static List<DungeonFleetSlot> DescribeSlots(
        Player player, int max, IReadOnlyCollection<MapFleet> away, Func<int, bool> hasFallen) =>
    [
        .. Enumerable.Range(1, max).Select(number => new DungeonFleetSlot
        {
            index = number, isValid = HasShips(player, number) && !hasFallen(number),
            fleetEntityId = away.FirstOrDefault(fleet => fleet.Record.fleetIndex == number)?.Id ?? 0,
        }),
    ];

    private static bool HasShips(Player player, int number) => player.Own<S2CUpdateFleets>().fleet.Exists(fleet =>
        fleet.id == number && fleet.pos.Exists(static place => place.spaceshipId != 0));
}
