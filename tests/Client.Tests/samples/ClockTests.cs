/*
 * Drives the timer and cooldown components by hand and checks in which frame their callbacks run.
 * Timers advance with rendered frames through RunFrames, while cooldowns advance with the frame
 * number passed to FixedUpdate. Callbacks and finished waits append to one static list, whose
 * length and order the tests compare.
 */
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Timers based on rendered frames, and cooldowns based on logic frames.</summary>
public sealed class ClockTests : System.IDisposable
{
    private const int TimerType = 9003;
    private const long Ship = 7;

    /// <summary>
    /// Static because RecordingTimer is a separate class that has no reference to the running test.
    /// The constructor empties it, so no entries carry over from the test before.
    /// </summary>
    private static readonly List<string> calls = [];

    private readonly TestHost host = TestHost.Create();
    private readonly TestFramework framework;

    public ClockTests()
    {
        calls.Clear();
        framework = new TestFramework(typeof(ClockTests), host).WithServices();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void TimerClockCountsWholeMillisecondsWhileATimerWaits()
    {
        var timers = framework.Scene.AddComponent<XTimerComponent>();
        timers.NewFrameTimer(TimerType, "frame");
        RunFrames(10);
        // The frame timer alone neither runs nor moves the clock: after ten frames both values are
        // still 0.
        Assert.Equal((0, 0), (calls.Count, timers.currentMs));

        RecordResult(timers.WaitAsync(1000)).Coroutine();
        // A frame of 1/60 s counts as 16 whole milliseconds. After 62 frames the clock is at 992,
        // just short of 1000; the 63rd brings it to 1008 and ends the wait.
        RunFrames(62);
        Assert.Equal(62, calls.Count);
        RunFrames(1);
        Assert.Equal(["frame", "True"], calls[62..]);
        RunFrames(5);
        // With the wait over, the clock stops at 63 * 16 = 1008 and the frame timer pauses too, so
        // five more frames add nothing.
        Assert.Equal((64, 63 * 16), (calls.Count, timers.currentMs));

        var token = new OrvCancellationToken();
        RecordResult(timers.WaitAsync(50, token)).Coroutine();
        token.Cancel(true);
        // Cancelling completes the wait at once with false, without another frame.
        Assert.Equal("False", calls[^1]);
        // Intervals below 100 ms are refused: the id is 0 and an error is logged.
        Assert.Equal(0, timers.NewRepeatedTimer(99, TimerType, null));
        framework.ExpectError("time too small: 99");
    }

    [Fact]
    public void RepeatedTimerCountsFromItsLastRun()
    {
        var timers = framework.Scene.AddComponent<XTimerComponent>();
        var id = timers.NewRepeatedTimer(100, TimerType, "tick");
        // The first run comes in frame 7, at 112 ms. The next is due at 112 + 100 = 212, so frame
        // 13 (208 ms) is too early and frame 14 (224 ms) runs it. Counting from the start would
        // have run it at 208.
        RunFrames(13);
        Assert.Single(calls);
        RunFrames(1);
        Assert.Equal(2, calls.Count);
        var timerAction = timers.GetChild<XTimerAction>(id)!;
        Assert.Equal((XTimerClass.RepeatedTimer, 100, "tick"), (timerAction.XTimerClass, timerAction.Time, timerAction.Object));
        Assert.IsType<RecordingTimer>(timers.XTimerActions[timerAction.Type]);
        // Removing by reference also sets the caller's id to 0, which the last assertion checks.
        timers.Remove(ref id);
        Assert.Equal((XTimerClass.None, null), (timerAction.XTimerClass, timerAction.Object));
        var frameTimer = timers.NewFrameTimer(TimerType, "removed");
        timers.Remove(frameTimer);
        // This pending timer keeps the clock going, so the 20 frames would expose a removed timer
        // that still ran.
        timers.NewOnceTimer(10_000, TimerType, null);
        RunFrames(20);
        Assert.Equal((2, 0), (calls.Count, id));
    }

    [Fact]
    public void CooldownEndsInItsTargetFrame()
    {
        var cooldowns = framework.Scene.AddComponent<CDComponent>();
        var frameCounter = framework.Scene.GetComponent<StateFrameComponent>()!;
        frameCounter.CurrentFrame = 100;
        var laserCooldown = cooldowns.AddCDData(Ship, "laser", 1000, static info => calls.Add($"{info.Name} {info.Result}"))!;
        // A new cooldown is ready until it is first triggered.
        Assert.True(cooldowns.GetCDResult(Ship, "laser"));
        cooldowns.TriggerCD(Ship, "laser");
        // At 33 ms a frame, 1000 ms needs 31 frames, rounded up. After 30 frames 10 ms remain, and
        // frame 131 ends it.
        Step(from: 101, to: 130);
        Assert.Equal((false, 1000 - 30 * 33), (laserCooldown.Result, laserCooldown.RemainCDLength));
        Step(from: 131, to: 131);
        Assert.Equal(["laser True"], calls);

        cooldowns.TriggerCD(Ship, "laser", 500);
        cooldowns.AddCD(Ship, "laser", 100);
        // Each length is rounded up to frames separately: 500 ms gives 16 and 100 ms gives 4. They
        // count from CurrentFrame, still 100 because Step doesn't change it.
        Assert.Equal((100u + 16 + 4, 600), (laserCooldown.TargetTriggerCDFrame, laserCooldown.RemainCDLength));
        // A reduction beyond the start stops at frame 0 instead of wrapping round below zero.
        cooldowns.ReduceCD(Ship, "laser", 1_000_000);
        Assert.Equal(0u, laserCooldown.TargetTriggerCDFrame);
        Step(from: 101, to: 101);
        Assert.True(laserCooldown.Result);
        cooldowns.SetCD(Ship, "shield", 3000, 33);
        Assert.False(cooldowns.GetCDResult(Ship, "shield"));
        cooldowns.ResetCD(Ship, "shield");
        Assert.True(cooldowns.GetCDResult(Ship, "shield"));

        void Step(uint from, uint to)
        {
            for (; from <= to; from++)
            {
                cooldowns.FixedUpdate(from);
            }
        }
    }

    [Fact]
    public void CooldownCallbacksMayAddAndRemoveCooldowns()
    {
        var cooldowns = framework.Scene.AddComponent<CDComponent>();
        foreach (var name in new[] { "a", "b", "c" })
        {
            cooldowns.AddCDData(Ship, name, 0, info =>
            {
                calls.Add(info.Name);
                cooldowns.RemoveCDData(Ship, "b");
                // The id grows with the number of calls (8, then 9), so the additions don't
                // collide with each other.
                cooldowns.AddCDData(Ship + calls.Count, "new", 0);
            });
            cooldowns.TriggerCD(Ship, name);
        }

        cooldowns.FixedUpdate(1);
        // The callback of "a" removes "b" during the same update, so "b" must not run, while "c"
        // still must.
        Assert.Equal(["a", "c"], calls);

        Assert.Null(cooldowns.AddCDData(Ship, "a", 5));
        framework.ExpectError("已注册id为：7，Name为：a的CD信息");
        Action<long, string>[] operations =
        [
            (id, name) => cooldowns.TriggerCD(id, name), (id, name) => cooldowns.AddCD(id, name, 1),
            (id, name) => cooldowns.ReduceCD(id, name, 1), cooldowns.ResetCD,
            (id, name) => Assert.False(cooldowns.GetCDResult(id, name)),
        ];
        foreach (var operation in operations)
        {
            operation(Ship, "unknown");
            framework.ExpectError("尚未注册id为：7，Name为：unknown的CD信息");
        }
    }

    private static async OrvTask RecordResult(OrvTask<bool> task) => calls.Add($"{await task}");

    private void RunFrames(int frames)
    {
        for (; frames > 0; frames--)
        {
            host.RunFrames(1, 1.0 / 60.0);
            framework.Frame();
        }
    }

    [Timer(TimerType)]
    private sealed class RecordingTimer : ATimer<string>
    {
        protected override void Run(string? text) => calls.Add(text ?? "none");
    }
}
