/*
 * Lets the selected bots fight the selected missions and checks each result against MissionAims.
 * Run walks through the missions, tracks the ship level that applies and passes both to Try, which
 * plays one battle per seed and averages the measurements. The battles use global managers, so
 * each must be begun, played, evaluated and left before the next one.
 */
using System.Globalization;
using FleetClient.Inspect.Battles;
using FleetClient.LocalServer;

namespace FleetClient.Inspect.Bots;

/// <summary>Lets bots play missions, to check that they are too hard for idle players and fair for active ones.</summary>
public sealed class TryBots : ICommand
{
    /// <summary>
    /// Each entry creates a bot on demand, since a bot's decision timer must start anew with each
    /// battle.
    /// </summary>
    private static readonly Dictionary<string, Func<IBot>> bots = new()
    {
        ["idle"] = static () => new IdleBot(hasCaptains: false),
        ["captains"] = static () => new IdleBot(hasCaptains: true),
        ["attentive"] = static () => new AttentiveBot(),
    };

    /// <summary>Level of the player's ships, by the first mission at which it applies.</summary>
    private static readonly Dictionary<int, int> levels = new() { [10004] = 3, [10008] = 6 };

    public string Name => "bots";

    public string Arguments => "idle|captains|attentive|all MISSION|all [SEEDS] [--aims]";

    public string Summary =>
        "Lets bots play missions and prints victories and duration. --aims fails if the difficulty is off target.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var bot, var mission, .. var rest] || (bot != "all" && !bots.ContainsKey(bot)))
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        var missions = SeededBattle.Missions;
        // Ids are matched as text in the invariant culture, so the argument must be written just
        // as the error message lists them.
        if (mission != "all" && !missions.Any(battle => mission == battle.ToString(CultureInfo.InvariantCulture)))
        {
            throw new UsageException($"Unknown mission {mission}. Missions: {string.Join(", ", missions)}.");
        }

        // The seed count must come directly after the mission. Without a number there, 10 battles
        // are fought.
        var seeds = rest is [var text, ..] && int.TryParse(text, out var number) ? number : 10;
        var misses = new List<string>();
        using var trial = new SeededBattle(BuiltContent.Package);
        var level = 1;
        foreach (var battle in missions)
        {
            // The level carries over until a mission with its own entry comes up: it starts at 1,
            // becomes 3 at 10004 and 6 at 10008. Skipped missions update it too, which is why the
            // filter comes afterwards.
            level = levels.GetValueOrDefault(battle, level);
            if (mission != "all" && mission != battle.ToString(CultureInfo.InvariantCulture))
            {
                continue;
            }

            foreach (var (name, make) in bots)
            {
                if (bot == "all" || bot == name)
                {
                    var outcome = Try(trial, battle, level, make, seeds);
                    output.WriteLine(Describe(battle, name, outcome));
                    // Required wins are rounded down: of 10 battles the attentive bot must win
                    // Floor(0.9 * 10) = 9, of 5 only Floor(4.5) = 4.
                    if (MissionAims.FindMiss(battle, name, outcome) is { } miss)
                    {
                        misses.Add($"{battle} {name}: {miss}.");
                    }
                }
            }
        }

        // Thrown only at the end, so that one missed target doesn't hide the results of the
        // remaining missions.
        if (rest.Contains("--aims") && misses.Count > 0)
        {
            throw new UsageException(string.Join(Environment.NewLine, misses));
        }
    }

    private static string Describe(int mission, string bot, Outcome outcome) => string.Create(
        CultureInfo.InvariantCulture,
        $"{mission} {bot,-10}{outcome.Won,3} of {outcome.Fights} won, {outcome.Seconds,4:0} s, "
        + $"{outcome.HullLeft,4:0%} of the hulls left, {outcome.Costly} costly");

    private static Outcome Try(SeededBattle trial, int battle, int level, Func<IBot> make, int seeds)
    {
        const double Costly = 1.0 / 3;
        var (won, seconds, hull, costly) = (0, 0.0, 0.0, 0);
        for (var seed = 1; seed <= seeds; seed++)
        {
            trial.Begin(battle, seed, level);
            // Created after Begin, since constructing an AttentiveBot looks up the current
            // battle's id and targets.
            var bot = make();
            // Copied before the fight, so that the same ships are measured before and after it,
            // even if some are destroyed.
            var own = (SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? []).ToArray();
            Array.ForEach(own, ship => ship.SetIsAutoTriggerTacticalDevice(bot.HasCaptains));
            var whole = Array.ConvertAll(own, static ship => ship.GetMaxHp(SPHpTypeEnum.StructureHp));
            trial.RunToEnd(bot.Play);
            // Ships out of their normal state count as having nothing left.
            var left = Array.ConvertAll(own, static ship => ship.IsInNormalState() ? ship.GetCurHp(SPHpTypeEnum.StructureHp) : 0);
            won += BattleRDataManager.Instance.BattleResultType == BattleResultTypeEnum.Victory ? 1 : 0;
            seconds += BattleTimeManager.Instance.GetFightingCumulativeTime();
            // Share of the whole fleet's hit points, so large ships weigh more than small ones.
            hull += (double)left.Sum() / whole.Sum();
            // Here each ship weighs the same: losses of 25 % and 10 % add up to 0.35 and make the
            // battle costly, although neither ship lost a third by itself.
            costly += left.Zip(whole).Sum(static ship => 1 - (double)ship.First / ship.Second) > Costly ? 1 : 0;
            // Comes last, after the result and the fighting time have been taken from the
            // managers.
            SeededBattle.Leave();
        }

        // Wins and costly battles stay counts, while duration and hull become averages per battle.
        return new Outcome(seeds, won, seconds / seeds, hull / seeds, costly);
    }
}
