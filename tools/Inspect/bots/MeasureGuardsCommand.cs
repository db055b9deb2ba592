/*
 * Pits fleets of several progress levels against a list of map guards and prints a summary for
 * each level. For each seed a new fleet fights the guards in the given order, and the seed counts
 * as won only if it beats them all. Wins and remaining hit points are added up over the seeds.
 */
using System.Globalization;
using FleetClient.Inspect.Battles;
using FleetClient.LocalServer;
using FleetClient.Testing;

namespace FleetClient.Inspect.Bots;

/// <summary>Measures how strong map guards are for players with different progress.</summary>
public sealed class MeasureGuardsCommand : ICommand
{
    /// <summary>Latest mission that the player has reached, and the level of his ships and devices.</summary>
    private static readonly (int Mission, int Level)[] playerLevels =
        [(10001, 1), (10004, 3), (10007, 6), (10009, 9), (10009, 13)];

    public string Name => "guards";

    public string Arguments => "GUARD[,GUARD ...] [SEEDS]";

    public string Summary =>
        "Simulates fights between players' fleets and map guards (ids in DungeonElement): "
        + "victories and remaining hit points.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var names, .. var rest] || rest is not ([] or [_]))
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        var (guardIds, seeds) = (names.Split(',').Select(ParseNumber).ToList(), rest is [var text] ? ParseNumber(text) : 5);
        // Joining evaluates the strengths at once, so an id without a strength ends the command
        // before a fight is simulated.
        output.WriteLine(string.Join(", ", guardIds.Select(static guard =>
            $"{guard}: strength "
                + $"{FleetSimulation.GetGuardPower(guard) ?? throw new UsageException($"{guard} is not a guard.")}")));
        using var simulation = new SeededBattle(BuiltContent.PackageFolder);
        foreach (var (mission, level) in playerLevels)
        {
            var (victories, remainingHp, strength) = (0, 0.0, 0);
            for (var seed = 1; seed <= seeds; seed++)
            {
                // A new fleet for each seed, so that losses from one series of fights don't carry
                // over to the next.
                var fleet = new FleetSimulation(mission, level);
                // TrueForAll stops at the first guard that isn't beaten: if the second of three
                // wins, the third is not fought and the seed adds 0.
                victories += guardIds.TrueForAll(guard => fleet.FightGuard(simulation, guard, seed)) ? 1 : 0;
                (remainingHp, strength) = (remainingHp + fleet.Left, fleet.Strength);
            }

            // The hit points are an average over won and lost seeds alike, whereas the strength is
            // that of the last seed's fleet.
            output.WriteLine(string.Create(
                CultureInfo.InvariantCulture,
                $"  level {level,2}, strength {strength,6}: {victories} of {seeds} won, {remainingHp / seeds,4:0%} left"));
        }
    }

    private static int ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number : throw new UsageException($"'{text}' is not a number.");
}
