using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Runtime.CompilerServices;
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
    private const string FolderPrefix = "fleet-test-";

    /// <summary>Long, because a busy machine can be many times slower.</summary>
    private static readonly TimeSpan maxWait = TimeSpan.FromMinutes(2);

    /// <summary>Shorter, so that a failed test ends soon, but a test that expects the error must have time to go on.</summary>
    private static readonly TimeSpan maxWaitAfterError = TimeSpan.FromSeconds(20);

    private readonly ConcurrentQueue<string> errors = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory(FolderPrefix);

    private TestHost(Func<Folders, EngineServices>? createServices)
    {
        TestTimeLimitAttribute.Restart();
        EngineLog.WritesToConsole = false;
        EngineLog.MessageWritten += OnLogged;
        HttpClient.DefaultProxy = new WebProxy(); // none, because all servers of tests are on this machine
        Folders = Folders.CreateSubfolders(folder.FullName);
        Last?.Engine.Dispose(); // still open if the constructor of a test class has failed: xunit doesn't dispose such objects
        Engine = new EngineHost(createServices?.Invoke(Folders) ?? new EngineServices { Folders = Folders });
        Last = this;
        Engine.Window.Open();
    }

    /// <summary>Host of the current test, or of the last one that had a host.</summary>
    internal static TestHost? Last { get; private set; }

    public EngineHost Engine { get; }

    public Folders Folders { get; }

    /// <summary>Simulated keyboard, mouse and touch input.</summary>
    public HeadlessInput Input => (HeadlessInput)Engine.Services.Input;

    /// <summary>All log lines since the host was created.</summary>
    public ConcurrentQueue<string> Lines { get; } = new();

    public static TestHost Create(Func<Folders, EngineServices>? createServices = null) => new(createServices);

    public void RunFrames(int count = 1, double secondsPerFrame = 1.0 / 60.0) =>
        Engine.RunFrames(count, secondsPerFrame);

    /// <summary>
    /// Runs frames until a condition holds that depends on other threads. Gives up some time after an error was logged, and
    /// fails with that error.
    /// </summary>
    /// <param name="conditionText">Source code of the condition, for the message of a failed test.</param>
    public void WaitUntil(
        Func<bool> condition, double secondsPerFrame = 0.001,
        [CallerArgumentExpression(nameof(condition))] string conditionText = "")
    {
        var isMet = false;
        var timeSinceError = new Stopwatch();
        SpinWait.SpinUntil(
            () =>
            {
                RunFrames(1, secondsPerFrame);
                isMet = condition();
                if (!errors.IsEmpty)
                {
                    timeSinceError.Start();
                }

                return isMet || timeSinceError.Elapsed > maxWaitAfterError;
            },
            maxWait);
        Assert.True(isMet, $"Waited in vain for {conditionText}\n" + (errors.IsEmpty
            ? $"The last log lines were:\n{string.Join('\n', Lines.TakeLast(10))}"
            : $"There was an error:\n{string.Join('\n', errors)}"));
    }

    /// <summary>Removes an expected error from the log. Fails if no error contains the text.</summary>
    public void ExpectError(string text) =>
        Assert.True(TakeError(text), $"No error holds '{text}'. There were: {string.Join('\n', errors)}");

    /// <summary>Removes an error that may have been logged, and returns whether it was.</summary>
    public bool TakeError(string text)
    {
        var remaining = errors.ToList();
        var index = remaining.FindIndex(line => line.Contains(text, StringComparison.Ordinal));
        if (index < 0)
        {
            return false;
        }

        remaining.RemoveAt(index);
        errors.Clear();
        remaining.ForEach(errors.Enqueue);
        return true;
    }

    public void Dispose()
    {
        if (!folder.Exists)
        {
            return;
        }

        Engine.Dispose();
        EngineLog.MessageWritten -= OnLogged;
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

    private void OnLogged(LogLevel level, string text)
    {
        Lines.Enqueue(text);
        if (level == LogLevel.Error && !IsFromEarlierTest(text))
        {
            errors.Enqueue(text);
        }
    }

    /// <summary>
    /// True if the error concerns the deleted folder of an earlier test, which a background thread may still access.
    /// </summary>
    private bool IsFromEarlierTest(string text) => text.Contains(FolderPrefix) && !text.Contains(folder.Name);
}
