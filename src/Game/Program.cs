using FleetClient.Game;
using FleetClient.LocalServer;
using FleetEngine;
using FleetEngine.Desktop;

if (GameOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine(GameOptions.Usage);
    return 2;
}

var package = Folders.FindPackage();
if (!File.Exists(Path.Combine(package, CarriedAssets.PackageFile)))
{
    Console.Error.WriteLine($"There is no content in {package}. Build it: dotnet run --project tools/ContentBuilder");
    return 3;
}

if (options.Replay is { } wanted && !File.Exists(wanted))
{
    Console.Error.WriteLine($"There is no file {wanted}.");
    return 2;
}

if (options.Battle is { } asked && !SeededBattle.HasBattle(asked))
{
    Console.Error.WriteLine($"There is no battle {asked}. See content/tables/Battle.json.");
    return 2;
}

if (options is { IsHeadless: true, Battle: { } fought, Seed: { } seed })
{
    using var trial = new SeededBattle(package);
    Console.WriteLine(options.Record is not { } kept ? trial.Fight(fought, seed)
        : trial.Fight(fought, seed, record => File.WriteAllBytes(kept, RecordFile.Write(record))));
    return 0;
}

if (options is { IsHeadless: true, Replay: { } recording })
{
    try
    {
        var record = RecordFile.Read(File.ReadAllBytes(recording));
        using var trial = new SeededBattle(package);
        Console.WriteLine(trial.Replay(record));
        return 0;
    }
    catch (Exception error) when (error is InvalidDataException or InvalidOperationException)
    {
        Console.Error.WriteLine($"{recording} can't be played: {error.Message}");
        return 1;
    }
}

if (options is { Battle: { } shown, Seed: { } drawn })
{
    // Fought at once and then shown as it was: so a window, however slow, sees the same battle.
    var file = options.Record ?? Path.Combine(Path.GetTempPath(), $"fleet-battle-{Environment.ProcessId}.zip");
    using (var trial = new SeededBattle(package))
    {
        Console.WriteLine(trial.Fight(shown, drawn, record => File.WriteAllBytes(file, RecordFile.Write(record))));
    }

    options = options.Showing(file);
}

try
{
    using var session = new Session(options, package);
    return session.Play() ? 0 : 1;
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine(error.Message);
    return 3;
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"The game finds no place for its files: {error.Message}");
    return 3;
}
