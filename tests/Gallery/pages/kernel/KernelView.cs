using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Updates the battle framework every frame, shows its statistics, and has controls for its speed.</summary>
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
        var ground = new SceneObject("Ground", UiKit.Canvas("Canvas", Transform).Transform).AddComponent<Image>();
        ground.Color = UiTheme.Space;
        ground.UiRect.Fill();
        UiKit.Text(ground, "Battle kernel", UiTheme.TitleSize).UiRect
            .PlaceAt(new Vector2(0f, 1f), new Vector2(60f, -36f), new Vector2(900f, 64f));
        var hint = UiKit.Text(
            ground, "Each spark is one logic step: 30 a second, however many frames are drawn.", UiTheme.SmallSize);
        hint.Color = UiTheme.SecondaryText;
        hint.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(60f, -100f), new Vector2(1300f, 40f));

        var stage = UiKit.Panel(ground, "Stage");
        stage.UiRect.Fill(60f, 550f, 670f, 170f);
        stage.Owner.AddComponent<KernelStage>();
        var clocks = UiKit.Panel(ground, "Clocks");
        clocks.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitX);
        (clocks.UiRect.OffsetMin, clocks.UiRect.OffsetMax) = (new Vector2(60f, 190f), new Vector2(-670f, 520f));
        clocks.Owner.AddComponent<ClocksPanel>();
        ShowNumbers(UiKit.Panel(ground, "Numbers"));
        ShowSpeeds(UiKit.Row(ground, 40f));
    }

    private void ShowNumbers(PanelShape panel)
    {
        panel.UiRect.SetAnchors(Vector2.UnitX, Vector2.One);
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(-640f, 190f), new Vector2(-60f, -170f));
        var column = UiKit.Column(panel, padding: 40f);
        column.UiRect.Fill();
        UiKit.Text(column, "Steps / time scale", UiTheme.SmallSize).Color = UiTheme.SecondaryText;
        counter = UiKit.Text(column, "", UiTheme.TitleSize);
        rates = UiKit.Text(column, "\n", UiTheme.SmallSize);
        UiKit.Text(column, "Entities by class", UiTheme.SmallSize).Color = UiTheme.SecondaryText;

        classes = UiKit.Text(column, "", UiTheme.SmallSize, TextAnchor.UpperLeft);
        counts = UiKit.Text(classes, "", UiTheme.SmallSize, TextAnchor.UpperRight);
        counts.UiRect.Fill();
    }

    private static void ShowSpeeds(RowLayout row)
    {
        row.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitX);
        (row.UiRect.OffsetMin, row.UiRect.OffsetMax) = (new Vector2(60f, 60f), new Vector2(-60f, 140f));
        Speed(row, "Time scale {0:0.0}", 0f, 4f, 1f, XFixedUpdate.Instance.SetTimeScale);
        Speed(row, "Frames a second {0:0}", 5f, 144f, App.TargetFrameRate,
            static rate => App.TargetFrameRate = (int)rate);
    }

    private static void Speed(RowLayout row, string text, float minimum, float maximum, float value, Action<float> set)
    {
        var label = UiKit.SetPreferredSize(UiKit.Text(row, string.Format(text, value)), 340f, UiTheme.ControlHeight);
        UiKit.Slider(row, minimum, maximum, value).ValueChanged += changed =>
        {
            set(changed);
            label.Text = string.Format(text, changed);
        };
    }

    /// <summary>Updates the number of steps, frames and entities twice a second.</summary>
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
