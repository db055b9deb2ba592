using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Orv;

/// <summary>
/// Log of the framework. Messages below <see cref="Options.LogLevel"/> are skipped at almost no cost. Errors are always
/// written, with the caller's stack trace.
/// </summary>
public static class Log
{
    public const int TraceLevel = 1;
    public const int DebugLevel = 2;
    public const int InfoLevel = 3;
    public const int WarningLevel = 4;

    /// <summary>Output of the log. Defaults to the engine's log.</summary>
    public static ILog ILog { get; set; } = new EngineLogger();

    public static bool CheckLogLevel(int level) => Options.Instance.LogLevel <= level;

    /// <summary>Logs a message at the debug level. The overload with arguments uses the trace level.</summary>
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

    /// <summary>Logs an exception. If its data contains a stack trace from elsewhere, that is written first.</summary>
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

    /// <summary>Writes the message regardless of the log level.</summary>
    public static void Console(string message)
    {
        if (Options.Instance.Console == 1)
        {
            System.Console.WriteLine(message);
        }

        ILog.Debug(message);
    }

    public static void Console(string format, params object?[] args) => Console(string.Format(format, args));

    /// <summary>Appends the stack trace of the code that called the log.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static string WithCaller(string message) => $"{message}\n{new StackTrace(2, true).ToString().TrimEnd()}";
}
