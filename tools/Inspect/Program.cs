using FleetClient.Inspect;
using FleetClient.LocalServer;
using FleetEngine;

// Developer tool that inspects messages, tables and battles: "dotnet run --project tools/Inspect" lists the commands. Its
// output is English, so the names of ships and devices are set to English as well.
(BattleTables.Language, TranslatedText.Chosen) = ("en", 1);

var commands = typeof(ICommand).Assembly.GetTypes()
    .Where(type => type.IsClass && typeof(ICommand).IsAssignableFrom(type))
    .Select(type => (ICommand)Activator.CreateInstance(type)!)
    .OrderBy(command => command.Name, StringComparer.Ordinal)
    .ToList();

foreach (var command in commands)
{
    var nameParts = command.Name.Split(' ');
    if (!args.Take(nameParts.Length).SequenceEqual(nameParts))
    {
        continue;
    }

    try
    {
        command.Run(args[nameParts.Length..], Console.Out);
        return 0;
    }
    catch (Exception error) when (error is UsageException or IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
}

foreach (var command in commands)
{
    Console.WriteLine($"{command.Name} {command.Arguments}".TrimEnd());
    Console.WriteLine($"    {command.Summary}");
}

return args.Length == 0 ? 0 : 1;
