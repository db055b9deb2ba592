namespace Orv;

/// <summary>The process's options. Ids carry <see cref="Process"/>; the log reads the rest at every call.</summary>
public sealed class Options
{
    public static Options Instance { get; } = new();

    public AppType AppType { get; set; }

    /// <summary>The process number, 18 bits.</summary>
    public int Process { get; set; } = 1;

    public int Develop { get; set; }

    /// <summary>The lowest level that is written: a level constant of <see cref="Log"/>.</summary>
    public int LogLevel { get; set; } = 2;

    /// <summary>1 copies what <see cref="Log.Console(string)"/> writes to the standard output.</summary>
    public int Console { get; set; }

    public string StartConfig { get; set; } = "";

    public int CreateScenes { get; set; } = 1;
}
