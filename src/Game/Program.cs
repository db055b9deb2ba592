/*
 * Runs the command line in one of three ways: replays a recording headless, calculates a seeded
 * battle, or plays the game through GameRunner. A calculated battle ends the process if headless;
 * otherwise its replay is handed to GameRunner. The exit code is 0 on success, 1 if Play returns
 * false, 2 for wrong usage, and 3 for missing content, no display or a file error.
 */
using FleetClient.Game;
using FleetClient.LocalServer;
using FleetEngine;
using FleetEngine.Desktop;

ParentConsole.Attach();
try
{
    var options = GameOptions.Parse(args);
    if (options.ShowsHelp)
    {
        Console.WriteLine(GameOptions.Usage);
        return 0;
    }

    var packageFolder = Folders.FindPackage();
    if (!File.Exists(Path.Combine(packageFolder, ApplicationAssets.PackageFile)))
    {
        return Fail(3, $"No game content found in {packageFolder}. Build it: dotnet run --project tools/ContentBuilder");
    }

    if (options.IsHeadless && options.ReplayBytes is { } replayBytes)
    {
        using var simulation = CreateSimulation(packageFolder);
        Console.WriteLine(simulation.Replay(ReplayFile.Read(replayBytes)));
        return 0;
    }

    // Needs both values: a battle without a seed skips this block and goes to GameRunner.
    if (options is { Battle: { } battleId, Seed: { } seed })
    {
        byte[] replay = [];
        using (var simulation = CreateSimulation(packageFolder))
        {
            // A headless run without an output path never uses the replay, so no callback is
            // passed and the array stays empty. In the other cases the callback must fill it
            // before it is written or shown below.
            Console.WriteLine(options is { IsHeadless: true, ReplayOutputPath: null } ? simulation.RunBattle(battleId, seed)
                : simulation.RunBattle(battleId, seed, battleLog => replay = ReplayFile.Write(battleLog)));
        }

        if (options.ReplayOutputPath is { } replayPath)
        {
            File.WriteAllBytes(replayPath, replay);
        }

        if (options.IsHeadless)
        {
            return 0;
        }

        // The battle was calculated in advance and is shown as a replay, so that the frame rate can't change its result.
        options = options.WithReplay(replay);
    }

    using var gameRun = new GameRunner(options, packageFolder);
    return gameRun.Play() ? 0 : 1;
}
catch (UsageException error)
{
    return Fail(2, error.Message);
}
catch (NoDisplayException error)
{
    return Fail(3, error.Message);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    return Fail(3, $"A file can't be read or written: {error.Message}");
}

static SeededBattle CreateSimulation(string packageFolder) =>
    new(packageFolder, Path.Combine(Folders.CreateForProduct(GameRunner.ProductName, packageFolder).Cache, "seeded"));

static int Fail(int exitCode, string message)
{
    Console.Error.WriteLine(message);
    ParentConsole.ShowFatalError(message);
    return exitCode;
}
