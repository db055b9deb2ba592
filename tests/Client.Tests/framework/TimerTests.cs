using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Timers and waits by time and by logic frame.</summary>
public sealed class TimerTests : System.IDisposable
{
    private const int Noting = 9001;
    private const int Failing = 9002;

    private static readonly List<string> heard = [];
    private readonly TestFramework framework = new TestFramework(typeof(TimerTests)).WithServices();
    private readonly TimerComponent timers = TimerComponent.Instance!;
    private readonly StateFrameTimerComponent frames = StateFrameTimerComponent.Instance!;

    public TimerTests() => heard.Clear();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void TimersRunInOrderOfTimeThenCreation()
    {
        var now = TimeHelper.ServerNow();
        timers.NewOnceTimer(now + 20, Noting, "second");
        timers.NewOnceTimer(now + 20, Failing, "third");
        timers.NewOnceTimer(now + 20, Noting, "fourth");
        var first = timers.NewOnceTimer(now + 10, Noting, "first");
        var removed = timers.NewOnceTimer(now + 20, Noting, "removed");
        Assert.True(timers.Remove(ref removed));
        framework.Frame(9);
        Assert.Empty(heard);
        framework.Frame(20);

        Assert.Equal(["first", "second", "third", "fourth"], heard);
        framework.ExpectError("third");
        Assert.Equal(0, removed);
        Assert.True(timers.Remove(first));
        Assert.False(timers.Remove(first));
    }

    [Fact]
    public void RepeatedTimerRunsUntilRemoved()
    {
        Assert.Equal(0, timers.NewRepeatedTimer(99, Noting, null));
        framework.ExpectError("time too small: 99");
        var id = timers.NewRepeatedTimer(100, Noting, "tick");
        for (var i = 0; i < 7; i++)
        {
            framework.Frame(50);
        }

        Assert.Equal(["tick", "tick", "tick"], heard);
        timers.Remove(id);
        framework.Frame(500);
        Assert.Equal(3, heard.Count);
        timers.NewOnceTimer(0, 4711, null);
        framework.Frame();
        framework.ExpectError("not found timer action: 4711");
    }

    [Fact]
    public void FrameTimersKeepTheirRemainingStepsWhenTheCounterIsReset()
    {
        var count = framework.Scene.GetComponent<StateFrameComponent>()!;
        count.CurrentFrame = 1000;
        frames.NewRepeatedTimer(2, Noting, "repeated");
        Wait("wait", frames.WaitFrameAsync(3)).Coroutine();
        framework.Step();
        count.CurrentFrame = 0;
        Assert.Empty(heard);
        framework.Step();
        Assert.Equal(["repeated"], heard);
        framework.Step();
        Assert.Equal(["repeated", "wait True"], heard);
    }

    [Fact]
    public void WaitEndsInTimeOrWhenCancelled()
    {
        var token = new OrvCancellationToken();
        Wait("long", timers.WaitAsync(100, token)).Coroutine();
        Wait("short", timers.WaitAsync(50, token)).Coroutine();
        Wait("none", timers.WaitAsync(0, token)).Coroutine();
        Wait("frame", timers.WaitFrameAsync()).Coroutine();
        framework.Frame();
        Assert.Equal(["none True"], heard);
        framework.Frame(60);
        token.Cancel(true);
        Wait("late", timers.WaitAsync(100, token)).Coroutine();

        Assert.Equal(["none True", "frame True", "short True", "long False", "late False"], heard);
        Assert.Empty(timers.Children);
    }

    [Fact]
    public void SilentlyCancelledWaitReturnsFalseInTime()
    {
        var token = new OrvCancellationToken();
        Wait("battle", frames.WaitAsync(33, token)).Coroutine();
        token.Cancel(false);
        Assert.Empty(heard);
        framework.Step();

        Assert.Equal(["battle False"], heard);
    }

    [Fact]
    public void CancelAfterCancelsTheTokenOnce()
    {
        var token = new OrvCancellationToken();
        token.Add(() => heard.Add("cancelled"));
        token.CancelAfter(100).Coroutine();
        framework.Frame(99);
        Assert.Empty(heard);
        framework.Frame(1);
        token.CancelAfter(100).Coroutine();

        Assert.Equal(["cancelled"], heard);
        Assert.Empty(timers.Children);
    }

    [Fact]
    public void FrameWaitsCountLogicSteps()
    {
        var counter = framework.Scene.GetComponent<StateFrameComponent>()!;
        frames.NewOnceTimerByTime(34, Noting, "34 ms");
        frames.NewRepeatedTimer(2, Noting, "every second");
        Wait("one frame", frames.WaitFrameAsync(1)).Coroutine();
        for (var step = 1; step <= 4; step++)
        {
            heard.Add($"{step}:");
            framework.Step();
        }

        Assert.Equal(
            ["1:", "one frame True", "2:", "34 ms", "every second", "3:", "4:", "every second"],
            heard);
        Assert.Equal((4u, 132L), (counter.CurrentFrame, counter.CurrentTime));
    }

    [Fact]
    public void FrameTimerRunsInEveryStepUntilRemoved()
    {
        var id = frames.NewFrameTimer(Noting, "step");
        framework.Step();
        framework.Step();
        frames.Remove(id);
        framework.Step();

        Assert.Equal(["step", "step"], heard);
        framework.ExpectError($"can not find data : timerId({id})");
    }

    [Fact]
    public void TimeConvertsToFrames()
    {
        Assert.Equal([0u, 1u, 1u, 2u, 31u], new long[] { 0, 1, 33, 34, 1000 }.Select(TimeAndFrameConverter.MsToFrame));
        Assert.Equal(30u, TimeAndFrameConverter.Frame_Float2Frame(1f));
        Assert.Equal(32u, TimeAndFrameConverter.Frame_Float2FrameWithHalfRTT(1f, 50));
        framework.Step();
        Assert.Equal(3, TimeAndFrameConverter.CalEndFrame(34));
        Assert.Equal([66L, 0L, 0L], new long[] { 3, 1, 0 }.Select(TimeAndFrameConverter.CalRemainTimeL));
    }

    private static async OrvTask Wait(string name, OrvTask<bool> waiting) => heard.Add($"{name} {await waiting}");

    [Timer(Noting)]
    private sealed class NotingTimer : ATimer<string>
    {
        protected override void Run(string? t) => heard.Add(t!);
    }

    [Timer(Failing)]
    private sealed class FailingTimer : ATimer<string>
    {
        protected override void Run(string? t)
        {
            heard.Add(t!);
            throw new InvalidOperationException(t);
        }
    }
}
