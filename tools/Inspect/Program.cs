using FleetClient.Inspect;
using FleetClient.LocalServer;
using FleetEngine;

// Looks into the client's messages and tables: "dotnet run --project tools/Inspect" lists the commands.
// What it says is English, so the names of ships and devices should be, too.
(BattleTables.Language, Wordings.Chosen) = ("en", 1);

var commands = typeof(ICommand).Assembly.GetTypes()
    .Where(type => type.IsClass && typeof(ICommand).IsAssignableFrom(type))
    .Select(type => (ICommand)Activator.CreateInstance(type)!)
    .OrderBy(command => command.Name, StringComparer.Ordinal)
    .ToList();

foreach (var command in commands)
{
    var words = command.Name.Split(' ');
    if (!args.Take(words.Length).SequenceEqual(words))
    {
        continue;
    }

    try
    {
        command.Run(args[words.Length..], Console.Out);
        return 0;
    }
    catch (Exception mistake) when (mistake is UsageException or IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine(mistake.Message);
        return 1;
    }
}

foreach (var command in commands)
{
    Console.WriteLine($"{command.Name} {command.Arguments}".TrimEnd());
    Console.WriteLine($"    {command.Summary}");
}

return args.Length == 0 ? 0 : 1;
