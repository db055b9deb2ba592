/*
 * Runs the same dial on three timer components, so that their pace can be compared when the time
 * scale or frame rate changes. OnCreated starts the timers and the cooldown buttons, and
 * FrameUpdate only refreshes the texts. The timer, frame and cooldown components must already be
 * in Game.Scene, which KernelPage.Open sees to.
 */
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Compares the framework's three kinds of timers, each with a clock. Also shows cooldown buttons.</summary>
internal sealed class ClocksPanel : Component, IFrameUpdate
{
    private const int Second = 1000;

    private ClockDial serverClock = null!;
    private ClockDial logicClock = null!;
    private ClockDial frameClock = null!;

    public void FrameUpdate()
    {
        // The time is shown in UTC, since the conversion yields an offset of zero.
        serverClock.TimeLabel.Text = $"{DateTimeOffset.FromUnixTimeMilliseconds(TimeHelper.ServerNow()):HH:mm:ss}";
        logicClock.TimeLabel.Text = $"{Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame}";
        frameClock.TimeLabel.Text = $"{XTimerComponent.Instance!.currentMs / (double)Second:0.0} s";
    }

    protected override void OnCreated()
    {
        var row = UiKit.Row(this, 20f);
        row.UiRect.Fill(30f, 20f, 30f, 20f);
        serverClock = ClockDial.Create(row, "Server time");
        logicClock = ClockDial.Create(row, "Logic frames");
        frameClock = ClockDial.Create(row, "Drawn frames");
        TimerComponent.Instance!.NewRepeatedTimer(Second, ClockDial.Tick, serverClock);
        // This interval counts logic steps, not milliseconds: as many steps as make up one second.
        StateFrameTimerComponent.Instance!.NewRepeatedTimer(GlobalDefine.FixedUpdateFps, ClockDial.Tick, logicClock);
        XTimerComponent.Instance!.NewRepeatedTimer(Second, ClockDial.Tick, frameClock);

        var column = UiKit.StretchWidth(UiKit.Column(row, 14f));
        // Without this timer the cooldowns would not be advanced and the buttons below would stay
        // disabled once clicked.
        StateFrameTimerComponent.Instance.NewFrameTimer(CooldownTimer.Type, CDComponent.Instance);
        CooldownButton.Create(column, "Laser 1 s", Second);
        CooldownButton.Create(column, "Shield 3 s", 3 * Second);
        CooldownButton.Create(column, "Jump 8 s", 8 * Second);
    }
}
