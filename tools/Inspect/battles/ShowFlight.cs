/*
 * Plays one battle once per seed and prints a line with the result and the flight log of each run.
 * All runs share one SeededBattle, so each Begin is paired with a Leave before the next seed
 * starts.
 */
using System.Globalization;
using FleetClient.LocalServer;

namespace FleetClient.Inspect.Battles;

public sealed class ShowFlight : ICommand
{
    private const int FirstBattle = 10001;

    public string Name => "battle flight";

    public string Arguments => "[BATTLE] [SEEDS]";

    public string Summary =>
        "Simulates a battle with several seeds and prints ship movement: collisions, sudden course changes, slow flight.";

    public void Run(string[] arguments, TextWriter output)
    {
        // Both arguments are optional, but a seed count needs a battle before it: "10003 5" plays
        // battle 10003 with seeds 1 to 5.
        var (battle, seeds) = (Number(arguments, 0, FirstBattle), Number(arguments, 1, 10));
        using var trial = new SeededBattle(BuiltContent.Package);
        if (!SeededBattle.HasBattle(battle))
        {
            throw new UsageException($"Unknown battle {battle}.");
        }

        for (var seed = 1; seed <= seeds; seed++)
        {
            trial.Begin(battle, seed);
            // A new log for each seed keeps the movement of one run out of the next line.
            var log = new FlightLog();
            trial.RunToEnd(log.Update);
            output.WriteLine($"battle {battle}, seed {seed}: {BattleRDataManager.Instance.BattleResultType}, {log}");
            SeededBattle.Leave();
        }
    }

    private static int Number(string[] arguments, int index, int usual) => index >= arguments.Length ? usual
        : int.TryParse(arguments[index], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number
        : throw new UsageException($"'{arguments[index]}' is not a number.");
}
