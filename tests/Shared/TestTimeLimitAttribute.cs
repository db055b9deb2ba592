using System.Reflection;
using Xunit.v3;

[assembly: FleetClient.Tests.TestTimeLimit]

namespace FleetClient.Tests;

/// <summary>
/// Ends the test program if a test hangs, for example in an endless loop of the engine, because a single test can't be stopped.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class TestTimeLimitAttribute : BeforeAfterTestAttribute
{
    /// <summary>Longer than <see cref="TestHost.WaitUntil"/> waits, whose message says more.</summary>
    private const int MaxSeconds = 4 * 60;

    private static readonly System.Threading.Timer timer = new(static _ => CountSecond());
    private static string testName = "";
    private static int seconds;

    /// <summary>The limit also covers the end of the test, when its objects are disposed.</summary>
    public override void Before(MethodInfo methodUnderTest, IXunitTest test) => Restart();

    /// <summary>
    /// Starts the time limit of the current test. <see cref="TestHost"/> calls this, too, because <see cref="Before"/> is called
    /// only after the class of the test has been created, and never if that fails.
    /// </summary>
    internal static void Restart()
    {
        var context = TestContext.Current;
        (testName, seconds) = (context.Test?.TestDisplayName ?? context.TestClass?.TestClassName ?? "", 0);
        timer.Change(1000, 1000);
    }

    /// <summary>Stops the time limit until <see cref="Restart"/> is called.</summary>
    internal static void Stop() => timer.Change(Timeout.Infinite, Timeout.Infinite);

    /// <summary>Counts only the time in which the program runs, and not the time at a breakpoint.</summary>
    private static void CountSecond()
    {
        if (Interlocked.Increment(ref seconds) < MaxSeconds)
        {
            return;
        }

        Console.WriteLine(
            $"{testName} [FAIL]\n  hangs, so the remaining tests of this program were not run. The last log lines were:\n" +
            string.Join('\n', TestHost.Last?.Lines.TakeLast(10) ?? []));
        Environment.Exit(1);
    }
}
