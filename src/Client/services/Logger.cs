using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The client's log. Writes only while <c>isLog</c> is set in the build settings, except <see cref="LogErrorUnlimited"/>
/// and <see cref="PrintBytes"/>, which always write. Thread-safe.
/// </summary>
public static class Logger
{
    public static bool SaveLog { get; set; }

    public static string LogFilePath =>
        $"{EngineHost.Current.Services.Folders.Persistent}/Log_{DateTime.Now:yyyy-MM-dd}.txt";

    private static bool IsOn => XmlSetting.Instance.isLog;

    public static void Info(object? message) => Write(LogLevel.Info, message);

    public static void Log(object? message) => Write(LogLevel.Info, message);

    public static void Log(params object?[] objects) => WriteList(LogLevel.Info, objects);

    public static void LogFormat(string format, params object?[] args) => WriteFormat(LogLevel.Info, format, args);

    public static void Warnning(object? message) => Write(LogLevel.Warning, message);

    public static void LogWarning(object? message) => Write(LogLevel.Warning, message);

    public static void LogWarning(params object?[] objects) => WriteList(LogLevel.Warning, objects);

    public static void LogWarningFormat(string format, params object?[] args) =>
        WriteFormat(LogLevel.Warning, format, args);

    public static void Error(object? message) => Write(LogLevel.Error, message);

    public static void LogError(object? message) => Write(LogLevel.Error, message);

    public static void LogError(params object?[] objects) => WriteList(LogLevel.Error, objects);

    public static void LogErrorFormat(string format, params object?[] args) =>
        WriteFormat(LogLevel.Error, format, args);

    /// <summary>Logs an error even if logging is switched off.</summary>
    public static void LogErrorUnlimited(object? message) => EngineLog.Error(message);

    /// <summary>Does nothing, like I, W and E below: scripts may contain these calls for debugging.</summary>
    public static void LogWarnUnlimited(params object?[] objects)
    {
    }

    public static void I(params object?[] objects)
    {
    }

    public static void W(params object?[] objects)
    {
    }

    public static void E(params object?[] objects)
    {
    }

    /// <summary>Logs bytes as comma-separated decimal numbers, even if logging is switched off.</summary>
    public static void PrintBytes(byte[] bytes) => EngineLog.Info(Orv.ByteHelper.ToNumbers(bytes));

    private static void Write(LogLevel level, object? message)
    {
        if (IsOn)
        {
            switch (level)
            {
                case LogLevel.Info:
                    EngineLog.Info(message);
                    break;
                case LogLevel.Warning:
                    EngineLog.Warning(message);
                    break;
                default:
                    EngineLog.Error(message);
                    break;
            }
        }
    }

    private static void WriteFormat(LogLevel level, string format, object?[] args)
    {
        if (!IsOn)
        {
            return;
        }

        try
        {
            Write(level, string.Format(CultureInfo.InvariantCulture, format, args));
        }
        catch (Exception error) when (error is FormatException or ArgumentNullException)
        {
            // The text contains braces or has too few arguments: log it unformatted.
            Write(level, format);
        }
    }

    private static void WriteList(LogLevel level, object?[]? objects)
    {
        if (IsOn)
        {
            Write(level, objects switch
            {
                null => null, // a single null argument is passed as a null array
                [] => "需要加转换类型，才能打印",
                _ => string.Concat(objects.Select(Describe)),
            });
        }
    }

    private static string Describe(object? value) => value switch
    {
        null => "null",
        bool flag => flag ? "true" : "false",
        "" => "string=\"\"",
        string text => text,
        Vector2 vector => string.Create(CultureInfo.InvariantCulture, $"({vector.X},{vector.Y})"),
        JsonNode json => $"json:{json.ToJsonString()}\n",
        IList list => $"List:{{{string.Concat(list.Cast<object?>().Select(static item => $"{Text(item)} , "))}}}",
        _ => Text(value),
    } + "  ";

    private static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
