using FleetClient;
using FleetClient.Game;
using FleetClient.LocalServer;
using FleetEngine;
using FleetEngine.Desktop;
using vorpack;

const string Name = "深空舰队";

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

EngineServices services;
Task<LocalServices>? starting = null;
TrialFolder? installed = null;
Tour? tour = null;
LaunchSettings? shared = null;
string? home = null;
var battle = options.Battle is null && options.Replay is null && !options.Arena ? null
    : new StraightIn(options.Battle, options.Replay, options.Arena);
try
{
    var folders = Folders.ForProduct("FleetClient", package);
    if (options.Tour is { } pictures)
    {
        tour = new Tour(pictures);
        folders = tour.GiveFolders(folders);
    }

    folders = battle?.GiveFolders(folders) ?? folders;

    // Further games of the same user play on the servers of the first, as somebody else.
    home = options.IsUsual ? folders.Persistent : null;
    shared = home is null ? null : LocalServices.FindShared(home);
    if (shared is not null)
    {
        folders = Folders.Below(Path.Combine(folders.Persistent, "guest")) with { Package = package };
    }

    // The servers start while the window opens.
    var players = Path.Combine(folders.Persistent, "server", "players.txt");
    starting = options.Server is null && shared is null
        ? Task.Run(() => new LocalServices(Path.Combine(package, "..", "server"), players))
        : null;
    if (options.Trial is { IsFirstStart: true })
    {
        installed = new TrialFolder(folders, options.Trial);
        folders = SmallPackage.Install(package, installed.Path);
    }

    MainLoader.ReadAhead(folders.Package);
    services = options.IsHeadless
        ? new EngineServices { Folders = folders, ProductName = Name }
        : DesktopServices.Create(folders, Name);
    services = tour?.GiveHands(services) ?? services;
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

using var trialFolder = installed;
using var local = starting?.Result;
if (local is not null)
{
    options.Trial?.Prepare(local);
    battle?.Prepare(local);
    local.RecordBattles();
    if (home is not null)
    {
        local.Share(home);
    }
}

MainLoader.Launch = (local?.Launch ?? shared ?? new LaunchSettings
{
    ProxyUrl = options.Server,
    LoginKey = Environment.GetEnvironmentVariable(GameOptions.KeyVariable),
}) with { ShowsSplash = options.ShowsSplash && battle is null };
EngineLog.OpenFile(Path.Combine(services.Folders.Persistent, "log.txt"));
using var engine = new EngineHost(services with { StartHooks = [Define.NameLayers, BundleLibrary.Start] });
using var signals = new EndSignals();
if (options.Measures)
{
    engine.AddSystem(FramePhase.Destruction, StartMeasure.Step);
}

tour?.Begin(engine);
battle?.Begin(engine);
engine.RunRealTime(options.Seconds);
if (options.Screenshot is { } file)
{
    // The picture is whole at the end of a frame, before it is shown.
    engine.AddSystem(FramePhase.EndOfFrame, () => Graphics.ReadScreen().Save(file));
    engine.RunFrames(1);
}

return tour is { HasSucceeded: false } ? 1 : 0;
