/*
 * Init opens a file named after the current second, WriteLogToText adds flushed lines to it, and
 * Destroy closes it; before Init and after Destroy, lines are dropped without an error.
 */
using System.Globalization;
using FleetEngine;

namespace FleetClient;

/// <summary>Writes lines to a separate log file and flushes after each one.</summary>
public sealed class MultiThreadLogger : BaseSingleton<MultiThreadLogger>
{
    private StreamWriter? streamWriter;

    public static string LogFilePath => $"{EngineHost.Current.Services.Folders.Persistent}/MultiThreadLogger/";

    /// <summary>
    /// Built from the clock at each read, so two reads can differ; Init reads it once.
    /// </summary>
    public static string LogFileName => $"/MultiThreadLogger_{DateTime.Now:yyyy-MM-dd-HH-mm-ss}.txt";

    public void Init()
    {
        Directory.CreateDirectory(LogFilePath);
        streamWriter = new StreamWriter(LogFilePath + LogFileName) { AutoFlush = true };
    }

    public void WriteLogToText(string log, LogLevel logType) =>
        streamWriter?.WriteLine(string.Create(CultureInfo.CurrentCulture, $"{DateTime.Now:G}: {logType}: {log}"));

    public override void Destroy()
    {
        streamWriter?.Dispose();
        streamWriter = null;
    }
}
