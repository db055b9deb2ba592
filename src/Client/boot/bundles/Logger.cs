using FleetEngine;

namespace vorpack;

/// <summary>The library's log. Any thread.</summary>
public static class Logger
{
    /// <summary>Whether informations are written; warnings and errors always are.</summary>
    public static bool Loggable { get; set; } = true;

    public static void E(string format, params ReadOnlySpan<object?> args) =>
        EngineLog.Error(string.Format(format, args));

    public static void W(string format, params ReadOnlySpan<object?> args) =>
        EngineLog.Warning(string.Format(format, args));

    public static void I(string format, params ReadOnlySpan<object?> args)
    {
        if (Loggable)
        {
            EngineLog.Info(string.Format(format, args));
        }
    }
}
