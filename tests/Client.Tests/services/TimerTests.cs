/*
 * Checks timers, the tick queue and coroutines started outside a component. The constructor starts
 * the services by hand and runs both updates in one engine system, timers first, so simulated time
 * moves only through RunFrames. Callbacks write what they see, often with the time or frame, to a
 * list that is compared at the end. Frame lengths are chosen to land on due times or to skip past
 * them.
 */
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

    /// <summary>
    /// With delay 2 and a duration and interval of 1, the only call comes at 2.0 and not at 3.0. An
    /// interval of 0 gives no call. Frames of 0.25 against an interval of 0.1 give one call per
    /// frame without catching up, and the final frame adds the last call.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 3, 0.125, "last@3.0")]
    [InlineData(0, 1, 0.5, 1.0 / 60, "call@0.5 last@1.0")]
    [InlineData(2, 1, 1, 0.1, "last@2.0")]
    [InlineData(0, 1, 0, 0.1, "")]
    [InlineData(0, 1, 0.1, 0.25, "call@0.3 call@0.5 call@0.8 call@1.0 last@1.0")]
    public void AFiniteTimerEndsWithItsLastCall(
        float delay, float duration, float interval, double secondsPerFrame, string expectedCalls)
    {
        var timer = TimerWraperPool.Instance.Get(null);
        var isFinished = false;
        timer.Start(false, "", delay, duration, interval, isLast =>
        {
            // The small addition lifts times such as 0.25 clear of the rounding midpoint, so that
            // they print as 0.3.
            calls.Add($"{(isLast ? "last" : "call")}@{Clock.Now + 1e-6:0.0}");
            // Read inside the callback to show that Finish is already true during the last call.
            isFinished = timer.Finish;
        });
        host.RunFrames((int)(4 / secondsPerFrame), secondsPerFrame);

        Assert.Equal(expectedCalls, string.Join(' ', calls));
        Assert.Equal(expectedCalls.Length > 0, isFinished);
        Assert.True(timer.Finish);
    }

    [Fact]
    public void TimerHandleCanBeRestartedButNotStartedTwice()
    {
        var timer = new TimerWraper();
        timer.StartForeverTimer(false, "beat", 1f, isLast => calls.Add($"{isLast}"));
        timer.StartForeverTimer(false, "beat", 1f);
        host.ExpectError("Timer Manager Start : Duplication");
        // 21 frames of 0.5 make 10.5 seconds, so ten calls are due with half a second to spare.
        // The rejected second start changes nothing, and isLast stays false for a timer without an
        // end.
        host.RunFrames(21, 0.5);
        Assert.Equal(Enumerable.Repeat("False", 10), calls);

        timer.Stop();
        host.RunFrames(10, 0.5);
        Assert.Equal(10, calls.Count);

        timer.Start(false, "", 2.1f);
        // The remaining time is rounded up: 2.1 seconds give 3.
        Assert.Equal(3, timer.GetRemainTimeInt());
        Assert.False(timer.Finish);
        timer.Destroy();
        Assert.True(timer.Finish);
    }

    [Fact]
    public void TimerCallbackMayStopOrRestartItsHandle()
    {
        var callCount = 0;
        var restartedTimer = new TimerWraper();
        restartedTimer.Start(false, "again", 1f, _ =>
        {
            calls.Add($"again@{Clock.Now:0.0}");
            if (++callCount < 3)
            {
                restartedTimer.Start(false, "again", 1f);
            }
        });
        var stoppedTimer = new TimerWraper();
        stoppedTimer.Start(false, "once", 1.5f, 0.5f, _ =>
        {
            calls.Add($"once@{Clock.Now:0.0}");
            stoppedTimer.Stop();
        });
        host.RunFrames(4, 1.5);
        // Both timers are due in the first frame, and the newer one runs first. Stop leaves it at
        // one call although its whole 1.5 seconds have passed. The other restarts itself twice, so
        // it is due again in the next two frames.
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
        // With frames of 0.3 the failing timer calls at 0.6 and 1.2, and the old one at 1.2 after
        // it. Each of the two failures logs its own error.
        host.RunFrames(10, 0.3);
        Assert.Equal(["failing False", "failing True", "old"], calls);
        host.ExpectError("Name(failing)");
        host.ExpectError("Name(failing)");
    }

    [Fact]
    public void TickQueueRunsOneActionPerFrame()
    {
        var destroyedObject = new SceneObject("gone");
        Action removedAction = () => calls.Add($"second@{Clock.Frame}");
        UpdateTickQueueHandler.AddTick(this, () => calls.Add($"first@{Clock.Frame}"));
        UpdateTickQueueHandler.AddTick(this, removedAction);
        UpdateTickQueueHandler.AddTick(this, () => throw new InvalidOperationException("broken"));
        UpdateTickQueueHandler.AddTick(destroyedObject, () => calls.Add("gone"));
        UpdateTickQueueHandler.AddTick(this, () => calls.Add($"last@{Clock.Frame}"));
        UpdateTickQueueHandler.DelTick(removedAction);
        EngineObject.Destroy(destroyedObject);
        // The removed action, the throwing one and the one with a destroyed owner still use up
        // frames 2, 3 and 4, so the last action runs in frame 5.
        host.RunFrames(8);
        Assert.Equal(["first@1", "last@5"], calls);
        host.ExpectError("broken");
    }

    [Fact]
    public void CoroutineOfAPlainClassCanBePausedAndReportsItsEnd()
    {
        var coroutine = CoroutineEx.Start(TwoStepRoutine()).OnComplete(stopped => calls.Add($"stopped {stopped}"));
        Assert.Empty(calls);
        host.RunFrames();
        // The first step ran in frame 1. Frames 2 to 6 pass while paused, so the second step sees
        // frame 7.
        coroutine.Pause();
        host.RunFrames(5);
        coroutine.Resume();
        host.RunFrames(3);
        Assert.Equal(["1", "7", "stopped False"], calls);

        coroutine = CoroutineEx.Start(TwoStepRoutine()).OnComplete(stopped => calls.Add($"stopped {stopped}"));
        coroutine.Stop();
        host.RunFrames(2);
        // A coroutine that is stopped or ends with an exception reports True; one that runs to its
        // end reports False.
        Assert.Equal("stopped True", calls[^1]);

        calls.Clear();
        CoroutineEx.Start(FailingRoutine()).OnComplete(stopped => calls.Add($"stopped {stopped}"));
        host.RunFrames(3);
        Assert.Equal(["stopped True"], calls);
        host.ExpectError("broken");

        static IEnumerator FailingRoutine()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        IEnumerator TwoStepRoutine()
        {
            calls.Add($"{Clock.Frame}");
            yield return null;
            calls.Add($"{Clock.Frame}");
        }
    }
}
