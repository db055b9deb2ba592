using FleetClient.Game;
using FleetClient.LocalServer;
using FleetEngine;
using FleetEngine.Desktop;

ParentConsole.Attach();
try
{
    var options = GameOptions.Read(args);
    if (options.AsksForHelp)
    {
        Console.WriteLine(GameOptions.Usage);
        return 0;
    }

    var package = Folders.FindPackage();
    if (!File.Exists(Path.Combine(package, ApplicationAssets.PackageFile)))
    {
        return Fail(3, $"No game content found in {package}. Build it: dotnet run --project tools/ContentBuilder");
    }

    if (options.IsHeadless && options.Replay is { } recording)
    {
        using var trial = OpenTrial(package);
        Console.WriteLine(trial.Replay(RecordFile.Read(recording)));
        return 0;
    }

    if (options is { Battle: { } battle, Seed: { } seed })
    {
        byte[] record = [];
        using (var trial = OpenTrial(package))
        {
            Console.WriteLine(options is { IsHeadless: true, Record: null } ? trial.Fight(battle, seed)
                : trial.Fight(battle, seed, fought => record = RecordFile.Write(fought)));
        }

        if (options.Record is { } file)
        {
            File.WriteAllBytes(file, record);
        }

        if (options.IsHeadless)
        {
            return 0;
        }

        // The battle was calculated in advance and is shown as a replay, so that the frame rate can't change its result.
        options = options.Showing(record);
    }

    using var run = new GameRun(options, package);
    return run.Play() ? 0 : 1;
}
catch (UsageException mistake)
{
    return Fail(2, mistake.Message);
}
catch (NoDisplayException error)
{
    return Fail(3, error.Message);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    return Fail(3, $"A file can't be read or written: {error.Message}");
}

static SeededBattle OpenTrial(string package) =>
    new(package, Path.Combine(Folders.CreateForProduct(GameRun.Product, package).Cache, "seeded"));

static int Fail(int code, string message)
{
    Console.Error.WriteLine(message);
    ParentConsole.ShowFatalError(message);
    return code;
}
