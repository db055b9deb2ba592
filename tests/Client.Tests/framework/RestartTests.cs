/*
 * Starts and stops the whole framework by FrameworkLoop, driving its updates by hand between the
 * two calls. A fake clock makes timers and ids predictable. The calls list records the start event
 * and the end of an asynchronous wait, so that a second run can be compared with the first.
 */
using System.Runtime.Loader;
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Restarting the framework within one process, as on the return to the login.</summary>
public sealed class RestartTests : System.IDisposable
{
    /// <summary>
    /// Static because the framework, not the test, creates StartHandler, which has no reference to
    /// the test object. The constructor therefore empties it.
    /// </summary>
    private static readonly List<string> calls = [];
    private readonly TestHost host = TestHost.Create();
    private readonly TestClock clock = new();

    public RestartTests()
    {
        calls.Clear();
        // The source is set before the dispose, so that the time service starts anew with the fake
        // clock.
        TimeInfo.Source = clock;
        TimeInfo.Instance.Dispose();
    }

    public void Dispose()
    {
        TimeInfo.Source = TimeProvider.System;
        TimeInfo.Instance.Dispose();
        host.Dispose();
    }

    [Fact]
    public void FrameworkCanBeRestarted()
    {
        for (var run = 1; run <= 2; run++)
        {
            // Start installs its own synchronisation context; Stop must put this one back.
            var previousContext = SynchronizationContext.Current;
            FrameworkLoop.Start();
            var scene = Game.Scene;
            Assert.Same(scene, Game.Scene);
            host.ExpectError("There is no table file");
            Wait(run).Coroutine();
            // Each frame advances 100 ms, past the 50 ms timer, and the second frame leaves room
            // for the frame wait that follows it.
            for (var frame = 0; frame < 2; frame++)
            {
                clock.Advance(100);
                host.Engine.RunFrames(1, 0.05);
                FrameworkLoop.Update();
                FrameworkLoop.LogicUpdate();
                FrameworkLoop.LateUpdate();
            }

            // 1 June 2024 is 1613 days after 1 January 2020, which is 139,363,200 seconds.
            Assert.InRange(new IdStruct(IdGenerater.Instance.GenerateId()).Time, 139_000_000u, 140_000_000u);
            FrameworkLoop.Stop();
            Assert.True(scene.IsDisposed);
            Assert.Null(TimerComponent.Instance);
            Assert.Same(previousContext, SynchronizationContext.Current);
            // The engine must still be able to run frames after the framework has stopped.
            host.RunFrames();
        }

        // One "started" per run shows that a restart does not register the handler twice.
        Assert.Equal(["started", "waited 1", "started", "waited 2"], calls);
    }

    /// <summary>
    /// Servers in a separate load context contain all classes a second time. The framework must not use these copies.
    /// </summary>
    [Fact]
    public void FrameworkIgnoresClassesOfOtherLoadContexts()
    {
        var loadContext = new AssemblyLoadContext("beside", isCollectible: true);
        // Loading the same file in another context gives a separate Assembly object, with types
        // that differ from the loaded ones.
        var clientCopy = loadContext.LoadFromAssemblyPath(typeof(Game).Assembly.Location);
        FrameworkLoop.Start();
        host.ExpectError("There is no table file");
        Assert.Contains(typeof(Game).Assembly, CodeLoader.Instance.Assemblies);
        Assert.DoesNotContain(clientCopy, CodeLoader.Instance.Assemblies);
        FrameworkLoop.Stop();
        loadContext.Unload();
    }

    private static async OrvTask Wait(int run)
    {
        await TimerComponent.Instance!.WaitAsync(50);
        await StateFrameTimerComponent.Instance!.WaitFrameAsync();
        calls.Add($"waited {run}");
    }

    private sealed class StartHandler : AEvent<Orv.EventType.AppStart>
    {
        protected override void Run(Orv.EventType.AppStart a) => calls.Add("started");
    }
}
