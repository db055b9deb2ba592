/*
 * Drives the battle clock with frames of a chosen length and records when battle timers call back.
 * The constructor enters a battle, starts the clock, switches it to fighting and then lets the
 * engine update it in each frame. Clock times are in milliseconds, while timers are started with
 * seconds. Clock and timer pool are shared instances, so Dispose has to reset them for the next
 * test.
 */
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>The battle clock and its timers.</summary>
public sealed class BattleClockTests : IDisposable
{
    private readonly BattleRig rig = new();
    private readonly List<(long Time, bool IsOver)> calls = [];

    public BattleClockTests()
    {
        BattleTimerWraperPool.Instance.Init();
        Enter(CreateFight());
        Clock.Init();
        Clock.ChangeState(BattleTimeStateEnum.Fighting);
        rig.Host.Engine.AddSystem(FleetEngine.FramePhase.Update, Clock.Update);
    }

    private static BattleTimeManager Clock => BattleTimeManager.Instance;

    public void Dispose()
    {
        Clock.Reset();
        Clock.Destroy();
        BattleTimerWraperPool.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void FrameTimeIsRoundedUpToMilliseconds()
    {
        rig.Host.RunFrames(10, 0.0166);
        // Each frame of 16.6 ms counts as 17, so ten give 170. In whole seconds 0.17 is rounded up
        // to 1.
        Assert.Equal((170, 1), (Clock.CurrentTime, Clock.GetFightingCumulativeTimeInt()));
        Assert.Equal(300, Clock.GetFightingRemainTimeInt());
        Clock.SetTimeScale(2);
        rig.Host.RunFrames(1, 0.5);
        // Half a second at double speed adds 1000 to the 170 from before.
        Assert.Equal((1170, 2f), (Clock.CurrentTime, Orv.XFixedUpdate.Instance.timeScale));
        Clock.SyncServerTime(179_500, 0, 0, 180_000);
        // Adds 1020 ms at double speed to the synchronised 179500, which passes the limit of
        // 180000.
        rig.Host.RunFrames(1, 0.51);
        Assert.True(Clock.IsHasLimitTime() && Clock.IsOverFightingTime());
        Assert.Equal(180, Clock.GetFightingCumulativeTimeInt()); // the result shows it as the duration
    }

    [Fact]
    public void ZeroTimeScalePausesClockAndRaisesPausedOnce()
    {
        var pauseEvents = new List<bool>();
        BattleEvents.Paused.Listen(pauseEvents.Add);
        // A scale this close to zero is stored as exactly 0 and counts as a pause.
        Clock.SetTimeScale(0.0005f);
        rig.Host.RunFrames(5);
        Assert.Equal((0f, 0L, true), (Clock.m_timeScale, Clock.CurrentTime, Clock.IsStopTime()));
        Clock.SetTimeScale(1);
        Clock.SetTimeScale(2);
        // Going from 1 to 2 raises nothing, because the clock was already running again.
        Assert.Equal([true, false], pauseEvents);
        BattleEvents.Paused.Listen(pauseEvents.Add, isAdd: false);
    }

    [Fact]
    public void BattleTimersCallBackInTime()
    {
        var timer = BattleTimerWraperPool.Instance.Get(isOver => calls.Add((Clock.CurrentTime, isOver)));
        timer.Start(false, "", 2f);
        timer.Start(false, "", 1f); // ignored: the timer is running
        Run(2.5);
        Assert.Equal([(2000, true)], calls);

        // After a delay the first call comes a frame late, because its time has already passed.
        calls.Clear();
        timer.Start(false, "", 1f, 2f, 0.5f);
        Run(2.5);
        // This timer was started at 2500. Its calls are half a second apart, and the closing one
        // comes two seconds after the start.
        Assert.Equal([(3700, false), (4200, false), (4500, true)], calls);

        calls.Clear();
        timer.StartForeverTimer(false, "", 0.5f);
        Run(1.2);
        Assert.Equal([(5500, false), (6000, false)], calls);
        Assert.False(timer.Finish);
        // Releasing a timer that still runs also takes it off the clock, so no further call
        // arrives.
        BattleTimerWraperPool.Instance.Release(timer);
        Run(1);
        Assert.Equal((2, 0), (calls.Count, Clock.Timers.Count));
    }

    [Fact]
    public void TimerCallbackMayStopAndRestartTimers()
    {
        var stoppedTimer = BattleTimerWraperPool.Instance.Get(isOver => calls.Add((-1, isOver)));
        stoppedTimer.Start(false, "", 1f);
        BattleTimerWraper? timer = null;
        timer = BattleTimerWraperPool.Instance.Get(isOver =>
        {
            calls.Add((Clock.CurrentTime, isOver));
            // Both timers are due in the same frame. The clock has to handle this one first and
            // respect the stop at once, or an entry with -1 would appear.
            stoppedTimer.Stop();
            if (calls.Count == 1)
            {
                // A restart works here because the timer counts as finished during its closing
                // call; while running, it would ignore Start.
                timer!.Start(false, "", 1f, 0.5f);
            }
            else
            {
                // Stops the timer from inside its own repeating call, so its closing call does not
                // come either.
                timer!.Stop();
            }
        });
        timer.Start(false, "", 1f);
        Run(3);
        Assert.Equal([(1000, true), (1500, false)], calls);
        BattleTimerWraperPool.Instance.Release(timer);
    }

    /// <summary>
    /// Uses frames of 0.1 seconds, which sets the precision of the expected times. Rounding avoids
    /// losing a frame when the product falls just below a whole number.
    /// </summary>
    private void Run(double seconds) => rig.Host.RunFrames((int)Math.Round(seconds * 10), 0.1);
}
