using System.Text;

namespace FleetEngine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>
/// The engine's log, to the console and, once it has one, to a file. Any thread may write; an absent message is an
/// empty one.
/// </summary>
public static class EngineLog
{
    private static readonly Lock Gate = new();
    private static StreamWriter? file;

    /// <summary>Windows would show what its old code pages lack as question marks.</summary>
    static EngineLog()
    {
        if (OperatingSystem.IsWindows())
        {
            Console.OutputEncoding = Encoding.UTF8;
        }
    }

    /// <summary>Told of every line, on the thread that writes it. Listeners must not throw.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Whether lines go to the console as well.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Info(object? message) => Write(LogLevel.Info, message);

    public static void Warning(object? message) => Write(LogLevel.Warning, message);

    public static void Error(object? message) => Write(LogLevel.Error, message);

    /// <summary>Writes an error with its stack, and where it happened, such as an object's path.</summary>
    public static void Exception(Exception error, string? place = null) =>
        Write(LogLevel.Error, string.IsNullOrEmpty(place) ? error.ToString() : $"{place}: {error}");

    /// <summary>Writes to this file from now on, beginning it anew; the one before is kept as ".old".</summary>
    public static void OpenFile(string path)
    {
        lock (Gate)
        {
            file?.Dispose();
            file = null;
            try
            {
                if (File.Exists(path))
                {
                    File.Move(path, path + ".old", overwrite: true);
                }

                file = new StreamWriter(path) { AutoFlush = true };
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine($"There is no log file: {error.Message}");
            }
        }
    }

    private static void Write(LogLevel level, object? message)
    {
        var text = message?.ToString() ?? "";
        lock (Gate)
        {
            if (ToConsole)
            {
                TryWrite(level == LogLevel.Info ? Console.Out : Console.Error, text);
            }

            if (file is not null)
            {
                TryWrite(file, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level,-7} {text}");
            }
        }

        Written?.Invoke(level, text);
    }

    /// <summary>A full disk or a closed console must not stop whoever has something to say.</summary>
    private static void TryWrite(TextWriter writer, string line)
    {
        try
        {
            writer.WriteLine(line);
        }
        catch (IOException)
        {
        }
    }
}
