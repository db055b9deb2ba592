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
    private static readonly TimeSpan maxTime = TimeSpan.FromMinutes(4);

    private static readonly System.Threading.Timer timer = new(static _ => EndProgram());
    private static string testName = "";

    /// <summary>Restarts the time limit. It also covers the end of the test, when its objects are disposed.</summary>
    public override void Before(MethodInfo methodUnderTest, IXunitTest test)
    {
        testName = test.TestDisplayName;
        timer.Change(maxTime, Timeout.InfiniteTimeSpan);
    }

    private static void EndProgram()
    {
        Console.WriteLine(
            $"{testName} [FAIL]\n  hangs, so the remaining tests of this program were not run. The last log lines were:\n" +
            string.Join('\n', TestHost.Last?.Lines.TakeLast(10) ?? []));
        Environment.Exit(1);
    }
}
