/*
 * Plays the chosen missions with the chosen bots, several seeds each, and compares the results
 * with DifficultyTargets. Run picks missions, fleet levels and bots; PlayMission fights the
 * battles and condenses them into an Outcome, which Describe formats. The battle state lives in
 * global managers, so battles run one at a time: begin, create the bot, run to the end, read the
 * results, end the battle.
 */
using System.Globalization;
using FleetClient.Inspect.Battles;
using FleetClient.LocalServer;

namespace FleetClient.Inspect.Bots;

/// <summary>Lets bots play missions, to check that they are too hard for idle players and fair for active ones.</summary>
public sealed class RunBotsCommand : ICommand
{
    /// <summary>
    /// Factories rather than instances, because bots keep state such as the time of their next
    /// decision and each battle needs a new one.
    /// </summary>
    private static readonly Dictionary<string, Func<IBot>> bots = new()
    {
        ["idle"] = static () => new IdleBot(hasCaptains: false),
        ["captains"] = static () => new IdleBot(hasCaptains: true),
        ["hasty"] = static () => new HastyBot(),
        ["attentive"] = static () => new AttentiveBot(),
    };

    /// <summary>
    /// Levels of the player's ships and of the devices on each, by the first mission at which they apply. Players have these at
    /// their first try if they buy the upgrades that the game advises.
    /// </summary>
    private static readonly Dictionary<int, (int Ship, int Devices)[]> fleetLevels = new()
    {
        [10002] = [(4, 3), (4, 1), (3, 1)],
        [10003] = [(4, 3), (4, 1), (4, 1)],
        [10004] = [(5, 3), (4, 1), (4, 1), (3, 1)],
        [10006] = [(6, 3), (5, 2), (4, 1), (4, 1)],
        [10008] = [(6, 3), (5, 2), (5, 1), (4, 1), (4, 1)],
        [10013] = [(7, 3), (6, 2), (5, 1), (4, 1), (5, 1)],
        [10009] = [(7, 3), (7, 2), (5, 1), (5, 1), (5, 1)],
    };

    public string Name => "bots";

    public string Arguments => "idle|captains|hasty|attentive|all MISSION|all [SEEDS] [--aims]";

    public string Summary =>
        "Lets bots play missions and prints victories and duration. --aims fails if the difficulty is off target.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var bot, var mission, .. var options] || (bot != "all" && !bots.ContainsKey(bot)))
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        var missions = SeededBattle.Missions;
        if (mission != "all" && !missions.Any(missionId => mission == missionId.ToString(CultureInfo.InvariantCulture)))
        {
            throw new UsageException($"Unknown mission {mission}. Missions: {string.Join(", ", missions)}.");
        }

        // Only the first option can be the seed count. If it is --aims, parsing fails and the
        // count stays 10.
        var seeds = options is [var text, ..] && int.TryParse(text, out var number) ? number : 10;
        var missedTargets = new List<string>();
        using var simulation = new SeededBattle(BuiltContent.PackageFolder);
        (int, int)[] levels = [];
        foreach (var missionId in missions)
        {
            // A mission without an entry keeps the levels of the one before it in the order of
            // SeededBattle.Missions, not of the ids. This must come before the filter below, so
            // that a single chosen mission also inherits the levels of skipped ones.
            levels = fleetLevels.GetValueOrDefault(missionId, levels);
            if (mission != "all" && mission != missionId.ToString(CultureInfo.InvariantCulture))
            {
                continue;
            }

            foreach (var (name, createBot) in bots)
            {
                if (bot == "all" || bot == name)
                {
                    var outcome = PlayMission(simulation, missionId, levels, createBot, seeds);
                    output.WriteLine(Describe(missionId, name, outcome));
                    // Allowed wins are rounded up: with 5 seeds, an idle bot in mission 10003 may
                    // win Ceiling(0.1 * 5) = 1 battle.
                    if (DifficultyTargets.FindMissedTarget(missionId, name, outcome) is { } problem)
                    {
                        missedTargets.Add($"{missionId} {name}: {problem}.");
                    }
                }
            }
        }

        // Misses are collected in each run but only reported with --aims, after all results have
        // been printed.
        if (options.Contains("--aims") && missedTargets.Count > 0)
        {
            throw new UsageException(string.Join(Environment.NewLine, missedTargets));
        }
    }

    private static string Describe(int mission, string bot, Outcome outcome) => string.Create(
        CultureInfo.InvariantCulture,
        $"{mission} {bot,-10}{outcome.Victories,3} of {outcome.Fights} won, {outcome.Seconds,4:0} s, "
        + $"{outcome.RemainingHull,4:0%} of the hulls left, {outcome.CostlyFights} costly");

    private static Outcome PlayMission(
        SeededBattle simulation, int missionId, (int Ship, int Devices)[] levels, Func<IBot> createBot, int seeds)
    {
        const double CostlyHullLoss = 1.0 / 3;
        var (victories, seconds, hullFraction, costlyFights) = (0, 0.0, 0.0, 0);
        for (var seed = 1; seed <= seeds; seed++)
        {
            simulation.Begin(missionId, seed, levels);
            // Must follow Begin, because AttentiveBot reads the mission's targets from the current
            // battle when it is constructed.
            var bot = createBot();
            // The array fixes the fleet as it was at the start, so ships lost later still count,
            // and the hit points below match by index.
            var ships = (SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? []).ToArray();
            Array.ForEach(ships, ship => ship.SetIsAutoTriggerTacticalDevice(bot.HasCaptains));
            var maxHp = Array.ConvertAll(ships, static ship => ship.GetMaxHp(SPHpTypeEnum.StructureHp));
            simulation.RunToEnd(bot.GiveOrders);
            // A ship that is no longer in its normal state counts as 0, whatever hit points it
            // reports.
            var remainingHp =
                Array.ConvertAll(ships, static ship => ship.IsInNormalState() ? ship.GetCurHp(SPHpTypeEnum.StructureHp) : 0);
            victories += BattleRDataManager.Instance.BattleResultType == BattleResultTypeEnum.Victory ? 1 : 0;
            seconds += BattleTimeManager.Instance.GetFightingCumulativeTime();
            // Weighted by ship size: losing a ship of 100 beside an intact one of 300 leaves 0.75.
            hullFraction += (double)remainingHp.Sum() / maxHp.Sum();
            // Adds up the fractions lost by each ship, regardless of size. Two ships that lose 20
            // % each give 0.4, which is more than a third and therefore costly; a single loss of
            // 30 % is not.
            costlyFights += remainingHp.Zip(maxHp).Sum(static ship => 1 - (double)ship.First / ship.Second) > CostlyHullLoss ? 1
                : 0;
            // Result, duration and hit points are read above, while the battle is still the
            // current one.
            SeededBattle.EndBattle();
        }

        return new Outcome(seeds, victories, seconds / seeds, hullFraction / seeds, costlyFights);
    }
}
