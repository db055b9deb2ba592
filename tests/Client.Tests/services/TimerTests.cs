using System.Collections;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class TimerTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> calls = [];

    public TimerTests()
    {
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        UpdateTickQueueHandler.Init();
        host.Engine.AddSystem(FramePhase.Update, () =>
        {
            TimerManager.Instance.Update();
            UpdateTickQueueHandler.Update();
        });
    }

    public void Dispose()
    {
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        host.Dispose();
    }

    [Theory]
    [InlineData(0, 3, 3, 0.125, "last@3.0")]
    [InlineData(0, 1, 0.5, 1.0 / 60, "call@0.5 last@1.0")]
    [InlineData(2, 1, 1, 0.1, "last@2.0")]
    [InlineData(0, 1, 0, 0.1, "")]
    [InlineData(0, 1, 0.1, 0.25, "call@0.3 call@0.5 call@0.8 call@1.0 last@1.0")]
    public void AFiniteTimerEndsWithItsLastCall(float delay, float total, float interval, double frame, string expected)
    {
        var handle = TimerWraperPool.Instance.Get(null);
        var finished = false;
        handle.Start(false, "", delay, total, interval, isLast =>
        {
            calls.Add($"{(isLast ? "last" : "call")}@{Clock.Now + 1e-6:0.0}");
            finished = handle.Finish;
        });
        host.RunFrames((int)(4 / frame), frame);

        Assert.Equal(expected, string.Join(' ', calls));
        Assert.Equal(expected.Length > 0, finished);
        Assert.True(handle.Finish);
    }

    [Fact]
    public void TimerHandleCanBeRestartedButNotStartedTwice()
    {
        var handle = new TimerWraper();
        handle.StartForeverTimer(false, "beat", 1f, isLast => calls.Add($"{isLast}"));
        handle.StartForeverTimer(false, "beat", 1f);
        host.ExpectError("Timer Manager Start : Duplication");
        host.RunFrames(21, 0.5);
        Assert.Equal(Enumerable.Repeat("False", 10), calls);

        handle.Stop();
        host.RunFrames(10, 0.5);
        Assert.Equal(10, calls.Count);

        handle.Start(false, "", 2.1f);
        Assert.Equal(3, handle.GetRemainTimeInt());
        Assert.False(handle.Finish);
        handle.Destroy();
        Assert.True(handle.Finish);
    }

    [Fact]
    public void TimerCallbackMayStopOrRestartItsHandle()
    {
        var rounds = 0;
        var again = new TimerWraper();
        again.Start(false, "again", 1f, _ =>
        {
            calls.Add($"again@{Clock.Now:0.0}");
            if (++rounds < 3)
            {
                again.Start(false, "again", 1f);
            }
        });
        var once = new TimerWraper();
        once.Start(false, "once", 1.5f, 0.5f, _ =>
        {
            calls.Add($"once@{Clock.Now:0.0}");
            once.Stop();
        });
        host.RunFrames(4, 1.5);
        Assert.Equal(["once@1.5", "again@1.5", "again@3.0", "again@4.5"], calls);
    }

    [Fact]
    public void FailingTimerCallbackDoesNotStopOtherTimers()
    {
        new TimerWraper().Start(false, "old", 1f, _ => calls.Add("old"));
        new TimerWraper().Start(false, "failing", 1f, 0.5f, isLast =>
        {
            calls.Add($"failing {isLast}");
            throw new InvalidOperationException("broken");
        });
        host.RunFrames(10, 0.3);
        Assert.Equal(["failing False", "failing True", "old"], calls);
        host.ExpectError("Name(failing)");
        host.ExpectError("Name(failing)");
    }

    [Fact]
    public void TickQueueRunsOneActionPerFrame()
    {
        var gone = new SceneObject("gone");
        Action second = () => calls.Add($"second@{Clock.Frame}");
        UpdateTickQueueHandler.AddTick(this, () => calls.Add($"first@{Clock.Frame}"));
        UpdateTickQueueHandler.AddTick(this, second);
        UpdateTickQueueHandler.AddTick(this, () => throw new InvalidOperationException("broken"));
        UpdateTickQueueHandler.AddTick(gone, () => calls.Add("gone"));
        UpdateTickQueueHandler.AddTick(this, () => calls.Add($"last@{Clock.Frame}"));
        UpdateTickQueueHandler.DelTick(second);
        EngineObject.Destroy(gone);
        host.RunFrames(8);
        Assert.Equal(["first@1", "last@5"], calls);
        host.ExpectError("broken");
    }

    [Fact]
    public void CoroutineOfAPlainClassCanBePausedAndReportsItsEnd()
    {
        var handler = CoroutineEx.Start(Steps()).OnComplete(stopped => calls.Add($"stopped {stopped}"));
        Assert.Empty(calls);
        host.RunFrames();
        handler.Pause();
        host.RunFrames(5);
        handler.Resume();
        host.RunFrames(3);
        Assert.Equal(["1", "7", "stopped False"], calls);

        handler = CoroutineEx.Start(Steps()).OnComplete(stopped => calls.Add($"stopped {stopped}"));
        handler.Stop();
        host.RunFrames(2);
        Assert.Equal("stopped True", calls[^1]);

        calls.Clear();
        CoroutineEx.Start(Failing()).OnComplete(stopped => calls.Add($"stopped {stopped}"));
        host.RunFrames(3);
        Assert.Equal(["stopped True"], calls);
        host.ExpectError("broken");

        static IEnumerator Failing()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        IEnumerator Steps()
        {
            calls.Add($"{Clock.Frame}");
            yield return null;
            calls.Add($"{Clock.Frame}");
        }
    }
}
