using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// The framework's log. A message below <see cref="Options.LogLevel"/> costs one comparison; errors are always
/// written, with the caller's stack trace.
/// </summary>
public static class Log
{
    public const int TraceLevel = 1;
    public const int DebugLevel = 2;
    public const int InfoLevel = 3;
    public const int WarningLevel = 4;

    /// <summary>What writes the lines; the engine's log unless the application says otherwise.</summary>
    public static ILog ILog { get; set; } = new EngineLogger();

    public static bool CheckLogLevel(int level) => Options.Instance.LogLevel <= level;

    /// <summary>Written from the debug level on, unlike the form with arguments.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Trace(string message)
    {
        if (CheckLogLevel(DebugLevel))
        {
            ILog.Trace(WithCaller(message));
        }
    }

    public static void Debug(string message)
    {
        if (CheckLogLevel(DebugLevel))
        {
            ILog.Debug(message);
        }
    }

    public static void Info(string message)
    {
        if (CheckLogLevel(InfoLevel))
        {
            ILog.Info(message);
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void TraceInfo(string message)
    {
        if (CheckLogLevel(InfoLevel))
        {
            ILog.Trace(WithCaller(message));
        }
    }

    public static void Warning(string message)
    {
        if (CheckLogLevel(WarningLevel))
        {
            ILog.Warning(message);
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Error(string message) => ILog.Error(WithCaller(message));

    /// <summary>Writes the exception, after the stack trace that its data may carry from elsewhere.</summary>
    public static void Error(Exception exception)
    {
        var origin = exception.Data["StackTrace"];
        ILog.Error(origin == null ? exception.ToString() : $"{origin}\n{exception}");
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Trace(string format, params object?[] args)
    {
        if (CheckLogLevel(TraceLevel))
        {
            ILog.Trace(WithCaller(string.Format(format, args)));
        }
    }

    public static void Warning(string format, params object?[] args)
    {
        if (CheckLogLevel(WarningLevel))
        {
            ILog.Warning(string.Format(format, args));
        }
    }

    public static void Info(string format, params object?[] args)
    {
        if (CheckLogLevel(InfoLevel))
        {
            ILog.Info(string.Format(format, args));
        }
    }

    public static void Debug(string format, params object?[] args)
    {
        if (CheckLogLevel(DebugLevel))
        {
            ILog.Debug(string.Format(format, args));
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Error(string format, params object?[] args) =>
        ILog.Error(WithCaller(string.Format(format, args)));

    /// <summary>Always written, whatever the level.</summary>
    public static void Console(string message)
    {
        if (Options.Instance.Console == 1)
        {
            System.Console.WriteLine(message);
        }

        ILog.Debug(message);
    }

    public static void Console(string format, params object?[] args) => Console(string.Format(format, args));

    /// <summary>Adds the stack of whoever called the log.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static string WithCaller(string message) => $"{message}\n{new StackTrace(2, true).ToString().TrimEnd()}";
}
