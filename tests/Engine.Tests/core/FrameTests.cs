/*
 * Checks what one engine frame does and in which order: callbacks, physics steps, routines, posted
 * work, pausing, quitting and drawing. Probe components add each callback to the static list
 * Probe.Calls, and tests compare that list after host.RunFrames, whose arguments are the number of
 * frames and the seconds per frame. As the list is shared, the constructor clears it before each
 * test. Hooks such as Probe.On and AddSystem let tests act or record inside a frame.
 */
using System.Collections;

namespace FleetEngine.Tests;

public sealed class FrameTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public FrameTests() => Probe.Calls.Clear();

    public void Dispose() => host.Dispose();

    [Fact]
    public void FrameRunsCallbacksAndSystemsInOrder()
    {
        foreach (var phase in Enum.GetValues<FramePhase>())
        {
            // The marks show where each phase ends, as an added system runs after the phase's own
            // callbacks: "posted" comes before "[MainThreadQueue]".
            host.Engine.AddSystem(phase, () => Probe.Calls.Add($"[{phase}]"));
        }

        host.Engine.MainThread.Post(() => Probe.Calls.Add("posted"));
        var probe = new SceneObject("a").AddComponent<Probe>();
        // It is created after a, yet comes before it in each callback of the frame.
        new SceneObject("first").AddComponent<EarlyProbe>();
        // A routine runs to its first yield at once, so "step 0" is recorded before the frame
        // begins.
        probe.StartRoutine(Steps());
        // The delay is shorter than the frame of 0.02 seconds, so the object still gets the
        // callbacks of this frame and is destroyed at its end.
        EngineObject.Destroy(new SceneObject("gone").AddComponent<Probe>().Owner, 0.01f);
        host.RunFrames(1, 0.02);

        Assert.Equal(
            [
                "a created", "a enabled", "first created", "first enabled", "step 0", "gone created", "gone enabled",
                "[Input]", "posted", "[MainThreadQueue]",
                "first started", "a started", "gone started", "first physics", "a physics", "gone physics", "[Physics]",
                "first frame", "a frame", "gone frame", "[Update]", "step 1", "[Routines]", "[Animation]",
                "first late", "a late", "gone late", "[LateUpdate]", "[Layout]", "[Rendering]", "[EndOfFrame]",
                "step 2", "gone disabled", "gone destroyed", "[Destruction]",
            ],
            Probe.Calls);

        static IEnumerator Steps()
        {
            Probe.Calls.Add("step 0");
            yield return null;
            Probe.Calls.Add("step 1");
            yield return Wait.EndOfFrame;
            Probe.Calls.Add("step 2");
        }
    }

    [Fact]
    public void AFailingCallbackIsLoggedWithItsPathAndTheOthersRun()
    {
        var parent = new SceneObject("outer");
        var failingProbe = new SceneObject("failing", parent.Transform).AddComponent<Probe>();
        // The handler is set after the component was created and enabled, so those two calls don't
        // throw.
        failingProbe.On = call =>
        {
            if (call == "late")
            {
                // Destroying the parent here, before the throw, brings the "disabled" and
                // "destroyed" calls into the same frame.
                EngineObject.Destroy(parent);
            }

            throw new InvalidOperationException(call);
        };
        new SceneObject("next").AddComponent<Probe>();
        host.RunFrames(1, 0.02);

        Assert.Contains("next frame", Probe.Calls);
        foreach (var call in new[] { "started", "physics", "frame", "late", "disabled", "destroyed" })
        {
            host.ExpectError($"outer/failing (Probe): System.InvalidOperationException: {call}");
        }
    }

    /// <summary>
    /// The step is 0.02 seconds of scaled time. A frame of 0.1 seconds at half speed gives 0.05 and
    /// so two whole steps; 5 seconds would need 250 but are cut to 16.
    /// </summary>
    [Theory]
    [InlineData(1f, 0.1, 5)]
    [InlineData(0.5f, 0.1, 2)]
    [InlineData(0f, 0.1, 0)]
    [InlineData(1f, 5.0, 16)]
    public void PhysicsFollowsScaledTimeAndLimitsCatchUp(float timeScale, double seconds, int expectedSteps)
    {
        new SceneObject("a").AddComponent<Probe>();
        Clock.Scale = timeScale;
        host.RunFrames(1, seconds);

        Assert.Equal(expectedSteps, Probe.Calls.Count(call => call == "a physics"));
        // The limit applies to physics only: the clocks advance by the full time.
        Assert.Equal(seconds * timeScale, Clock.Now, 6);
        Assert.Equal(seconds, Clock.RealNow, 6);
    }

    [Fact]
    public void ActivatingAParentNotifiesComponentsAtOnce()
    {
        var parent = new SceneObject("outer") { Active = false };
        var probe = new SceneObject("a", parent.Transform).AddComponent<Probe>();
        // Under an inactive parent, even the "created" call waits until the object becomes active.
        Assert.Empty(Probe.Calls);

        parent.Active = true;
        parent.Active = false;
        parent.Active = true;
        probe.Enabled = false;
        host.RunFrames();
        // The component was disabled before the first frame, so it hasn't started yet.
        Assert.Equal(["a created", "a enabled", "a disabled", "a enabled", "a disabled"], Probe.Calls);

        probe.Enabled = true;
        // A frame of 0.001 seconds is too short for a physics step, so the list has no "a
        // physics".
        host.RunFrames(1, 0.001);
        Assert.Equal(["a enabled", "a started", "a frame", "a late"], Probe.Calls[5..]);
    }

    [Fact]
    public void RoutineWaitsFollowTheirClocks()
    {
        var endFrames = new Dictionary<string, int>();
        var runner = new SceneObject("a").AddComponent<Probe>();
        Clock.Scale = 0f;
        runner.StartRoutine(RecordEndFrame("scaled", Wait.Seconds(0.5f)));
        runner.StartRoutine(RecordEndFrame("real", Wait.RealSeconds(0.25f)));
        runner.StartRoutine(RecordEndFrame("over already", Wait.Until(() => true)));
        runner.On = _ =>
        {
            // Clearing the handler first makes the routine start only once, in the first callback
            // of frame 1.
            runner.On = null;
            runner.StartRoutine(RecordEndFrame("no wait", 0));
        };
        runner.StartRoutine(RecordEndFrame("inner steps", RecordEndFrame("inner", null)));
        // The inner StartRoutine is evaluated first, so "first" is already running when "another"
        // begins to wait for it.
        runner.StartRoutine(RecordEndFrame("another", runner.StartRoutine(RecordEndFrame("first", null))));
        var stoppedRoutine = runner.StartRoutine(RecordEndFrame("stopped", null));
        stoppedRoutine.Stop();
        host.RunFrames(10, 0.1);
        Clock.Scale = 1f;
        host.RunFrames(10, 0.1);

        Assert.Equal(0, endFrames["over already"]);
        // Started during frame 1, the routine waits for the next frame and doesn't continue in the
        // same one.
        Assert.Equal(2, endFrames["no wait"]);
        Assert.Equal(3, endFrames["real"]);
        // A nested enumerator costs no extra frame: the outer routine goes on in the frame in
        // which the inner one ends.
        Assert.Equal(1, endFrames["inner steps"]);
        // Scaled time stands still for ten frames, then 0.5 seconds take five frames of 0.1. The
        // real wait of 0.25 seconds ended in frame 3.
        Assert.Equal(15, endFrames["scaled"]);
        Assert.True(endFrames["another"] <= endFrames["first"] + 1);
        Assert.DoesNotContain("stopped", endFrames.Keys);

        IEnumerator RecordEndFrame(string name, object? wait)
        {
            yield return wait;
            endFrames[name] = Clock.Frame;
        }
    }

    [Fact]
    public void DeactivatingAnObjectEndsItsRoutines()
    {
        var probe = new SceneObject("a").AddComponent<Probe>();
        var routine = probe.StartRoutine(Endless());
        probe.Enabled = false;
        host.RunFrames();
        // Disabling the component leaves its routine running; only deactivating the object ends
        // it.
        Assert.True(routine.IsRunning);

        probe.Owner.Active = false;
        Assert.False(routine.IsRunning);

        static IEnumerator Endless()
        {
            while (true)
            {
                yield return null;
            }
        }
    }

    [Fact]
    public void AwaitContinuesOnTheMainThread()
    {
        var threadId = 0;
        var signal = new TaskCompletionSource();
        _ = Run();
        var otherThread = new Thread(signal.SetResult);
        otherThread.Start();
        otherThread.Join();
        // The signal was set on the other thread, but the rest of Run must wait for a frame, so
        // the id is still zero.
        Assert.Equal(0, threadId);
        host.RunFrames();
        Assert.Equal(Environment.CurrentManagedThreadId, threadId);

        async Task Run()
        {
            await signal.Task;
            threadId = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void MinimisedWindowRaisesPauseAndFocusOnce()
    {
        var window = (HeadlessWindow)host.Engine.Window;
        new SceneObject("a").AddComponent<Probe>();
        (window.IsMinimized, window.IsFocused) = (true, false);
        // The second frame must not repeat the notifications.
        host.RunFrames(2);
        (window.IsMinimized, window.IsFocused) = (false, true);
        host.RunFrames(2);
        Assert.Equal(
            ["a pause True", "a focus False", "a pause False", "a focus True"],
            Probe.Calls.Where(static call => call.Contains("pause") || call.Contains("focus")));
    }

    [Fact]
    public void QuitIsAnnouncedBeforeObjectsAreDestroyed()
    {
        new SceneObject("a").AddComponent<Probe>();
        App.Quit();
        host.RunFrames(5);
        host.Engine.Dispose();
        // The first two calls are the creation and enabling. No "started" follows, so none of the
        // five requested frames runs the callbacks.
        Assert.Equal(["a quit True", "a disabled", "a destroyed"], Probe.Calls[2..]);
    }

    [Fact]
    public void DrawEveryRendersOnlySomeFrames()
    {
        var drawCount = 0;
        host.Engine.AddSystem(FramePhase.Rendering, () => drawCount++);
        ScreenOptions.DrawInterval = 3;
        host.RunFrames(9);
        Assert.Equal(3, drawCount);
        Assert.Equal(2, FrameTimings.GetLatest(new FrameTiming[2]));

        // DrawNow draws the next frame regardless of DrawInterval.
        ScreenOptions.ForceDraw();
        host.RunFrames(2);
        // One draw in two frames: the forced draw applies to a single frame.
        Assert.Equal(4, drawCount);
    }
}
