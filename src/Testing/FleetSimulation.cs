using FleetClient.LocalServer;
using PB;

namespace FleetClient.Testing;

/// <summary>
/// Simulates a player's fleet that attacks guards on a map one after the other, without repairs in between, or meets another
/// player's fleet. The fleet consists of all ships available at a given mission.
/// </summary>
public sealed class FleetSimulation
{
    private const int Rounds = 5;

    private readonly LocalServer.Player player;
    private readonly List<DungeonShip> ships;

    public FleetSimulation(int missionId, int level, long accountId = 1)
    {
        player = new LocalServer.Player(accountId, new Store(null), null);
        LocalServer.Fights.GiveMissedAwards(player, missionId);
        var bag = player.GetData<BagInfo>();
        bag.spaceship.ForEach(ship => ship.level = level);
        bag.device.ForEach(device => device.level = level);
        ships = [.. bag.spaceship.Select((ship, index) => FleetShips.CreateMapShip(player, ship, index))];
        Strength = bag.spaceship.Sum(ship => FleetPower.Calculate(player, ship));
        for (var i = 0; i < ships.Count; i++)
        {
            ships[i].entityId = i + 1;
        }
    }

    /// <summary>Remaining fraction of the fleet's hit points.</summary>
    public double Left => (double)ships.Sum(static ship => ship.hp) / ships.Sum(static ship => ship.maxHp);

    /// <summary>Power of the fleet, see <see cref="FleetPower"/>.</summary>
    public int Strength { get; }

    /// <summary>Power of a guard. Null if the id isn't a guard.</summary>
    public static int? GetGuardPower(int guardId) => MapTables.FindElement(guardId) is { spaceships.Length: > 0 } row
        ? MapBuilder.CreateGuard(new MapState(), row, new DungeonPos()).power : null;

    /// <summary>Fights against a guard until one side is destroyed. A draw is repeated up to five times.</summary>
    /// <returns>True if the fleet has won.</returns>
    public bool FightGuard(SeededBattle simulation, int guardId, int seed)
    {
        var guard = MapBuilder.CreateGuard(new MapState(), MapTables.FindElement(guardId)!, new DungeonPos());
        for (var round = 0; round < Rounds && Flying(ships).Count > 0 && Flying(guard.ships).Count > 0; round++)
        {
            List<DungeonShip> allShips = [.. Flying(ships), .. Flying(guard.ships)];
            var fight = FightBuilder.BuildEncounter(player, Flying(ships), null, Flying(guard.ships));
            fight.seed = seed + round;
            var hpFractions = FleetFightWorker.RunFight(simulation, fight);
            for (var i = 0; i < allShips.Count; i++)
            {
                allShips[i].hp = (int)Math.Ceiling((double)allShips[i].maxHp * hpFractions[i] / FleetFightWorker.FullHitPoints);
            }
        }

        return Flying(ships).Count > 0 && Flying(guard.ships).Count == 0;
    }

    /// <summary>Fights against the fleet of a player with another account id. Neither fleet keeps the damage.</summary>
    /// <returns>True if this fleet has won.</returns>
    public bool Beats(FleetSimulation opponent, SeededBattle simulation, int seed)
    {
        var fight = FightBuilder.BuildEncounter(player, ships, opponent.player, opponent.ships);
        fight.seed = seed;
        return FleetFightWorker.RunFight(simulation, fight).Skip(ships.Count).Sum() == 0;
    }

    private static List<DungeonShip> Flying(List<DungeonShip> ships) => ships.FindAll(static ship => ship.hp > 0);
}
