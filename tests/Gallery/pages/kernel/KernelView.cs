/*
 * Drives the battle framework from the engine's frame callbacks and builds the page around it.
 * FrameUpdate runs the framework's update and logic steps, and LateUpdate runs its late update
 * before reading the numbers for the labels. OnCreated lays out the stage, the clocks, the
 * statistics and the sliders. KernelPage must have registered the framework's callbacks and scene
 * components before it adds this view, because the clocks and the stage use them as soon as they
 * are created.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Updates the battle framework every frame, shows its statistics, and has controls for its speed.</summary>
internal sealed class KernelView : Component, IFrameUpdate, FleetEngine.ILateUpdate
{
    private const int MaxClasses = 9;

    private Label stepsLabel = null!;
    private Label ratesLabel = null!;
    private Label countsLabel = null!;
    private Label classesLabel = null!;
    /// <summary>
    /// Values at the last refresh of the statistics. They start at zero, so the first rates are
    /// averages since the clock and the counters began.
    /// </summary>
    private (double Time, long Steps, int Frames) lastUpdate;

    public void FrameUpdate()
    {
        FrameworkLoop.Update();
        FrameworkLoop.LogicUpdate();
    }

    public void LateUpdate()
    {
        FrameworkLoop.LateUpdate();
        stepsLabel.Text = XFixedUpdate.Instance.GetFrameCountAndTimeScale();
        UpdateStatistics();
    }

    protected override void OnCreated()
    {
        var background = new SceneObject("Ground", UiKit.Canvas("Canvas", Transform).Transform).AddComponent<Image>();
        background.Color = UiTheme.Space;
        background.UiRect.Fill();
        UiKit.Text(background, "Battle kernel", UiTheme.TitleSize).UiRect
            .PlaceAt(new Vector2(0f, 1f), new Vector2(60f, -36f), new Vector2(900f, 64f));
        var hint = UiKit.Text(
            background, "Each spark is one logic step: 30 a second, however many frames are drawn.", UiTheme.SmallSize);
        hint.Color = UiTheme.SecondaryText;
        hint.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(60f, -100f), new Vector2(1300f, 40f));

        var stage = UiKit.Panel(background, "Stage");
        // The margins leave 30 units between panels: the stage ends at 550 above the bottom where
        // the clocks reach up to 520, and at 670 from the right where the statistics begin at 640.
        stage.UiRect.Fill(60f, 550f, 670f, 170f);
        stage.Owner.AddComponent<KernelStage>();
        var clocks = UiKit.Panel(background, "Clocks");
        // Anchored to the bottom edge over the full width, so the offsets alone set the height:
        // 520 - 190 = 330.
        clocks.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitX);
        (clocks.UiRect.OffsetMin, clocks.UiRect.OffsetMax) = (new Vector2(60f, 190f), new Vector2(-670f, 520f));
        clocks.Owner.AddComponent<ClocksPanel>();
        AddStatistics(UiKit.Panel(background, "Numbers"));
        AddSpeedSliders(UiKit.Row(background, 40f));
    }

    private void AddStatistics(PanelShape panel)
    {
        // Anchored to the right edge over the full height, so the width stays 640 - 60 = 580 on
        // any canvas.
        panel.UiRect.SetAnchors(Vector2.UnitX, Vector2.One);
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(-640f, 190f), new Vector2(-60f, -170f));
        var column = UiKit.Column(panel, padding: 40f);
        column.UiRect.Fill();
        UiKit.Text(column, "Steps / time scale", UiTheme.SmallSize).Color = UiTheme.SecondaryText;
        stepsLabel = UiKit.Text(column, "", UiTheme.TitleSize);
        // The line break reserves the two lines that UpdateStatistics fills in later.
        ratesLabel = UiKit.Text(column, "\n", UiTheme.SmallSize);
        UiKit.Text(column, "Entities by class", UiTheme.SmallSize).Color = UiTheme.SecondaryText;

        classesLabel = UiKit.Text(column, "", UiTheme.SmallSize, TextAnchor.UpperLeft);
        // The counts lie on top of the class names in the same rectangle, one aligned right and
        // one left, so that their rows match. Both labels need the same font size and number of
        // lines.
        countsLabel = UiKit.Text(classesLabel, "", UiTheme.SmallSize, TextAnchor.UpperRight);
        countsLabel.UiRect.Fill();
    }

    private static void AddSpeedSliders(RowLayout row)
    {
        row.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitX);
        (row.UiRect.OffsetMin, row.UiRect.OffsetMax) = (new Vector2(60f, 60f), new Vector2(-60f, 140f));
        // The values given here only set the slider and its text; the action runs when the slider
        // changes. KernelPage.Close resets both settings.
        Speed(row, "Time scale {0:0.0}", 0f, 4f, 1f, XFixedUpdate.Instance.SetTimeScale);
        Speed(row, "Frames a second {0:0}", 5f, 144f, App.TargetFrameRate,
            static rate => App.TargetFrameRate = (int)rate);
    }

    private static void Speed(RowLayout row, string text, float minimum, float maximum, float value, Action<float> apply)
    {
        // The format must have a placeholder {0}, as it is used again for each new value. The
        // fixed width keeps the slider in place when the text changes.
        var label = UiKit.SetPreferredSize(UiKit.Text(row, string.Format(text, value)), 340f, UiTheme.ControlHeight);
        UiKit.Slider(row, minimum, maximum, value).ValueChanged += newValue =>
        {
            apply(newValue);
            label.Text = string.Format(text, newValue);
        };
    }

    /// <summary>Updates the number of steps, frames and entities twice a second.</summary>
    private void UpdateStatistics()
    {
        var now = (Time: Clock.RealNow, Steps: XFixedUpdate.Instance.ClientFrame, Frames: Clock.Frame);
        var seconds = now.Time - lastUpdate.Time;
        // Until half a second has passed, lastUpdate stays as it is, so the differences keep
        // growing across frames.
        if (seconds < 0.5)
        {
            return;
        }

        // Dividing by the time really elapsed keeps the rates right when a refresh comes late: 18
        // steps in 0.6 s still give 30.
        ratesLabel.Text = $"{(now.Steps - lastUpdate.Steps) / seconds:0} steps a second\n"
            + $"{(now.Frames - lastUpdate.Frames) / seconds:0} frames a second";
        lastUpdate = now;
        // Classes with equal counts are sorted by name, so that their rows do not swap places
        // between refreshes. Only the nine most numerous classes are listed.
        var groups = Game.EventSystem.Entities
            .CountBy(static entity => entity.GetType().Name)
            .OrderByDescending(static group => group.Value).ThenBy(static group => group.Key, StringComparer.Ordinal)
            .Take(MaxClasses).ToArray();
        // Both texts come from the same array, which keeps each count beside its class.
        countsLabel.Text = string.Join('\n', groups.Select(static group => group.Value));
        classesLabel.Text = string.Join('\n', groups.Select(static group => group.Key));
    }
}
