using FleetEngine;

namespace FleetClient;

/// <summary>Writes unhandled exceptions to "crash.txt", which players can send to the developers.</summary>
public static class CrashReporter
{
    private const string FileName = "crash.txt";

    private static string path = "";

    /// <summary>Build, operating system and graphics driver.</summary>
    private static string system = "";

    /// <summary>Name of the last player who logged in. Helps the developers to find the account.</summary>
    public static string UserId { get; set; } = "";

    public static void Init()
    {
        path = Path.Combine(EngineHost.Current.Services.Folders.Persistent, FileName);
        system = $"build {App.Build}, {Device.OperatingSystemName}, {Device.GraphicsName}";
        EngineLog.Info(system);
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
    }

    private static void OnUnhandledException(object sender, UnhandledExceptionEventArgs e)
    {
        try
        {
            var header = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {XmlSetting.Instance.version} {UserId}\n{system}";
            File.AppendAllText(path, $"{header}\n{e.ExceptionObject}\n\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The process is ending, so the error can't be reported anywhere.
        }
    }
}
