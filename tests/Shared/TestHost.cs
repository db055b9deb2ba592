using System.Collections.Concurrent;
using System.Diagnostics;
using FleetEngine;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace FleetClient.Tests;

/// <summary>
/// A headless engine for one test, with folders of its own. Error lines in the log that the test did not expect fail it
/// when the host is closed.
/// </summary>
public sealed class TestHost : IDisposable
{
    private const string FolderStart = "fleet-test-";

    /// <summary>A busy machine may take many times as long as others.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    private readonly ConcurrentQueue<string> errors = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory(FolderStart);

    private TestHost(Func<Folders, EngineServices>? services)
    {
        EngineLog.ToConsole = false;
        EngineLog.Written += Listen;
        Folders = Folders.Below(folder.FullName);
        Engine = new EngineHost(services?.Invoke(Folders) ?? new EngineServices { Folders = Folders });
        Engine.Window.Open();
    }

    public EngineHost Engine { get; }

    public Folders Folders { get; }

    /// <summary>Keys, mouse and fingers for the engine to read.</summary>
    public HeadlessInput Input => (HeadlessInput)Engine.Services.Input;

    /// <summary>Every line written to the log so far.</summary>
    public ConcurrentQueue<string> Lines { get; } = new();

    public static TestHost Create(Func<Folders, EngineServices>? services = null) => new(services);

    public void RunFrames(int count = 1, double secondsPerFrame = 1.0 / 60.0) =>
        Engine.RunFrames(count, secondsPerFrame);

    /// <summary>
    /// Runs frames until something has come that other threads work on. Once there is an error in the log it should be
    /// about to come, or never will: then the test fails soon, with that error.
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

                return hasCome || sinceError.Elapsed > TimeSpan.FromSeconds(2);
            },
            LongestWait);
        Assert.True(hasCome, errors.IsEmpty
            ? $"It never came. The last lines were:\n{string.Join('\n', Lines.TakeLast(10))}"
            : $"It never came, as there was an error:\n{string.Join('\n', errors)}");
    }

    /// <summary>Takes one expected error out of the log; fails when there is none with this text.</summary>
    public void ExpectError(string part) =>
        Assert.True(TakeError(part), $"No error holds '{part}'. There were: {string.Join('\n', errors)}");

    /// <summary>Takes one error out of the log that may be there, and tells whether it was.</summary>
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
        EngineLog.Written -= Listen;
        try
        {
            folder.Delete(recursive: true);
        }
        catch (IOException) when (OperatingSystem.IsWindows())
        {
            // Something is still open, such as the test's own store, and Windows keeps it.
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

    /// <summary>On a busy machine another thread may still look for a file of the test before, whose folder is gone.</summary>
    private bool IsOfEndedTest(string text) => text.Contains(FolderStart) && !text.Contains(folder.Name);
}
