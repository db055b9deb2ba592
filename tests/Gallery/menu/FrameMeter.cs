using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// Shows in the lower right corner how long the work for a frame takes, the wait for the next one left out. The bar is
/// full when the longest took all the time there is.
/// </summary>
internal sealed class FrameMeter : Component
{
    private const double Interval = 0.5;
    private const double Budget = 1.0 / 60.0;

    private PanelShape bar = null!;
    private Label label = null!;
    private double started;
    private double worked;
    private double longest;
    private double since;
    private int frames;

    protected override void OnCreated()
    {
        var engine = EngineHost.Current;
        engine.AddSystem(FramePhase.Input, () => started = Clock.RealNow);
        engine.AddSystem(FramePhase.EndOfFrame, Count);
        Build();
    }

    private void Count()
    {
        var work = Clock.RealNow - started;
        (worked, longest, frames) = (worked + work, Math.Max(longest, work), frames + 1);
        since += Clock.UnscaledDelta;
        if (since < Interval)
        {
            return;
        }

        label.Text = $"{Clock.MeasuredFrameRate:0} fps   work {worked / frames * 1000:0.0} ms, "
            + $"at most {longest * 1000:0.0}   {Graphics.DrawCalls} draw calls";
        UiKit.SetProgress(bar, (float)(longest / Budget));
        (worked, longest, since, frames) = (0, 0, 0, 0);
    }

    private void Build()
    {
        // A canvas of its own: the rest of the menu stands still while the numbers change.
        var inner = new SceneObject("Frame meter", Transform).AddComponent<Canvas>();
        inner.TakesPointers = false;
        inner.UiRect.PlaceAt(Vector2.UnitX, new Vector2(-20f, 10f), new Vector2(900f, 40f));
        label = UiKit.Text(inner, "", 20f, TextAnchor.MiddleRight);
        label.UiRect.Fill(bottom: 8f);
        label.Color = UiTheme.FaintText;
        bar = UiKit.Progress(inner, 0f, UiTheme.FaintText);
        bar.UiRect.PlaceAt(Vector2.UnitX, Vector2.Zero, new Vector2(240f, 8f));
    }
}
