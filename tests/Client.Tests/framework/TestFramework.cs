using System.Reflection;
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>
/// Framework for one test, with a headless engine and a fake clock. Uses the client's systems and those nested in the test's
/// class.
/// </summary>
internal sealed class TestFramework : System.IDisposable
{
    private readonly TestHost host;

    /// <param name="testClass">Test class whose nested systems and handlers are registered.</param>
    /// <param name="host">Existing engine to use. It is disposed with this object, too.</param>
    public TestFramework(Type testClass, TestHost? host = null)
    {
        this.host = host ?? TestHost.Create();
        TimeInfo.Source = Clock;
        TimeInfo.Instance.Dispose();
        IdGenerater.Instance.Dispose();
        ThreadSynchronizationContext.Instance.Install();
        Options.Instance.LogLevel = Log.InfoLevel;
        OrvTask.ExceptionHandler = Log.Error;
        UIEventComponentSystem.CreateEmptyRoot();
        EventSystem.Instance.Add(
            [.. typeof(Game).Assembly.GetTypes(), .. testClass.GetNestedTypes(BindingFlags.NonPublic)]);
    }

    public TestClock Clock { get; } = new();

    public Scene Scene => Game.Scene;

    public IEnumerable<string> Lines => host.Lines;

    /// <summary>
    /// Makes awaited tasks resume in logic steps only. The test runner's own synchronisation context counts pending tasks, and
    /// would wait forever for a step after the test.
    /// </summary>
    public static void ClearSynchronizationContext() =>
        SynchronizationContext.SetSynchronizationContext(ThreadSynchronizationContext.Instance);

    /// <summary>Adds the services of the game's process scene.</summary>
    public TestFramework WithServices()
    {
        Scene.AddComponent<TimerComponent>();
        Scene.AddComponent<StateFrameComponent>();
        Scene.AddComponent<StateFrameTimerComponent>();
        Scene.AddComponent<CoroutineLockComponent>();
        return this;
    }

    /// <summary>Advances the clock and runs one frame update.</summary>
    public void Frame(long milliseconds = 0)
    {
        Clock.Advance(milliseconds);
        Game.Update();
    }

    /// <summary>Advances the clock and runs one logic step.</summary>
    public void Step(long milliseconds = 0)
    {
        ClearSynchronizationContext();
        Clock.Advance(milliseconds);
        Game.FixedUpdate();
    }

    public void ExpectError(string messagePart) => host.ExpectError(messagePart);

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
