/*
 * Plays one seeded duel between two ships inside a table host, whose RunFrame the simulation
 * receives to advance the battle. The simulation gets the output and writes to it directly.
 */
using System.Globalization;
using FleetClient.Testing;

namespace FleetClient.Inspect.Battles;

public sealed class ShowDuelCommand : ICommand
{
    public string Name => "duel";

    public string Arguments => "SHIP SHIP [--seed NUMBER]";

    public string Summary => "Simulates a duel of two ships and prints each hit. The same seed gives the same duel.";

    public void Run(string[] arguments, TextWriter output)
    {
        // After the two ships come either no options or exactly --seed and a value. A lone --seed
        // is refused.
        if (arguments is not [var left, var right, .. var options] || options is not ([] or ["--seed", _]))
        {
            throw new UsageException($"usage: {Name} {Arguments}");
        }

        var (ships, seed) = ((ParseNumber(left), ParseNumber(right)), options.Length == 0 ? 1 : ParseNumber(options[1]));
        using var host = new TableHost(BuiltContent.PackageFolder);
        // An InvalidOperationException from creating or running the duel ends as a usage error
        // with the same message.
        try
        {
            using var duel = new DuelSimulation(ships, seed, TableHost.RoleId, output, host.RunFrame);
            duel.Run();
        }
        catch (InvalidOperationException error)
        {
            throw new UsageException(error.Message);
        }
    }

    private static int ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number : throw new UsageException($"'{text}' is not a number.");
}
