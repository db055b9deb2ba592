/*
 * Repeats one battle with the seeds 1, 2, 3 and so on, and prints the result and movement
 * statistics of each run. The statistics are fed by a callback that RunToEnd receives. The
 * simulation is shared by the runs, so a battle must be ended before the next begins.
 */
using System.Globalization;
using FleetClient.LocalServer;

namespace FleetClient.Inspect.Battles;

public sealed class ShowFlightCommand : ICommand
{
    private const int FirstBattle = 10001;

    public string Name => "battle flight";

    public string Arguments => "[BATTLE] [SEEDS]";

    public string Summary =>
        "Simulates a battle with several seeds and prints ship movement: collisions, sudden course changes, slow flight.";

    public void Run(string[] arguments, TextWriter output)
    {
        var (battleId, seeds) = (ParseNumber(arguments, 0, FirstBattle), ParseNumber(arguments, 1, 10));
        using var simulation = new SeededBattle(BuiltContent.PackageFolder);
        if (!SeededBattle.HasBattle(battleId))
        {
            throw new UsageException($"Unknown battle {battleId}.");
        }

        for (var seed = 1; seed <= seeds; seed++)
        {
            simulation.Begin(battleId, seed);
            var statistics = new FlightStatistics();
            simulation.RunToEnd(statistics.Update);
            // The result is read from the global battle manager, so this comes before EndBattle.
            output.WriteLine($"battle {battleId}, seed {seed}: {BattleRDataManager.Instance.BattleResultType}, {statistics}");
            SeededBattle.EndBattle();
        }
    }

    /// <summary>
    /// A missing argument gives the default. NumberStyles.None accepts digits only, so "-1" and "
    /// 5" are refused.
    /// </summary>
    private static int ParseNumber(string[] arguments, int index, int defaultValue) => index >= arguments.Length ? defaultValue
        : int.TryParse(arguments[index], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number
        : throw new UsageException($"'{arguments[index]}' is not a number.");
}
