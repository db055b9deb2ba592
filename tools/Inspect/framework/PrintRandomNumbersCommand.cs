using System.Globalization;
using Orv;

namespace FleetClient.Inspect.Framework;

public sealed class PrintRandomNumbersCommand : ICommand
{
    public string Name => "framework draws";

    public string Arguments => "SEED MIN MAX [COUNT]";

    public string Summary => "Prints the random integers that a battle with this seed gets.";

    public void Run(string[] arguments, TextWriter output)
    {
        var numbers = arguments.Select(Read).ToArray();
        if (numbers.Length is not (3 or 4) || numbers[1] > numbers[2])
        {
            throw new UsageException("Expected a seed, the minimum, the maximum and optionally a count.");
        }

        MathHelper.InitRandom(numbers[0]);
        var randomNumbers = Enumerable.Range(0, numbers.ElementAtOrDefault(3) is > 0 and var count ? count : 10)
            .Select(_ => MathHelper.RandomRange(numbers[1], numbers[2]));
        output.WriteLine(string.Join(' ', randomNumbers));
    }

    private static int Read(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new UsageException($"'{text}' is not an integer.");
}
