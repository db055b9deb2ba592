using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Compares the framework's three kinds of timers, each with a clock. Also shows cooldown buttons.</summary>
internal sealed class ClocksPanel : Component, IFrameUpdate
{
    private const int Second = 1000;

    private ClockDial server = null!;
    private ClockDial steps = null!;
    private ClockDial frames = null!;

    public void FrameUpdate()
    {
        server.Reading.Text = $"{DateTimeOffset.FromUnixTimeMilliseconds(TimeHelper.ServerNow()):HH:mm:ss}";
        steps.Reading.Text = $"{Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame}";
        frames.Reading.Text = $"{XTimerComponent.Instance!.currentMs / (double)Second:0.0} s";
    }

    protected override void OnCreated()
    {
        var row = UiKit.Row(this, 20f);
        row.UiRect.Fill(30f, 20f, 30f, 20f);
        server = ClockDial.Create(row, "Server time");
        steps = ClockDial.Create(row, "Logic frames");
        frames = ClockDial.Create(row, "Drawn frames");
        TimerComponent.Instance!.NewRepeatedTimer(Second, ClockDial.Tick, server);
        StateFrameTimerComponent.Instance!.NewRepeatedTimer(GlobalDefine.FixedUpdateFps, ClockDial.Tick, steps);
        XTimerComponent.Instance!.NewRepeatedTimer(Second, ClockDial.Tick, frames);

        var column = UiKit.StretchWidth(UiKit.Column(row, 14f));
        StateFrameTimerComponent.Instance.NewFrameTimer(CooldownStep.Type, CDComponent.Instance);
        CooldownButton.Create(column, "Laser 1 s", Second);
        CooldownButton.Create(column, "Shield 3 s", 3 * Second);
        CooldownButton.Create(column, "Jump 8 s", 8 * Second);
    }
}
