/*
 * Maps the framework's log calls onto the engine's info, warning and error outputs, so trace,
 * debug and info messages become indistinguishable there. No level is checked here, because Log
 * does that before calling.
 */
using FleetEngine;

namespace Orv;

/// <summary>Forwards the framework's log messages to <see cref="EngineLog"/>.</summary>
public sealed class EngineLogger : ILog
{
    public void Trace(string message) => EngineLog.Info(message);

    public void Warning(string message) => EngineLog.Warning(message);

    public void Info(string message) => EngineLog.Info(message);

    public void Debug(string message) => EngineLog.Info(message);

    public void Error(string message) => EngineLog.Error(message);

    public void Error(Exception exception) => EngineLog.Exception(exception);

    /// <summary>
    /// The overloads with arguments format here, so literal braces must be doubled. A call without
    /// arguments binds to the string overload, which leaves braces alone.
    /// </summary>
    public void Trace(string format, params object?[] args) => EngineLog.Info(string.Format(format, args));

    public void Warning(string format, params object?[] args) => EngineLog.Warning(string.Format(format, args));

    public void Info(string format, params object?[] args) => EngineLog.Info(string.Format(format, args));

    public void Debug(string format, params object?[] args) => EngineLog.Info(string.Format(format, args));

    public void Error(string format, params object?[] args) => EngineLog.Error(string.Format(format, args));
}
