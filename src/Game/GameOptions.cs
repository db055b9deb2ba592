using System.Globalization;
using FleetClient.LocalServer;
using FleetEngine.Desktop;

namespace FleetClient.Game;

/// <summary>Parsed command line options.</summary>
internal sealed record GameOptions
{
    public static string Usage { get; } = $"""
        usage: FleetClient.Game [--no-splash] [--headless] [--measure] [--seconds N] [--screenshot FILE] [--server URL]
                                [--try WHAT] [--tour FOLDER] [--battle ID [--seed N [--record FILE]]]
                                [--replay FILE] [--arena] [--map WHERE] [--size WIDTHxHEIGHT]
                                [--language en|zh]
          --no-splash        begins with the login scene
          --headless         runs without a window
          --size 2532x1170   opens the window this large, in place of 1280x720
          --measure          leaves when the game is there, and tells how long that took
          --language en|zh   speaks English or Chinese, in place of the machine's own language
          --seconds N        leaves by itself after N seconds
          --screenshot FILE  saves the last picture as a PNG file before it leaves
          --server URL       asks this login proxy instead of one on this machine; {KeyVariable}
                             holds the key that it knows
          --tour FOLDER      plays by itself as a new player, and saves a picture of each station
          --battle ID        goes straight into a battle, by its number in content/tables/Battle.json
          --seed N           with --battle: both sides fight by themselves as fast as they can, always the same way for
                             the same seed, and one line tells how it ended; in a window that fight is shown then
          --record FILE      with --seed: saves that battle
          --replay FILE      plays a recorded battle; with --headless as fast as it can, and one line tells how it ended.
          --arena            looks for a rival in the arena at once, such as another game on this machine; with
                             --headless the ships fight by themselves, twice, the last fight is watched again, and a line
                             tells how each ended
          --map WHERE        goes straight to a map: a dungeon by its number in content/tables/DungeonSetting.json, or one
                             of the big ones: {string.Join(", ", LobbyNavigation.BigMaps.Keys)}
          --try WHAT         has something go differently:
        {string.Join('\n', StartScenario.All.Select(static scenario => $"      {scenario.Name,-16} {scenario.What}"))}
        {(DeveloperModes.AreAvailable ? DeveloperModes.Usage : "")}
        """;

    /// <summary>Environment variable with the key for an external login proxy.</summary>
    public const string KeyVariable = "FLEET_LOGIN_KEY";

    public bool ShowsSplash { get; private set; } = true;

    public bool IsHeadless { get; private set; }

    public bool Measures { get; private set; }

    /// <summary>Opens the arena directly.</summary>
    public bool Arena { get; private set; }

    /// <summary>
    /// True for a normal game that may share servers with other players' games. With any special option the game needs its
    /// own servers.
    /// </summary>
    public bool IsUsual => Server is null && Scenario is null && Battle is null && Replay is null && Map is null
        && Tour is null && DeveloperMode is null && !Develops;

    /// <summary>A constant of <see cref="PlayersLanguage"/>.</summary>
    public int Language { get; private set; } =
        SystemLanguage.Find().StartsWith("zh", StringComparison.OrdinalIgnoreCase)
            ? PlayersLanguage.Chinese
            : PlayersLanguage.English;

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

    /// <summary>Map to open instead of the login.</summary>
    public string? Map { get; private set; }

    /// <summary>Folder for the screenshots of the automatic playthrough.</summary>
    public string? Tour { get; private set; }

    /// <summary>Developer mode to start instead of the game.</summary>
    public IDeveloperMode? DeveloperMode { get; private set; }

    /// <summary>Adds keyboard shortcuts and debug views for developers.</summary>
    public bool Develops { get; private set; }

    /// <summary>Prints the list of options and exits.</summary>
    public bool AsksForHelp { get; private set; }

    /// <summary>Number of given options that replace the login; only one is allowed.</summary>
    private int Beginnings => new[] { Battle is not null, Replay is not null, Map is not null, Tour is not null, Arena }
        .Count(static isAsked => isAsked);

    /// <summary>Error message if options contradict each other, otherwise null.</summary>
    private string? Conflict => this switch
    {
        { Seed: not null, Battle: null } => "--seed needs --battle.",
        { Record: not null, Seed: null } => "--record needs --battle and --seed.",
        { Beginnings: > 1 } => "Only one of --battle, --replay, --map, --tour and --arena can tell where to begin.",
        { Server: not null } when Battle is not null || Replay is not null || Scenario is not null =>
            "--battle, --replay and --try need the game's own servers, not those of --server.",
        { IsHeadless: true, Screenshot: not null } when Seed is not null || Replay is not null =>
            "With --headless this battle isn't shown, so there is nothing to save with --screenshot.",
        { Develops: true, Server: not null } => "--develop shows nothing of the ships on other servers.",
        { DeveloperMode: not null } when Arena || !(this with { DeveloperMode = null, Develops = false }).IsUsual =>
            "--skills and --sample have neither battles nor maps nor login.",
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
                throw new UsageException($"{word} makes no sense like this. --help tells what does.");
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
            case "--language" when PlayersLanguage.Names.TryGetValue(value, out var language):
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
                    : throw new UsageException($"There is no battle {battle}. --help tells where they stand.");
                return true;
            case "--map":
                Map = LobbyNavigation.HasMap(value) ? value
                    : throw new UsageException($"There is no map {value}. --help tells which there are.");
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

    /// <summary>Checks the path before the battle starts, rather than failing when it is saved.</summary>
    private static string FindRoom(string file)
    {
        var folder = Path.GetDirectoryName(Path.Combine(Environment.CurrentDirectory, file));
        return !Directory.Exists(folder) ? throw new UsageException($"There is no folder for {file}.")
            : Path.GetFileName(file) != "" && !Directory.Exists(file) ? file
            : throw new UsageException($"\"{file}\" is no name of a file.");
    }

    private static byte[] ReadRecord(string file)
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            var battle = RecordFile.Read(bytes).enterData.battleId;
            return SeededBattle.HasBattle(battle) ? bytes
                : throw new InvalidDataException($"There is no battle {battle}.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            throw new UsageException($"{file} holds no battle that could be played: {error.Message}");
        }
    }

    private static (int Width, int Height)? ReadSize(string text) =>
        text.Split('x') is [var width, var height]
        && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out var x) && x is >= 320 and <= 16384
        && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out var y) && y is >= 180 and <= 16384
            ? (x, y) : null;
}
