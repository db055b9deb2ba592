using FleetEngine;

namespace vorpack;

/// <summary>Log of the asset library. Thread-safe.</summary>
public static class Logger
{
    /// <summary>True to write info messages. Warnings and errors are always written.</summary>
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
