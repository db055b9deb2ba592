using FleetEngine;

namespace FleetClient;

/// <summary>Keeps what ended the process: a file with the error, for the player to send.</summary>
public static class CrashReporter
{
    private const string FileName = "crash.txt";

    private static string path = "";

    /// <summary>The player's name for later reports.</summary>
    public static string UserId { get; set; } = "";

    public static void Init()
    {
        path = Path.Combine(EngineHost.Current.Services.Folders.Persistent, FileName);
        AppDomain.CurrentDomain.UnhandledException -= Report;
        AppDomain.CurrentDomain.UnhandledException += Report;
    }

    private static void Report(object sender, UnhandledExceptionEventArgs e)
    {
        try
        {
            var head = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {XmlSetting.Instance.version} {UserId}";
            File.AppendAllText(path, $"{head}\n{e.ExceptionObject}\n\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // There is nobody left to tell.
        }
    }
}
