using FleetClient.LocalServer;
using FleetEngine;
using FleetEngine.Desktop;
using vorpack;

namespace FleetClient.Game;

/// <summary>Runs the game once, with or without a window: sets up folders, local servers and engine.</summary>
/// <param name="package">Folder with the game's built-in content.</param>
internal sealed class GameRun(GameOptions options, string package) : IDisposable
{
    public const string Product = "FleetClient";

    /// <summary>Cache folder for the headless battles that decide fights on the server.</summary>
    private const string FightsFolder = "fights";

    private readonly string name = options.Language == PlayerLanguage.English ? "Deep Space Fleet" : "深空舰队";
    private DesktopWindow? window;
    private readonly ArenaFight? fight = options is { Arena: true, IsHeadless: true } ? new ArenaFight() : null;
    private AutoPlaythrough? playthrough;
    private ScenarioFolder? installed;
    private LocalServices? local;
    private EngineHost? engine;
    private ServerTakeover? takeover;
    private PlayerFolder? player;
    private EndSignals? signals;

    /// <summary>Folder in which other games find the servers of this one. Null if they aren't shared.</summary>
    private string? home;

    /// <summary>
    /// Lock for the shared folders. Released when this game has closed, so that a game started meanwhile waits. Otherwise it
    /// would run as a guest on servers that can't save anything.
    /// </summary>
    private Lazy<IDisposable?>? lastTurn;

    /// <summary>Runs the game until it ends. Returns false if an automatic playthrough or arena fight has failed.</summary>
    /// <exception cref="NoDisplayException">The display can't show the game's graphics.</exception>
    public bool Play()
    {
        var game = Open();
        game.RunRealTime(options.Seconds);
        if (options.Screenshot is { } file)
        {
            // Save at the end of the frame, when the image is complete but not yet shown.
            game.AddSystem(FramePhase.EndOfFrame, () => Graphics.ReadScreen().Save(file));
            game.RunFrames(1);
        }

        return playthrough is not { HasSucceeded: false } && fight is not { HasEnded: false };
    }

    public void Dispose()
    {
        signals?.Dispose();
        using var turn = lastTurn?.Value;
        engine?.Dispose();
        options.DeveloperMode?.Dispose();
        local?.Dispose();
        takeover?.Dispose();
        player?.Dispose();
        installed?.Dispose();
    }

    /// <summary>
    /// Opens the window while another thread prepares everything else: it takes a quarter of a second and must happen on
    /// this thread.
    /// </summary>
    private EngineHost Open()
    {
        EngineHost game;
        window = options.IsHeadless ? null : new DesktopWindow(name, options.Size.Width, options.Size.Height);
        if (window is not null)
        {
            StartupMemory.ReserveManagedHeap(); // no garbage collection before the title screen
        }

        var preparing = Task.Factory.StartNew(Prepare, TaskCreationOptions.LongRunning);
        try
        {
            window?.Open();
        }
        finally
        {
            engine = game = preparing.GetAwaiter().GetResult();
            game.MainThread.UseCurrentThread();
        }

        if (window is not null && options.DeveloperMode is null)
        {
            JitWarmup.Begin(game.Services.Folders.Cache);
        }

        return game;
    }

    /// <summary>Sets up everything before the first scene.</summary>
    private EngineHost Prepare() => options.DeveloperMode is { } mode ? PrepareDeveloperMode(mode) : PrepareGame();

    private EngineHost PrepareDeveloperMode(IDeveloperMode mode)
    {
        // Developer modes that run at the same time have separate settings.
        var rooms = Folders.Below(Path.Combine(Folders.CreateForProduct(Product, package).Cache, "rooms"));
        player = new PlayerFolder(rooms with { Package = package });
        OpenLog(player.Folders);
        var host = Start(player.Folders, mode.Scene, ApplyLanguage);
        mode.Begin(host, rooms.Persistent);
        host.Start();
        return host;
    }

    /// <summary>
    /// Sets the language in developer modes, which skip the game's normal startup. Call after static data was reset.
    /// </summary>
    private void ApplyLanguage()
    {
        XmlSetting.Instance.Language = options.Language;
        PlayerLanguage.Apply();
    }

    private EngineHost PrepareGame()
    {
        playthrough = options.Tour is { } pictures ? new AutoPlaythrough(pictures) : null;
        var straight = QuickStart.IsAsked(options) ? new QuickStart(options) : null;
        var folders = Folders.CreateForProduct(Product, package);
        player = straight?.LockFolder(folders);
        folders = playthrough?.GiveFolders(folders) ?? straight?.GiveFolders(player?.Folders ?? folders) ?? folders;

        // Other games of the same user join the servers of the first one, as a different player.
        home = options.IsUsual ? folders.Persistent : null;
        var players = Path.Combine(folders.Persistent, "server", "players.txt");
        var closing = home is null ? null : LocalServices.FindShared(home); // the new servers reuse its ports
        var turn = home is null ? null : LocalServices.WaitForTurn(home);
        var shared = home is null ? null : LocalServices.FindShared(home);
        if (home is not null)
        {
            player = new PlayerFolder(folders, isFirst: shared is null);
            folders = player.Folders;
        }

        if (options.Scenario is { IsFirstStart: true } scenario)
        {
            installed = new ScenarioFolder(folders, scenario);
            folders = SmallPackage.Install(package, installed.Path);
        }

        OpenLog(folders); // before the servers start, because they log unreadable accounts
        MainLoader.Preload(folders.Package);
        if (options.Server is null && shared is null)
        {
            local = OpenServers(folders, players, former: closing);
            options.Scenario?.Prepare(local);
            straight?.Prepare(local);
            if (home is not null)
            {
                local.Share(home);
            }
        }
        else if (shared is not null)
        {
            shared.RecordBattles();
            takeover = new ServerTakeover(
                home!, shared, former => OpenServers(folders, players, former), () => engine?.MainThread.Post(ReconnectNow));
        }

        turn?.Dispose();
        MainLoader.Launch = CreateLaunchSettings(local?.Launch ?? shared?.Launch, isQuickStart: straight is not null);
        var host = Start(folders, Scenes.FirstScene);
        playthrough?.Begin(host);
        straight?.Begin(host);
        if (fight is not null)
        {
            host.AddSystem(FramePhase.EndOfFrame, fight.Step);
        }

        host.Start();
        return host;
    }

    /// <summary>Starts the login proxy, login site, content server and game server on this computer.</summary>
    /// <param name="players">File with the accounts.</param>
    /// <param name="former">Servers of a closing game, whose ports the new ones reuse.</param>
    private LocalServices OpenServers(Folders folders, string players, SharedServers? former)
    {
        var fights = Path.Combine(folders.Cache, FightsFolder);
        if (player is not null && Directory.Exists(fights))
        {
            Directory.Delete(fights, recursive: true); // left over if the last game was killed
        }

        var servers = new LocalServices(Path.Combine(package, "..", "server"), players, former);
        servers.Game.Cache = fights;
        servers.Web.Proxy.Language = options.Language;
        servers.RecordBattles();
        return servers;
    }

    /// <param name="ofServers">Settings from the local servers. Null to use those of the command line.</param>
    private LaunchSettings CreateLaunchSettings(LaunchSettings? ofServers, bool isQuickStart) =>
        (ofServers ?? new LaunchSettings
        {
            ProxyUrl = options.Server,
            LoginKey = Environment.GetEnvironmentVariable(GameOptions.KeyVariable),
        }) with
        {
            ShowsSplash = options.ShowsSplash && !isQuickStart,
            ShowsTutorial = !isQuickStart,
            Language = options.Language,
        };

    /// <summary>
    /// Reconnects to the game server. Otherwise the client would notice the lost connection only after up to 18 s.
    /// </summary>
    private static void ReconnectNow()
    {
        if (HeartBeatManager.Instance.IsConnectGameServerSuccess)
        {
            NetworkEvents.Disconnect.Raise();
        }
    }

    /// <summary>Opens the log file. In a normal game, the console only shows warnings and errors.</summary>
    private void OpenLog(Folders folders)
    {
        EngineLog.ConsoleLevel = options is { IsUsual: true, IsHeadless: false } ? LogLevel.Warning : LogLevel.Info;
        EngineLog.OpenFile(Path.Combine(folders.Persistent, "log.txt"));
    }

    /// <summary>Creates the engine for a first scene.</summary>
    private EngineHost Start(Folders folders, string scene, params Action[] hooks)
    {
        var services = window is null
            ? new EngineServices { Folders = folders, ProductName = name }
            : DesktopServices.Create(folders, name, window);
        services = playthrough?.GiveHands(services) ?? services;
        var host = new EngineHost(
            services with { FirstScene = scene, StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start, .. hooks] });
        lastTurn = new Lazy<IDisposable?>(() => home is null ? null : LocalServices.WaitForTurn(home));
        signals = new EndSignals(() => _ = lastTurn.Value);
        if (window is not null)
        {
            host.AddSystem(FramePhase.Destruction, new TitleRest().Step);
        }

        if (options.Measures)
        {
            host.AddSystem(FramePhase.Destruction, StartMeasure.Step);
        }

        if (options.Develops)
        {
            DeveloperAids.Begin(host);
        }

        return host;
    }
}
