using System.Text;

namespace FleetEngine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>
/// Writes to the console and to a log file, if one is open. Thread-safe. Null messages are written as empty lines.
/// </summary>
public static class EngineLog
{
    private static readonly Lock gate = new();
    private static StreamWriter? logFile;

    /// <summary>
    /// Sets the console to UTF-8. Otherwise Windows replaces characters that its legacy code pages lack by question
    /// marks.
    /// </summary>
    static EngineLog()
    {
        if (OperatingSystem.IsWindows())
        {
            Console.OutputEncoding = Encoding.UTF8;
        }
    }

    /// <summary>Raised for every message, on the thread that writes it. Handlers must not throw.</summary>
    public static event Action<LogLevel, string>? MessageWritten;

    /// <summary>True to write to the console as well.</summary>
    public static bool WritesToConsole { get; set; } = true;

    /// <summary>Lowest level that is written to the console. The log file contains all messages.</summary>
    public static LogLevel ConsoleLevel { get; set; } = LogLevel.Info;

    public static void Info(object? message) => Write(LogLevel.Info, message);

    public static void Warning(object? message) => Write(LogLevel.Warning, message);

    public static void Error(object? message) => Write(LogLevel.Error, message);

    /// <summary>Logs an exception with its stack trace, and where it happened, such as an object's path.</summary>
    public static void Exception(Exception error, string? source = null) =>
        Write(LogLevel.Error, string.IsNullOrEmpty(source) ? error.ToString() : $"{source}: {error}");

    /// <summary>Starts a new log file at this path. The previous file is renamed to ".old".</summary>
    public static void OpenFile(string path)
    {
        lock (gate)
        {
            logFile?.Dispose();
            logFile = null;
            try
            {
                if (File.Exists(path))
                {
                    File.Move(path, path + ".old", overwrite: true);
                }

                logFile = new StreamWriter(path) { AutoFlush = true };
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine($"The log file can't be created: {error.Message}");
            }
        }
    }

    private static void Write(LogLevel level, object? message)
    {
        var text = message?.ToString() ?? "";
        lock (gate)
        {
            if (WritesToConsole && level >= ConsoleLevel)
            {
                TryWrite(level == LogLevel.Info ? Console.Out : Console.Error, text);
            }

            if (logFile is not null)
            {
                TryWrite(logFile, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level,-7} {text}");
            }
        }

        MessageWritten?.Invoke(level, text);
    }

    /// <summary>
    /// Writes a line and ignores errors. A full or read-only disk or a closed console must not throw in code that only writes
    /// to the log.
    /// </summary>
    private static void TryWrite(TextWriter writer, string line)
    {
        try
        {
            writer.WriteLine(line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
