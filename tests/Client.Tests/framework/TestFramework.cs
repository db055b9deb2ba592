using System.Reflection;
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>
/// A framework for one test, on a headless engine and a clock that the test moves. It knows the client's own systems
/// and those nested in the test's class.
/// </summary>
internal sealed class TestFramework : System.IDisposable
{
    private readonly TestHost host;

    /// <param name="test">The class whose own systems take part.</param>
    /// <param name="host">An engine that is there already; closed with this all the same.</param>
    public TestFramework(Type test, TestHost? host = null)
    {
        this.host = host ?? TestHost.Create();
        TimeInfo.Source = Clock;
        TimeInfo.Instance.Dispose();
        IdGenerater.Instance.Dispose();
        ThreadSynchronizationContext.Instance.Install();
        Options.Instance.LogLevel = Log.InfoLevel;
        OrvTask.ExceptionHandler = Log.Error;
        UIEventComponentSystem.MakeEmptyRoot();
        EventSystem.Instance.Add(
            [.. typeof(Game).Assembly.GetTypes(), .. test.GetNestedTypes(BindingFlags.NonPublic)]);
    }

    public TestClock Clock { get; } = new();

    public Scene Scene => Game.Scene;

    public IEnumerable<string> Lines => host.Lines;

    /// <summary>
    /// Has what is awaited from here on resume in logic steps alone. The test runner's own context counts what waits for
    /// one, and after a test it would wait for ever for a step that never comes.
    /// </summary>
    public static void LeaveRunnersContext() =>
        SynchronizationContext.SetSynchronizationContext(ThreadSynchronizationContext.Instance);

    /// <summary>Adds the services that the process scene has in the game.</summary>
    public TestFramework WithServices()
    {
        Scene.AddComponent<TimerComponent>();
        Scene.AddComponent<StateFrameComponent>();
        Scene.AddComponent<StateFrameTimerComponent>();
        Scene.AddComponent<CoroutineLockComponent>();
        return this;
    }

    /// <summary>Moves the clock and runs one frame's pass.</summary>
    public void Frame(long ms = 0)
    {
        Clock.Advance(ms);
        Game.Update();
    }

    /// <summary>Moves the clock and runs one logic step.</summary>
    public void Step(long ms = 0)
    {
        LeaveRunnersContext();
        Clock.Advance(ms);
        Game.FixedUpdate();
    }

    public void ExpectError(string part) => host.ExpectError(part);

    public void Dispose()
    {
        Game.Close();
        ThreadSynchronizationContext.Instance.Uninstall();
        OrvTask.ExceptionHandler = null;
        TimeInfo.Source = TimeProvider.System;
        TimeInfo.Instance.Dispose();
        host.Dispose();
    }
}
