using System.Collections.Concurrent;
using System.Diagnostics;
using FleetEngine;
using Xunit.Sdk;
using Xunit.v3;

[assembly: Parallelization(Mode = ParallelMode.None)]

namespace FleetClient.Tests;

/// <summary>
/// Headless engine for one test, with its own temporary folders. Errors in the log that the test didn't expect fail it when the
/// host is disposed.
/// </summary>
public sealed class TestHost : IDisposable
{
    private const string FolderStart = "fleet-test-";

    /// <summary>Long, because a busy machine can be many times slower.</summary>
    private static readonly TimeSpan longestWait = TimeSpan.FromMinutes(2);

    /// <summary>Shorter, so that a failed test ends soon, but a test that expects the error must have time to go on.</summary>
    private static readonly TimeSpan longestWaitAfterError = TimeSpan.FromSeconds(20);

    private readonly ConcurrentQueue<string> errors = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory(FolderStart);

    private TestHost(Func<Folders, EngineServices>? services)
    {
        EngineLog.WritesToConsole = false;
        EngineLog.MessageWritten += Listen;
        Folders = Folders.Below(folder.FullName);
        Engine = new EngineHost(services?.Invoke(Folders) ?? new EngineServices { Folders = Folders });
        Engine.Window.Open();
    }

    public EngineHost Engine { get; }

    public Folders Folders { get; }

    /// <summary>Simulated keyboard, mouse and touch input.</summary>
    public HeadlessInput Input => (HeadlessInput)Engine.Services.Input;

    /// <summary>All log lines since the host was created.</summary>
    public ConcurrentQueue<string> Lines { get; } = new();

    public static TestHost Create(Func<Folders, EngineServices>? services = null) => new(services);

    public void RunFrames(int count = 1, double secondsPerFrame = 1.0 / 60.0) =>
        Engine.RunFrames(count, secondsPerFrame);

    /// <summary>
    /// Runs frames until a condition holds that depends on other threads. Gives up some time after an error was logged, and
    /// fails with that error.
    /// </summary>
    public void Until(Func<bool> condition, double secondsPerFrame = 0.001)
    {
        var hasCome = false;
        var sinceError = new Stopwatch();
        SpinWait.SpinUntil(
            () =>
            {
                RunFrames(1, secondsPerFrame);
                hasCome = condition();
                if (!errors.IsEmpty)
                {
                    sinceError.Start();
                }

                return hasCome || sinceError.Elapsed > longestWaitAfterError;
            },
            longestWait);
        Assert.True(hasCome, errors.IsEmpty
            ? $"It never came. The last lines were:\n{string.Join('\n', Lines.TakeLast(10))}"
            : $"It never came, as there was an error:\n{string.Join('\n', errors)}");
    }

    /// <summary>Removes an expected error from the log. Fails if no error contains the text.</summary>
    public void ExpectError(string part) =>
        Assert.True(TakeError(part), $"No error holds '{part}'. There were: {string.Join('\n', errors)}");

    /// <summary>Removes an error that may have been logged, and returns whether it was.</summary>
    public bool TakeError(string part)
    {
        var all = errors.ToList();
        var found = all.FindIndex(line => line.Contains(part, StringComparison.Ordinal));
        if (found < 0)
        {
            return false;
        }

        all.RemoveAt(found);
        errors.Clear();
        all.ForEach(errors.Enqueue);
        return true;
    }

    public void Dispose()
    {
        if (!folder.Exists)
        {
            return;
        }

        Engine.Dispose();
        EngineLog.MessageWritten -= Listen;
        try
        {
            folder.Delete(recursive: true);
        }
        catch (IOException) when (OperatingSystem.IsWindows())
        {
            // The test still has a file open, such as its store, and Windows can't delete open files.
        }

        folder.Refresh();
        Assert.True(errors.IsEmpty, string.Join("\n", errors));
    }

    private void Listen(LogLevel level, string text)
    {
        Lines.Enqueue(text);
        if (level == LogLevel.Error && !IsOfEndedTest(text))
        {
            errors.Enqueue(text);
        }
    }

    /// <summary>
    /// True if the error concerns the deleted folder of an earlier test, which a background thread may still access.
    /// </summary>
    private bool IsOfEndedTest(string text) => text.Contains(FolderStart) && !text.Contains(folder.Name);
}
