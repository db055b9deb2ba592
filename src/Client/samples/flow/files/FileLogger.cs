/*
 * Sends log messages of all levels to one shared writer, without adding the level or a time. Plain
 * messages are written unchanged, while the overloads with arguments go through Write. After
 * Dispose, logging throws.
 */
using System.Globalization;

namespace Orv;

/// <summary>Writes log messages to a file, which is overwritten at the start. Not thread-safe.</summary>
public sealed class FileLogger(string path) : ILog, System.IDisposable
{
    /// <summary>
    /// AutoFlush hands each message to the file at once, so a crash of the program doesn't lose
    /// buffered lines. FileShare.ReadWrite lets other programs open the log meanwhile.
    /// </summary>
    private readonly StreamWriter writer = new(
        new FileStream(path, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite)) { AutoFlush = true };

    public void Trace(string message) => writer.WriteLine(message);

    public void Warning(string message) => writer.WriteLine(message);

    public void Info(string message) => writer.WriteLine(message);

    public void Debug(string message) => writer.WriteLine(message);

    public void Error(string message) => writer.WriteLine(message);

    public void Trace(string format, params object?[] args) => Write(format, args);

    public void Warning(string format, params object?[] args) => Write(format, args);

    public void Info(string format, params object?[] args) => Write(format, args);

    public void Debug(string format, params object?[] args) => Write(format, args);

    public void Error(string format, params object?[] args) => Write(format, args);

    /// <summary>
    /// Has no plain overload, so literal braces must be doubled even without arguments.
    /// </summary>
    public void Fatal(string format, params object?[] args) => Write(format, args);

    public void Dispose() => writer.Dispose();

    /// <summary>
    /// The invariant culture keeps numbers independent of the system's language: 1.5 is never
    /// written as "1,5".
    /// </summary>
    private void Write(string format, object?[] args) =>
        writer.WriteLine(string.Format(CultureInfo.InvariantCulture, format, args));
}
