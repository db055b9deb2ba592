namespace Orv;

/// <summary>Output of <see cref="Log"/>, which uses only the overloads without arguments.</summary>
public interface ILog
{
    void Trace(string message);

    void Warning(string message);

    void Info(string message);

    void Debug(string message);

    void Error(string message);

    void Trace(string format, params object?[] args);

    void Warning(string format, params object?[] args);

    void Info(string format, params object?[] args);

    void Debug(string format, params object?[] args);

    void Error(string format, params object?[] args);
}
