using System.Globalization;
using FleetClient.Inspect.Battles;
using FleetClient.LocalServer;

namespace FleetClient.Inspect.Hands;

/// <summary>Whether the missions are hard enough for those who watch and fair to those who play.</summary>
public sealed class TryHands : ICommand
{
    private static readonly Dictionary<string, Func<IHand>> hands = new()
    {
        ["idle"] = static () => new Onlooker(hasCaptains: false),
        ["captains"] = static () => new Onlooker(hasCaptains: true),
        ["attentive"] = static () => new AttentiveHand(),
    };

    /// <summary>The missions in their order, with the level that a player's ships have by then.</summary>
    private static readonly (int Battle, int Level)[] missions =
    [
        (10001, 1), (10002, 1), (10003, 1), (10004, 3), (10005, 3), (10006, 3), (10007, 3), (10008, 6), (10013, 6),
        (10009, 6),
    ];

    public string Name => "hands";

    public string Arguments => "idle|captains|attentive|all MISSION|all [SEEDS]";

    public string Summary => "Has missions played by different hands, with so many seeds each: victories and seconds.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var hand, var mission, .. var rest] || (hand != "all" && !hands.ContainsKey(hand)))
        {
            throw new UsageException($"{Name} {Arguments}");
        }

        var seeds = rest is [var text] && int.TryParse(text, out var number) ? number : 10;
        using var trial = new SeededBattle(BuiltContent.Package);
        foreach (var place in missions)
        {
            if (mission != "all" && mission != place.Battle.ToString(CultureInfo.InvariantCulture))
            {
                continue;
            }

            foreach (var (name, make) in hands)
            {
                if (hand == "all" || hand == name)
                {
                    output.WriteLine($"{place.Battle} {name,-10}{Try(trial, place, make, seeds)}");
                }
            }
        }
    }

    private static string Try(
        SeededBattle trial, (int Battle, int Level) mission, Func<IHand> make, int seeds)
    {
        var (won, seconds, hull) = (0, 0.0, 0.0);
        for (var seed = 1; seed <= seeds; seed++)
        {
            trial.Begin(mission.Battle, seed, mission.Level);
            var hand = make();
            var own = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [];
            own.ForEach(ship => ship.SetIsAutoTriggerTacticalDevice(hand.HasCaptains));
            var whole = own.Sum(static ship => (double)ship.GetMaxHp(SPHpTypeEnum.StructureHp));
            trial.RunToEnd(hand.Play);
            won += BattleRDataManager.Instance.BattleResultType == BattleResultTypeEnum.Victory ? 1 : 0;
            seconds += BattleTimeManager.Instance.GetFightingCumulativeTime();
            hull += (SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
                .Where(static ship => ship.IsInNormalState()).Sum(static ship => ship.GetCurHp(SPHpTypeEnum.StructureHp)) / whole;
            SeededBattle.Leave();
        }

        return string.Create(CultureInfo.InvariantCulture,
            $"{won,3} of {seeds} won, {seconds / seeds,4:0} s, {hull / seeds,4:0%} of the hulls left");
    }
}
