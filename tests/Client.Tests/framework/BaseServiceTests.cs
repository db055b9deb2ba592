/*
 * Checks logging, the main thread's work queue and the clocks against a test framework that
 * records log lines and has a settable clock. Tests act, call Step where queued work or frame time
 * has to advance, and then compare the recorded lines or times. Expected errors are named through
 * ExpectError after the comparison.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Log levels, clocks and work posted from other threads.</summary>
public sealed class BaseServiceTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(BaseServiceTests));

    public void Dispose()
    {
        // The level lives in a shared singleton, so it is restored here; otherwise the last level
        // tested would filter the messages of later tests.
        Options.Instance.LogLevel = Log.InfoLevel;
        framework.Dispose();
    }

    [Theory]
    [InlineData(1, "trace+ trace debug info traceInfo+ warning error+ console")]
    [InlineData(2, "trace+ debug info traceInfo+ warning error+ console")]
    [InlineData(3, "info traceInfo+ warning error+ console")]
    [InlineData(4, "warning error+ console")]
    [InlineData(5, "error+ console")]
    public void LogLevelFiltersMessagesExceptErrors(int level, string expectedLines)
    {
        Options.Instance.LogLevel = level;
        Log.Trace("trace");
        Log.Trace("tr{0}e", "ac");
        Log.Debug("debug");
        Log.Info("info");
        Log.TraceInfo("traceInfo");
        Log.Warning("warning");
        Log.Error("error");
        Log.Console("con{0}", "sole");

        // A plus marks lines followed by a stack trace, which starts with this method.
        var lines = framework.Lines.Select(static line => line.Split('\n')).ToArray();
        // Adds the plus to the second trace line of level 1, the only one written between two
        // spaces. At level 2 just one of the two trace calls is still logged.
        var expected = expectedLines.Replace(" trace ", " trace+ ").Split(' ');
        Assert.Equal(expected, lines.Select(static line => line.Length > 1 ? $"{line[0]}+" : line[0]));
        // The first line of the trace must name this class, so the logger's own frames may not
        // come first.
        Assert.All(
            lines.Where(static line => line.Length > 1),
            static line => Assert.Contains(nameof(BaseServiceTests), line[1]));
        framework.ExpectError("error");
    }

    [Fact]
    public void LoggedExceptionIncludesItsOriginalStackTrace()
    {
        Log.Error(new InvalidOperationException("plain"));
        // These exceptions were never thrown and have no trace of their own. A text stored under
        // "StackTrace" in Data is put before the message.
        Log.Error(new InvalidOperationException("carried") { Data = { ["StackTrace"] = "from afar" } });

        Assert.Equal(
            ["System.InvalidOperationException: plain", "from afar\nSystem.InvalidOperationException: carried"],
            framework.Lines);
        framework.ExpectError("plain");
        framework.ExpectError("carried");
    }

    [Fact]
    public void PostedWorkOfOtherThreadsWaitsForTheNextStep()
    {
        var context = ThreadSynchronizationContext.Instance;
        var calls = new List<string>();
        context.Post(() => calls.Add("at once"));
        // Post runs work of the main thread immediately and logs its exception, so the test
        // continues after this line.
        context.Post(static () => throw new InvalidOperationException("main"));
        context.PostNext(() =>
        {
            calls.Add("next");
            context.PostNext(() => calls.Add("same step"));
            throw new InvalidOperationException("posted");
        });
        var otherThread = new Thread(() => context.Post(_ => calls.Add("other thread"), null));
        otherThread.Start();
        // Waiting for the thread fixes the queue order: its work always comes after "next".
        otherThread.Join();
        Assert.Equal(["at once"], calls);

        framework.Step();

        // Work queued during a step still runs in that step, behind what was already waiting, and
        // the exception thrown by the first item does not stop the rest.
        Assert.Equal(["at once", "next", "other thread", "same step"], calls);
        framework.ExpectError("main");
        framework.ExpectError("posted");
    }

    [Fact]
    public void FrameTimeAdvancesWithEachStep()
    {
        // A millisecond has 10,000 ticks, so this is 999.9 ms, which is cut to 999.
        framework.Clock.Now = DateTimeOffset.UnixEpoch.AddTicks(9_999_000);
        Assert.Equal(999, TimeHelper.ClientNow());
        framework.Step();
        framework.Clock.Advance(500);

        // The frame time stays at the value taken by Step, while ServerNow follows the clock:
        // 999.9 + 500 gives 1499.
        Assert.Equal((999, 1499), (TimeHelper.ClientFrameTime(), TimeHelper.ServerNow()));
        var time = TimeInfo.Instance;
        time.TimeZone = 8;
        Assert.Equal(new DateTime(1970, 1, 1, 8, 0, 1), time.ToDateTime(1000));
        Assert.Equal(1000, time.Transition(time.ToDateTime(1000)));
    }
}
