namespace Orv;

/// <summary>Options of the process: log settings, and the process number, which is part of every id.</summary>
public sealed class Options
{
    public static Options Instance { get; } = new();

    public AppType AppType { get; set; }

    /// <summary>Number of this process, which becomes part of every id. At most 18 bits.</summary>
    public int Process { get; set; } = 1;

    public int Develop { get; set; }

    /// <summary>Minimum level to log: one of the level constants of <see cref="Log"/>.</summary>
    public int LogLevel { get; set; } = 2;

    /// <summary>1 to also write the messages of <see cref="Log.Console(string)"/> to standard output.</summary>
    public int Console { get; set; }

    public string StartConfig { get; set; } = "";

    public int CreateScenes { get; set; } = 1;
}
