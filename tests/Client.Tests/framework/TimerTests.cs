/*
 * Checks timers and waits on two clocks: TimerComponent, which Frame drives by milliseconds, and
 * StateFrameTimerComponent, which Step drives by logic frames of 33 ms. Timers started with a type
 * number reach the nested handler that carries this number in its Timer attribute, and the handler
 * writes the timer's argument to the shared list. Waits go through the helper Wait, which writes a
 * name and the wait's result to the same list. The tests therefore compare one list that shows
 * both what ran and in which order. Expected error messages are claimed with ExpectError.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Timers and waits by time and by logic frame.</summary>
public sealed class TimerTests : System.IDisposable
{
    private const int TimerType = 9001;
    private const int FailingTimerType = 9002;

    /// <summary>
    /// Static because the timer handlers are separate classes and have no reference to the test
    /// instance. The constructor has to empty it, or entries of the previous test would remain.
    /// </summary>
    private static readonly List<string> calls = [];
    private readonly TestFramework framework = new TestFramework(typeof(TimerTests)).WithServices();
    /// <summary>
    /// Field initializers run from top to bottom, so this must stay below the framework, whose
    /// services are started first.
    /// </summary>
    private readonly TimerComponent timers = TimerComponent.Instance!;
    private readonly StateFrameTimerComponent frameTimers = StateFrameTimerComponent.Instance!;

    public TimerTests() => calls.Clear();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void TimersRunInOrderOfTimeThenCreation()
    {
        var now = TimeHelper.ServerNow();
        // Three timers share one due time, so just their creation order can separate them. The one
        // due at +10 is created after them and must still run first.
        timers.NewOnceTimer(now + 20, TimerType, "second");
        timers.NewOnceTimer(now + 20, FailingTimerType, "third");
        timers.NewOnceTimer(now + 20, TimerType, "fourth");
        var firstTimer = timers.NewOnceTimer(now + 10, TimerType, "first");
        var removedTimer = timers.NewOnceTimer(now + 20, TimerType, "removed");
        Assert.True(timers.Remove(ref removedTimer));
        // 9 ms is just short of the first due time. The next frame brings the total to 29 ms, past
        // both due times at once.
        framework.Frame(9);
        Assert.Empty(calls);
        framework.Frame(20);

        // "fourth" shows that the exception thrown by the handler of "third" doesn't stop the
        // timers behind it.
        Assert.Equal(["first", "second", "third", "fourth"], calls);
        framework.ExpectError("third");
        // Removal by reference also sets the caller's id to 0. A timer that has already run can
        // still be removed once; the second attempt returns false.
        Assert.Equal(0, removedTimer);
        Assert.True(timers.Remove(firstTimer));
        Assert.False(timers.Remove(firstTimer));
    }

    [Fact]
    public void RepeatedTimerRunsUntilRemoved()
    {
        // An interval below 100 ms is refused with id 0 and a logged error.
        Assert.Equal(0, timers.NewRepeatedTimer(99, TimerType, null));
        framework.ExpectError("time too small: 99");
        var id = timers.NewRepeatedTimer(100, TimerType, "tick");
        // 7 frames of 50 ms make 350 ms, so an interval of 100 ms is completed three times.
        for (var i = 0; i < 7; i++)
        {
            framework.Frame(50);
        }

        Assert.Equal(["tick", "tick", "tick"], calls);
        timers.Remove(id);
        framework.Frame(500);
        Assert.Equal(3, calls.Count);
        // An unknown type is accepted here; its error is expected after the frame in which the
        // timer is due.
        timers.NewOnceTimer(0, 4711, null);
        framework.Frame();
        framework.ExpectError("not found timer action: 4711");
    }

    [Fact]
    public void FrameTimersKeepTheirRemainingStepsWhenTheCounterIsReset()
    {
        var frameCounter = framework.Scene.GetComponent<StateFrameComponent>()!;
        frameCounter.CurrentFrame = 1000;
        frameTimers.NewRepeatedTimer(2, TimerType, "repeated");
        Wait("wait", frameTimers.WaitFrameAsync(3)).Coroutine();
        framework.Step();
        // One of the steps has passed, so one remains for the timer and two for the wait. If their
        // end frames stayed at 1002 and 1003, they would be out of reach after this reset.
        frameCounter.CurrentFrame = 0;
        Assert.Empty(calls);
        framework.Step();
        Assert.Equal(["repeated"], calls);
        framework.Step();
        Assert.Equal(["repeated", "wait True"], calls);
    }

    [Fact]
    public void WaitEndsInTimeOrWhenCancelled()
    {
        var token = new OrvCancellationToken();
        Wait("long", timers.WaitAsync(100, token)).Coroutine();
        Wait("short", timers.WaitAsync(50, token)).Coroutine();
        // A wait of 0 ms ends at once with true, before a frame has run, which is why it comes
        // first in the list.
        Wait("none", timers.WaitAsync(0, token)).Coroutine();
        Wait("frame", timers.WaitFrameAsync()).Coroutine();
        framework.Frame();
        Assert.Equal(["none True"], calls);
        framework.Frame(60);
        token.Cancel(true);
        // The token is already cancelled, so this wait returns false immediately and leaves no
        // timer behind.
        Wait("late", timers.WaitAsync(100, token)).Coroutine();

        Assert.Equal(["none True", "frame True", "short True", "long False", "late False"], calls);
        Assert.Empty(timers.Children);
    }

    [Fact]
    public void SilentlyCancelledWaitReturnsFalseInTime()
    {
        var token = new OrvCancellationToken();
        Wait("battle", frameTimers.WaitAsync(33, token)).Coroutine();
        // Cancelling with false doesn't wake the wait. It ends when its 33 ms, one logic step, are
        // over, but still reports false.
        token.Cancel(false);
        Assert.Empty(calls);
        framework.Step();

        Assert.Equal(["battle False"], calls);
    }

    [Fact]
    public void CancelAfterCancelsTheTokenOnce()
    {
        var token = new OrvCancellationToken();
        token.Add(() => calls.Add("cancelled"));
        token.CancelAfter(100).Coroutine();
        framework.Frame(99);
        Assert.Empty(calls);
        framework.Frame(1);
        // The token was cancelled at 100 ms, so this second call neither repeats the callback nor
        // leaves a timer.
        token.CancelAfter(100).Coroutine();

        Assert.Equal(["cancelled"], calls);
        Assert.Empty(timers.Children);
    }

    [Fact]
    public void FrameWaitsCountLogicSteps()
    {
        var frameCounter = framework.Scene.GetComponent<StateFrameComponent>()!;
        // 34 ms are rounded up to two steps. This timer shares step 2 with the repeated one and
        // runs before it, as it was created first.
        frameTimers.NewOnceTimerByTime(34, TimerType, "34 ms");
        frameTimers.NewRepeatedTimer(2, TimerType, "every second");
        Wait("one frame", frameTimers.WaitFrameAsync(1)).Coroutine();
        for (var step = 1; step <= 4; step++)
        {
            calls.Add($"{step}:");
            framework.Step();
        }

        Assert.Equal(
            ["1:", "one frame True", "2:", "34 ms", "every second", "3:", "4:", "every second"],
            calls);
        Assert.Equal((4u, 132L), (frameCounter.CurrentFrame, frameCounter.CurrentTime));
    }

    [Fact]
    public void FrameTimerRunsInEveryStepUntilRemoved()
    {
        var id = frameTimers.NewFrameTimer(TimerType, "step");
        framework.Step();
        framework.Step();
        frameTimers.Remove(id);
        framework.Step();

        Assert.Equal(["step", "step"], calls);
        framework.ExpectError($"can not find data : timerId({id})");
    }

    [Fact]
    public void TimeConvertsToFrames()
    {
        // Milliseconds are rounded up to whole frames of 33 ms: 33 gives 1, 34 gives 2, and 1000
        // gives 31 because 30 frames cover just 990.
        Assert.Equal([0u, 1u, 1u, 2u, 31u], new long[] { 0, 1, 33, 34, 1000 }.Select(TimeAndFrameConverter.MsToFrame));
        Assert.Equal(30u, TimeAndFrameConverter.Frame_Float2Frame(1f));
        Assert.Equal(32u, TimeAndFrameConverter.Frame_Float2FrameWithHalfRTT(1f, 50));
        framework.Step();
        // The current frame is 1, and 34 ms take 2 frames, so the end is frame 3. From there 2 ×
        // 33 = 66 ms remain; an end frame that is reached or past gives 0, not a negative time.
        Assert.Equal(3, TimeAndFrameConverter.CalEndFrame(34));
        Assert.Equal([66L, 0L, 0L], new long[] { 3, 1, 0 }.Select(TimeAndFrameConverter.CalRemainTimeL));
    }

    private static async OrvTask Wait(string name, OrvTask<bool> task) => calls.Add($"{name} {await task}");

    [Timer(TimerType)]
    private sealed class RecordingTimer : ATimer<string>
    {
        protected override void Run(string? t) => calls.Add(t!);
    }

    [Timer(FailingTimerType)]
    private sealed class FailingTimer : ATimer<string>
    {
        protected override void Run(string? t)
        {
            calls.Add(t!);
            throw new InvalidOperationException(t);
        }
    }
}
