using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Drives the kernel from the engine's frames and tells what it does.</summary>
internal sealed class KernelView : Component, IFrameUpdate, FleetEngine.ILateUpdate
{
    private const int MostClasses = 9;

    private Label counter = null!;
    private Label rates = null!;
    private Label counts = null!;
    private Label classes = null!;
    private (double Time, long Steps, int Frames) lastLook;

    public void FrameUpdate()
    {
        FrameworkLoop.Update();
        FrameworkLoop.LogicUpdate();
    }

    public void LateUpdate()
    {
        FrameworkLoop.LateUpdate();
        counter.Text = XFixedUpdate.Instance.GetFrameCountAndTimeScale();
        Measure();
    }

    protected override void OnCreated()
    {
        var ground = new KernelUi(Owner).Background;
        KernelUi.Text(ground, new Rect(32f, 24f, 600f, 44f), 30f, "Battle kernel").IsBold = true;
        KernelUi.Text(ground, new Rect(32f, 68f, 860f, 28f), 18f,
            "Each spark is one logic step: 30 a second, however many frames are drawn.", isDim: true);
        KernelUi.Panel(ground, new Rect(32f, 112f, 860f, 490f)).Owner.AddComponent<KernelStage>();

        var side = KernelUi.Panel(ground, new Rect(916f, 112f, 332f, 490f));
        KernelUi.Text(side, new Rect(20f, 16f, 290f, 24f), 18f, "Steps / time scale", isDim: true);
        counter = KernelUi.Text(side, new Rect(20f, 40f, 290f, 44f), 30f);
        rates = KernelUi.Text(side, new Rect(20f, 92f, 290f, 56f), 18f);
        KernelUi.Text(side, new Rect(20f, 168f, 290f, 24f), 18f, "Entities by class", isDim: true);
        counts = KernelUi.Text(side, new Rect(10f, 196f, 44f, 280f), 18f);
        counts.Anchor = TextAnchor.UpperRight;
        classes = KernelUi.Text(side, new Rect(66f, 196f, 256f, 280f), 18f);

        KernelUi.Text(ground, new Rect(32f, 634f, 120f, 28f), 18f, "Time scale", isDim: true);
        KernelUi.Choice(ground, new Vector2(140f, 628f), [0f, 0.5f, 1f, 2f, 4f], 1f,
            static scale => $"{scale:0.#}", XFixedUpdate.Instance.SetTimeScale);
        KernelUi.Text(ground, new Rect(540f, 634f, 160f, 28f), 18f, "Frames a second", isDim: true);
        KernelUi.Choice(ground, new Vector2(700f, 628f), [10, 25, 60, 144], App.TargetFrameRate,
            static rate => $"{rate}", static rate => App.TargetFrameRate = rate);
    }

    /// <summary>Counts steps, frames and entities twice a second.</summary>
    private void Measure()
    {
        var now = (Time: Clock.RealNow, Steps: XFixedUpdate.Instance.ClientFrame, Frames: Clock.Frame);
        var seconds = now.Time - lastLook.Time;
        if (seconds < 0.5)
        {
            return;
        }

        rates.Text = $"{(now.Steps - lastLook.Steps) / seconds:0} steps a second\n"
            + $"{(now.Frames - lastLook.Frames) / seconds:0} frames a second";
        lastLook = now;
        var groups = Game.EventSystem.Entities
            .CountBy(static entity => entity.GetType().Name)
            .OrderByDescending(static one => one.Value).ThenBy(static one => one.Key, StringComparer.Ordinal)
            .Take(MostClasses).ToArray();
        counts.Text = string.Join('\n', groups.Select(static one => one.Value));
        classes.Text = string.Join('\n', groups.Select(static one => one.Key));
    }
}
