using System.Globalization;

namespace Orv;

/// <summary>
/// A log in a file of its own, which begins empty: one line a message and nothing before it. One thread at a time.
/// </summary>
public sealed class FileLogger(string path) : ILog, System.IDisposable
{
    private readonly StreamWriter stream = new(
        new FileStream(path, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite)) { AutoFlush = true };

    public void Trace(string message) => stream.WriteLine(message);

    public void Warning(string message) => stream.WriteLine(message);

    public void Info(string message) => stream.WriteLine(message);

    public void Debug(string message) => stream.WriteLine(message);

    public void Error(string message) => stream.WriteLine(message);

    public void Trace(string format, params object?[] args) => Write(format, args);

    public void Warning(string format, params object?[] args) => Write(format, args);

    public void Info(string format, params object?[] args) => Write(format, args);

    public void Debug(string format, params object?[] args) => Write(format, args);

    public void Error(string format, params object?[] args) => Write(format, args);

    public void Fatal(string format, params object?[] args) => Write(format, args);

    public void Dispose() => stream.Dispose();

    private void Write(string format, object?[] args) =>
        stream.WriteLine(string.Format(CultureInfo.InvariantCulture, format, args));
}
