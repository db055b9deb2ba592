using FleetClient.LocalServer;
using FleetEngine;
using FleetEngine.Desktop;
using vorpack;

namespace FleetClient.Game;

/// <summary>Runs the game once, with or without a window: sets up folders, local servers and engine.</summary>
/// <param name="packageFolder">Folder with the game's built-in content.</param>
internal sealed class GameRunner(GameOptions options, string packageFolder) : IDisposable
{
    public const string ProductName = "FleetClient";

    /// <summary>Cache folder for the headless battles that decide fights on the server.</summary>
    private const string FightsFolder = "fights";

    private readonly string gameTitle = options.Language == PlayerLanguage.English ? "Deep Space Fleet" : "深空舰队";
    private DesktopWindow? window;
    private readonly ArenaAutoPlayer? arenaFight = options is { Arena: true, IsHeadless: true } ? new ArenaAutoPlayer() : null;
    private AutoPlaythrough? playthrough;
    private ScenarioFolder? scenarioFolder;
    private LocalServers? localServices;
    private EngineHost? engine;
    private ServerTakeover? serverTakeover;
    private PlayerFolder? playerFolder;
    private ShutdownSignalHandler? shutdownSignals;

    /// <summary>Folder in which other games find the servers of this one. Null if they aren't shared.</summary>
    private string? sharedFolder;

    /// <summary>
    /// Lock for the shared folders. Released when this game has closed, so that a game started meanwhile waits. Otherwise it
    /// would run as a guest on servers that can't save anything.
    /// </summary>
    private Lazy<IDisposable?>? exitLock;

    /// <summary>Runs the game until it ends. Returns false if an automatic playthrough or arena fight has failed.</summary>
    /// <exception cref="NoDisplayException">The display can't show the game's graphics.</exception>
    public bool Play()
    {
        var host = Open();
        host.RunRealTime(options.Seconds);
        if (options.ScreenshotPath is { } screenshotPath)
        {
            // Read it at the end of the frame, when the image is complete but not yet shown.
            Picture? screenshot = null;
            host.AddSystem(FramePhase.EndOfFrame, () => screenshot = Graphics.ReadScreen());
            host.RunFrames(1);
            screenshot?.Save(screenshotPath);
        }

        return playthrough is not { HasSucceeded: false } && arenaFight is not { HasEnded: false };
    }

    public void Dispose()
    {
        shutdownSignals?.Dispose();
        using var folderLock = exitLock?.Value;
        engine?.Dispose();
        options.DeveloperMode?.Dispose();
        localServices?.Dispose();
        serverTakeover?.Dispose();
        playerFolder?.Dispose();
        scenarioFolder?.Dispose();
    }

    /// <summary>
    /// Opens the window while another thread prepares everything else: it takes a quarter of a second and must happen on
    /// this thread.
    /// </summary>
    private EngineHost Open()
    {
        EngineHost host;
        window = options.IsHeadless ? null : new DesktopWindow(gameTitle, options.Size.Width, options.Size.Height);
        if (window is not null)
        {
            StartupMemory.ReserveManagedHeap(); // no garbage collection before the title screen
        }

        var prepareTask = Task.Factory.StartNew(Prepare, TaskCreationOptions.LongRunning);
        try
        {
            window?.Open();
        }
        finally
        {
            engine = host = prepareTask.GetAwaiter().GetResult();
            host.MainThread.UseCurrentThread();
        }

        if (window is not null && options.DeveloperMode is null)
        {
            JitWarmup.Begin(host.Services.Folders.Cache);
        }

        return host;
    }

    /// <summary>Sets up everything before the first scene.</summary>
    private EngineHost Prepare() => options.DeveloperMode is { } mode ? PrepareDeveloperMode(mode) : PrepareGame();

    private EngineHost PrepareDeveloperMode(IDeveloperMode mode)
    {
        // Developer modes that run at the same time have separate settings.
        var modeFolders =
            Folders.CreateSubfolders(Path.Combine(Folders.CreateForProduct(ProductName, packageFolder).Cache, "rooms"));
        playerFolder = new PlayerFolder(modeFolders with { Package = packageFolder });
        OpenLog(playerFolder.Folders);
        var host = Start(playerFolder.Folders, mode.Scene, ApplyLanguage);
        mode.Begin(host, modeFolders.Persistent);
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
        playthrough = options.TourFolder is { } screenshotFolder ? new AutoPlaythrough(screenshotFolder) : null;
        var quickStart = QuickStart.IsRequested(options) ? new QuickStart(options) : null;
        var folders = Folders.CreateForProduct(ProductName, packageFolder);
        playerFolder = quickStart?.LockFolder(folders);
        folders = playthrough?.GetFolders(folders) ?? quickStart?.GetFolders(playerFolder?.Folders ?? folders) ?? folders;

        // Other games of the same user join the servers of the first one, as a different player.
        sharedFolder = options.IsNormalGame ? folders.Persistent : null;
        var accountsFile = Path.Combine(folders.Persistent, "server", "players.txt");
        // the new servers reuse its ports
        var closingServers = sharedFolder is null ? null : LocalServers.FindShared(sharedFolder);
        var folderLock = sharedFolder is null ? null : LocalServers.AcquireFolderLock(sharedFolder);
        var sharedServers = sharedFolder is null ? null : LocalServers.FindShared(sharedFolder);
        if (sharedFolder is not null)
        {
            playerFolder = new PlayerFolder(folders, isFirst: sharedServers is null);
            folders = playerFolder.Folders;
        }

        if (options.Scenario is { IsFirstStart: true } scenario)
        {
            scenarioFolder = new ScenarioFolder(folders, scenario);
            folders = MinimalPackageInstaller.Install(packageFolder, scenarioFolder.Path);
        }

        OpenLog(folders); // before the servers start, because they log unreadable accounts
        MainLoader.Preload(folders.Package);
        if (options.Server is null && sharedServers is null)
        {
            localServices = OpenServers(folders, accountsFile, previousServers: closingServers);
            options.Scenario?.Prepare(localServices);
            quickStart?.Prepare(localServices);
            if (sharedFolder is not null)
            {
                localServices.Share(sharedFolder);
            }
        }
        else if (sharedServers is not null)
        {
            sharedServers.ReportBattles();
            serverTakeover = new ServerTakeover(
                sharedFolder!, sharedServers, previousServers => OpenServers(folders, accountsFile, previousServers), () =>
                    engine?.MainThread.Post(ReconnectNow));
        }

        folderLock?.Dispose();
        MainLoader.Launch =
            CreateLaunchSettings(localServices?.Launch ?? sharedServers?.Launch, isQuickStart: quickStart is not null);
        var host = Start(folders, Scenes.FirstScene);
        playthrough?.Begin(host);
        quickStart?.Begin(host);
        if (arenaFight is not null)
        {
            host.AddSystem(FramePhase.EndOfFrame, arenaFight.Update);
        }

        host.Start();
        return host;
    }

    /// <summary>Starts the login proxy, login site, content server and game server on this computer.</summary>
    /// <param name="accountsFile">File with the accounts.</param>
    /// <param name="previousServers">Servers of a closing game, whose ports the new ones reuse.</param>
    private LocalServers OpenServers(Folders folders, string accountsFile, ServerAddresses? previousServers)
    {
        var fightsFolder = Path.Combine(folders.Cache, FightsFolder);
        if (playerFolder is not null && Directory.Exists(fightsFolder))
        {
            Directory.Delete(fightsFolder, recursive: true); // left over if the last game was killed
        }

        var servers = new LocalServers(Path.Combine(packageFolder, "..", "server"), accountsFile, previousServers);
        servers.Game.Cache = fightsFolder;
        servers.Web.Proxy.Language = options.Language;
        servers.ReportBattles();
        return servers;
    }

    /// <param name="serverSettings">Settings from the local servers. Null to use those of the command line.</param>
    private LaunchSettings CreateLaunchSettings(LaunchSettings? serverSettings, bool isQuickStart) =>
        (serverSettings ?? new LaunchSettings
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
        EngineLog.ConsoleLevel = options is { IsNormalGame: true, IsHeadless: false } ? LogLevel.Warning : LogLevel.Info;
        EngineLog.OpenFile(Path.Combine(folders.Persistent, "log.txt"));
    }

    /// <summary>Creates the engine for a first scene.</summary>
    private EngineHost Start(Folders folders, string scene, params Action[] hooks)
    {
        var services = window is null
            ? new EngineServices { Folders = folders, ProductName = gameTitle }
            : DesktopServices.Create(folders, gameTitle, window);
        services = playthrough?.ReplaceInput(services) ?? services;
        var host = new EngineHost(
            services with { FirstScene = scene, StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start, .. hooks] });
        exitLock = new Lazy<IDisposable?>(() => sharedFolder is null ? null : LocalServers.AcquireFolderLock(sharedFolder));
        shutdownSignals = new ShutdownSignalHandler(() => _ = exitLock.Value);
        if (window is not null)
        {
            host.AddSystem(FramePhase.Destruction, new StartupMemoryTrimmer().Update);
        }

        if (options.MeasuresStartup)
        {
            host.AddSystem(FramePhase.Destruction, StartupMeasurement.Update);
        }

        if (options.HasDeveloperTools)
        {
            DeveloperAids.Begin(host);
        }

        return host;
    }
}
