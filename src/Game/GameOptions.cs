using System.Globalization;
using FleetClient.LocalServer;
using FleetEngine.Desktop;

namespace FleetClient.Game;

/// <summary>Parsed command line options.</summary>
internal sealed record GameOptions
{
    public static string Usage => $"""
        usage: FleetClient.Game [--no-splash] [--headless] [--measure] [--seconds N] [--screenshot FILE] [--server URL]
                                [--try NAME] [--tour FOLDER] [--battle ID [--seed N [--record FILE]]]
                                [--replay FILE] [--arena] [--map MAP] [--size WIDTHxHEIGHT]
                                [--language en|zh]
          --no-splash        skips the splash screens and starts at the login screen
          --headless         runs without a window
          --size 2532x1170   sets the window size in pixels; default: 1280x720
          --measure          prints the startup time and the memory use, then exits
          --language en|zh   sets the language to English or Chinese; default: the system language
          --seconds N        exits after N seconds
          --screenshot FILE  saves the last frame as a PNG file and exits, after 2 seconds unless --seconds is given
          --server URL       uses this login proxy instead of a local one; the environment variable
                             {KeyVariable} must contain its key
          --tour FOLDER      plays the whole game automatically as a new player and saves screenshots to the folder
          --battle ID        starts a battle; the missions are:
        {ListIds(SeededBattle.Missions)}
          --seed N           with --battle: simulates the battle with AI on both sides, prints the result, and shows the
                             battle unless --headless is given; the same seed always gives the same battle
          --record FILE      with --seed: saves the battle as a replay
          --replay FILE      shows a saved replay; with --headless: simulates it at full speed and prints the result
          --arena            searches for an arena opponent, such as another game on this machine; with --headless: plays
                             two fights automatically, then the replay of the second, and prints each result
          --map MAP          opens a map: {string.Join(", ", LobbyNavigation.BigMaps.Keys)}, or one of the dungeons:
        {ListIds(MapTables.Dungeons.Select(static row => row.dungeonId))}
          --try NAME         simulates a fault or a special situation:
        {string.Join('\n', StartScenario.All.Select(static scenario => $"      {scenario.Name,-16} {scenario.What}"))}
        {(DeveloperModes.AreAvailable ? DeveloperModes.Usage : "")}
        """;

    /// <summary>Environment variable with the key for an external login proxy.</summary>
    public const string KeyVariable = "FLEET_LOGIN_KEY";

    public bool ShowsSplash { get; private set; } = true;

    public bool IsHeadless { get; private set; }

    public bool MeasuresStartup { get; private set; }

    /// <summary>True to open the arena instead of the login.</summary>
    public bool Arena { get; private set; }

    /// <summary>
    /// True for a normal game that may share servers with other players' games. With any special option the game needs its
    /// own servers.
    /// </summary>
    public bool IsNormalGame => Server is null && Scenario is null && Battle is null && ReplayBytes is null && Map is null
        && TourFolder is null && DeveloperMode is null && !HasDeveloperTools;

    /// <summary>
    /// Language of the game's texts, a constant of <see cref="PlayerLanguage"/>. Defaults to the system's language.
    /// </summary>
    public int Language { get; private set; } =
        SystemLanguage.Find().StartsWith("zh", StringComparison.OrdinalIgnoreCase)
            ? PlayerLanguage.Chinese
            : PlayerLanguage.English;

    /// <summary>Initial window size in pixels.</summary>
    public (int Width, int Height) Size { get; private set; } = (1280, 720);

    public double? Seconds { get; private set; }

    public string? ScreenshotPath { get; private set; }

    public string? Server { get; private set; }

    public StartScenario? Scenario { get; private set; }

    /// <summary>Id of the battle to start instead of the login.</summary>
    public int? Battle { get; private set; }

    /// <summary>Seed of a battle that is played automatically. Null for a normal battle.</summary>
    public int? Seed { get; private set; }

    /// <summary>File in which the automatically played battle is saved.</summary>
    public string? ReplayOutputPath { get; private set; }

    /// <summary>Replay to show instead of the login, in the format of <see cref="ReplayFile"/>.</summary>
    public byte[]? ReplayBytes { get; private set; }

    /// <summary>Name or id of the map to open instead of the login.</summary>
    public string? Map { get; private set; }

    /// <summary>Folder for the screenshots of the automatic playthrough.</summary>
    public string? TourFolder { get; private set; }

    /// <summary>Developer mode to start instead of the game.</summary>
    public IDeveloperMode? DeveloperMode { get; private set; }

    /// <summary>True to add keyboard shortcuts and debug views for developers.</summary>
    public bool HasDeveloperTools { get; private set; }

    /// <summary>True to print the list of options and exit.</summary>
    public bool ShowsHelp { get; private set; }

    /// <summary>Number of given options that replace the login; only one is allowed.</summary>
    private int StartOptionCount =>
        new[] { Battle is not null, ReplayBytes is not null, Map is not null, TourFolder is not null, Arena }
        .Count(static isSet => isSet);

    /// <summary>Error message if options contradict each other, otherwise null.</summary>
    private string? ConflictMessage => this switch
    {
        { Seed: not null, Battle: null } => "--seed requires --battle.",
        { ReplayOutputPath: not null, Seed: null } => "--record requires --battle and --seed.",
        { StartOptionCount: > 1 } => "--battle, --replay, --map, --tour and --arena can't be combined.",
        { Server: not null } when Battle is not null || ReplayBytes is not null || Scenario is not null =>
            "--battle, --replay and --try can't be combined with --server: they require the local servers.",
        { IsHeadless: true, ScreenshotPath: not null } when Seed is not null || ReplayBytes is not null =>
            "--screenshot can't be combined with --headless here: the battle is simulated without drawing it.",
        { HasDeveloperTools: true, Server: not null } =>
            "--develop can't be combined with --server: it requires the local servers.",
        { DeveloperMode: not null } when Arena || !(this with { DeveloperMode = null, HasDeveloperTools = false }).IsNormalGame =>
            "--skills and --sample can't be combined with options for battles, maps, login or servers.",
        _ => null,
    };

    /// <exception cref="UsageException">An option is unknown, has an invalid value or contradicts another one.</exception>
    public static GameOptions Parse(string[] arguments)
    {
        var options = new GameOptions();
        var remainingArguments = new Queue<string>(arguments);
        while (remainingArguments.TryDequeue(out var argument))
        {
            // Reject an option as a value: "--record --headless" would otherwise create a file called "--headless".
            if (!options.TryApplySwitch(argument)
                && !(remainingArguments.TryDequeue(out var value) && value != "" && !value.StartsWith("--")
                    && options.TryApplyValue(argument, value)))
            {
                throw new UsageException($"{argument}: unknown option, or missing or invalid value. --help lists all options.");
            }
        }

        options.Seconds ??= options.ScreenshotPath is null ? null : 2;
        return options.ConflictMessage is { } errorMessage ? throw new UsageException(errorMessage) : options;
    }

    /// <summary>Returns these options with a replay instead of the battle.</summary>
    public GameOptions WithReplay(byte[] replay) => this with { Battle = null, Seed = null, ReplayBytes = replay };

    private bool TryApplySwitch(string argument)
    {
        ShowsSplash &= argument != "--no-splash";
        IsHeadless |= argument == "--headless";
        MeasuresStartup |= argument == "--measure";
        Arena |= argument == "--arena";
        ShowsHelp |= argument == "--help";
        return argument is "--no-splash" or "--headless" or "--measure" or "--arena" or "--help"
            || (DeveloperModes.AreAvailable && TryApplyDeveloperMode(argument));
    }

    private bool TryApplyDeveloperMode(string argument)
    {
        HasDeveloperTools |= argument == "--develop";
        DeveloperMode ??= argument == "--skills" ? new SkillTestMode() : null;
        return argument == "--develop" || (argument == "--skills" && DeveloperMode is SkillTestMode);
    }

    private bool TryApplyValue(string option, string value)
    {
        switch (option)
        {
            case "--seconds" when double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds)
                && double.IsFinite(seconds) && seconds >= 0:
                Seconds = seconds;
                return true;
            case "--size" when ReadSize(value) is { } size:
                Size = size;
                return true;
            case "--language" when PlayerLanguage.Names.TryGetValue(value, out var language):
                Language = language;
                return true;
            case "--screenshot":
                ScreenshotPath = CheckOutputPath(value);
                return true;
            case "--server" when Uri.TryCreate(value, UriKind.Absolute, out var server) && server.Scheme is "http" or "https":
                Server = value;
                return true;
            case "--tour":
                TourFolder = value;
                return true;
            case "--battle" when int.TryParse(value, out var battleId):
                Battle = SeededBattle.HasBattle(battleId) ? battleId
                    : throw new UsageException($"--battle {battleId}: unknown id. --help lists the missions.");
                return true;
            case "--map":
                Map = LobbyNavigation.HasMap(value) ? value
                    : throw new UsageException($"--map {value}: unknown map. --help lists the maps.");
                return true;
            case "--seed" when int.TryParse(value, out var seed):
                Seed = seed;
                return true;
            case "--record":
                ReplayOutputPath = CheckOutputPath(value);
                return true;
            case "--replay":
                ReplayBytes = ReadReplay(value);
                return true;
            case "--try":
                Scenario = StartScenario.Find(value);
                return Scenario is not null;
            case "--sample" when DeveloperModes.AreAvailable && DeveloperMode is null && value is "tcp" or "ws":
                DeveloperMode = new SampleGameMode(value);
                return true;
            default:
                return false;
        }
    }

    private static string ListIds(IEnumerable<int> ids) =>
        string.Join(",\n", ids.Chunk(10).Select(static line => new string(' ', 21) + string.Join(", ", line)));

    /// <summary>
    /// Validates the path of an output file. Done before the battle starts, rather than failing when the file is saved.
    /// </summary>
    private static string CheckOutputPath(string file)
    {
        var folder = Path.GetDirectoryName(Path.Combine(Environment.CurrentDirectory, file));
        return !Directory.Exists(folder) ? throw new UsageException($"The folder of {file} doesn't exist.")
            : Path.GetFileName(file) != "" && !Directory.Exists(file) ? file
            : throw new UsageException($"\"{file}\" is not a valid file name.");
    }

    private static byte[] ReadReplay(string file)
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            var battleId = ReplayFile.Read(bytes).enterData.battleId;
            return SeededBattle.HasBattle(battleId) ? bytes
                : throw new InvalidDataException($"unknown battle id {battleId}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            throw new UsageException($"{file} is not a valid replay: {error.Message}");
        }
    }

    private static (int Width, int Height)? ReadSize(string text) =>
        text.Split('x') is [var width, var height]
        && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out var x) && x is >= 320 and <= 16384
        && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out var y) && y is >= 180 and <= 16384
            ? (x, y) : null;
}
