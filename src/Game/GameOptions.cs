using System.Globalization;
using FleetClient.LocalServer;
using FleetEngine.Desktop;

namespace FleetClient.Game;

/// <summary>Parsed command line options.</summary>
internal sealed record GameOptions
{
    public static string Usage { get; } = $"""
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
          --battle ID        starts a battle; the ids are in content/tables/Battle.json
          --seed N           with --battle: simulates the battle with AI on both sides, prints the result, and shows the
                             battle unless --headless is given; the same seed always gives the same battle
          --record FILE      with --seed: saves the battle as a replay
          --replay FILE      shows a saved replay; with --headless: simulates it at full speed and prints the result
          --arena            searches for an arena opponent, such as another game on this machine; with --headless: plays
                             two fights automatically, then the replay of the second, and prints each result
          --map MAP          opens a map: an id from content/tables/DungeonSetting.json, or one of
                             {string.Join(", ", LobbyNavigation.BigMaps.Keys)}
          --try NAME         simulates a fault or a special situation:
        {string.Join('\n', StartScenario.All.Select(static scenario => $"      {scenario.Name,-16} {scenario.What}"))}
        {(DeveloperModes.AreAvailable ? DeveloperModes.Usage : "")}
        """;

    /// <summary>Environment variable with the key for an external login proxy.</summary>
    public const string KeyVariable = "FLEET_LOGIN_KEY";

    public bool ShowsSplash { get; private set; } = true;

    public bool IsHeadless { get; private set; }

    public bool Measures { get; private set; }

    /// <summary>True to open the arena instead of the login.</summary>
    public bool Arena { get; private set; }

    /// <summary>
    /// True for a normal game that may share servers with other players' games. With any special option the game needs its
    /// own servers.
    /// </summary>
    public bool IsUsual => Server is null && Scenario is null && Battle is null && Replay is null && Map is null
        && Tour is null && DeveloperMode is null && !Develops;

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

    public string? Screenshot { get; private set; }

    public string? Server { get; private set; }

    public StartScenario? Scenario { get; private set; }

    /// <summary>Id of the battle to start instead of the login.</summary>
    public int? Battle { get; private set; }

    /// <summary>Seed of a battle that is played automatically. Null for a normal battle.</summary>
    public int? Seed { get; private set; }

    /// <summary>File in which the automatically played battle is saved.</summary>
    public string? Record { get; private set; }

    /// <summary>Replay to show instead of the login, in the format of <see cref="RecordFile"/>.</summary>
    public byte[]? Replay { get; private set; }

    /// <summary>Name or id of the map to open instead of the login.</summary>
    public string? Map { get; private set; }

    /// <summary>Folder for the screenshots of the automatic playthrough.</summary>
    public string? Tour { get; private set; }

    /// <summary>Developer mode to start instead of the game.</summary>
    public IDeveloperMode? DeveloperMode { get; private set; }

    /// <summary>True to add keyboard shortcuts and debug views for developers.</summary>
    public bool Develops { get; private set; }

    /// <summary>True to print the list of options and exit.</summary>
    public bool AsksForHelp { get; private set; }

    /// <summary>Number of given options that replace the login; only one is allowed.</summary>
    private int Beginnings => new[] { Battle is not null, Replay is not null, Map is not null, Tour is not null, Arena }
        .Count(static isAsked => isAsked);

    /// <summary>Error message if options contradict each other, otherwise null.</summary>
    private string? Conflict => this switch
    {
        { Seed: not null, Battle: null } => "--seed requires --battle.",
        { Record: not null, Seed: null } => "--record requires --battle and --seed.",
        { Beginnings: > 1 } => "--battle, --replay, --map, --tour and --arena can't be combined.",
        { Server: not null } when Battle is not null || Replay is not null || Scenario is not null =>
            "--battle, --replay and --try can't be combined with --server: they require the local servers.",
        { IsHeadless: true, Screenshot: not null } when Seed is not null || Replay is not null =>
            "--screenshot can't be combined with --headless here: the battle is simulated without drawing it.",
        { Develops: true, Server: not null } => "--develop can't be combined with --server: it requires the local servers.",
        { DeveloperMode: not null } when Arena || !(this with { DeveloperMode = null, Develops = false }).IsUsual =>
            "--skills and --sample can't be combined with options for battles, maps, login or servers.",
        _ => null,
    };

    /// <exception cref="UsageException">An option is unknown, has an invalid value or contradicts another one.</exception>
    public static GameOptions Read(string[] words)
    {
        var options = new GameOptions();
        var left = new Queue<string>(words);
        while (left.TryDequeue(out var word))
        {
            // Reject an option as a value: "--record --headless" would otherwise create a file called "--headless".
            if (!options.TakeSwitch(word)
                && !(left.TryDequeue(out var value) && value != "" && !value.StartsWith("--") && options.TakeValue(word, value)))
            {
                throw new UsageException($"{word}: unknown option, or missing or invalid value. --help lists all options.");
            }
        }

        options.Seconds ??= options.Screenshot is null ? null : 2;
        return options.Conflict is { } conflict ? throw new UsageException(conflict) : options;
    }

    /// <summary>Returns these options with a replay instead of the battle.</summary>
    public GameOptions Showing(byte[] record) => this with { Battle = null, Seed = null, Replay = record };

    private bool TakeSwitch(string word)
    {
        ShowsSplash &= word != "--no-splash";
        IsHeadless |= word == "--headless";
        Measures |= word == "--measure";
        Arena |= word == "--arena";
        AsksForHelp |= word == "--help";
        return word is "--no-splash" or "--headless" or "--measure" or "--arena" or "--help"
            || (DeveloperModes.AreAvailable && TakeDeveloperMode(word));
    }

    private bool TakeDeveloperMode(string word)
    {
        Develops |= word == "--develop";
        DeveloperMode ??= word == "--skills" ? new SkillTestMode() : null;
        return word == "--develop" || (word == "--skills" && DeveloperMode is SkillTestMode);
    }

    private bool TakeValue(string word, string value)
    {
        switch (word)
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
                Screenshot = FindRoom(value);
                return true;
            case "--server" when Uri.TryCreate(value, UriKind.Absolute, out var server) && server.Scheme is "http" or "https":
                Server = value;
                return true;
            case "--tour":
                Tour = value;
                return true;
            case "--battle" when int.TryParse(value, out var battle):
                Battle = SeededBattle.HasBattle(battle) ? battle
                    : throw new UsageException($"--battle {battle}: unknown id. The ids are in content/tables/Battle.json.");
                return true;
            case "--map":
                Map = LobbyNavigation.HasMap(value) ? value
                    : throw new UsageException($"--map {value}: unknown map. --help lists the maps.");
                return true;
            case "--seed" when int.TryParse(value, out var seed):
                Seed = seed;
                return true;
            case "--record":
                Record = FindRoom(value);
                return true;
            case "--replay":
                Replay = ReadRecord(value);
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

    /// <summary>
    /// Validates the path of an output file. Done before the battle starts, rather than failing when the file is saved.
    /// </summary>
    private static string FindRoom(string file)
    {
        var folder = Path.GetDirectoryName(Path.Combine(Environment.CurrentDirectory, file));
        return !Directory.Exists(folder) ? throw new UsageException($"The folder of {file} doesn't exist.")
            : Path.GetFileName(file) != "" && !Directory.Exists(file) ? file
            : throw new UsageException($"\"{file}\" is not a valid file name.");
    }

    private static byte[] ReadRecord(string file)
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            var battle = RecordFile.Read(bytes).enterData.battleId;
            return SeededBattle.HasBattle(battle) ? bytes
                : throw new InvalidDataException($"unknown battle id {battle}");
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
