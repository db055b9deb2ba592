using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// Performance display in the lower right corner: CPU time per frame without waiting for the next one, allocated memory and
/// number of objects. The bar is full if the longest frame took 1/60 s.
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
    private long allocatedBefore;
    private long allocated;
    private int frames;

    protected override void OnCreated()
    {
        var engine = EngineHost.Current;
        engine.AddSystem(FramePhase.Input, Start);
        engine.AddSystem(FramePhase.EndOfFrame, Count);
        Build();
    }

    private void Start()
    {
        started = Clock.RealNow;
        allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    private void Count()
    {
        allocated += GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;
        var work = Clock.RealNow - started;
        (worked, longest, frames) = (worked + work, Math.Max(longest, work), frames + 1);
        since += Clock.UnscaledDelta;
        if (since < Interval)
        {
            return;
        }

        label.Text = $"{Clock.MeasuredFrameRate:0} fps   work {worked / frames * 1000:0.0} ms, "
            + $"at most {longest * 1000:0.0}   {Graphics.DrawCallCount} draw calls   "
            + $"{Scenes.All.SelectMany(static scene => scene.Roots).Sum(CountObjects)} objects   "
            + $"{allocated / frames} bytes a frame";
        UiKit.SetProgress(bar, (float)(longest / Budget));
        (worked, longest, since, allocated, frames) = (0, 0, 0, 0, 0);
    }

    private static int CountObjects(SceneObject thing)
    {
        var count = 1;
        for (var i = 0; i < thing.Transform.ChildCount; i++)
        {
            count += CountObjects(thing.Transform.GetChild(i).Owner);
        }

        return count;
    }

    private void Build()
    {
        // A separate canvas, so that the changing numbers don't cause the rest of the menu to be rebuilt.
        var inner = new SceneObject("Frame meter", Transform).AddComponent<Canvas>();
        inner.TakesPointers = false;
        inner.UiRect.PlaceAt(Vector2.UnitX, new Vector2(-20f, 10f), new Vector2(1300f, 40f));
        label = UiKit.Text(inner, "", 20f, TextAnchor.MiddleRight);
        label.UiRect.Fill(bottom: 8f);
        label.Color = UiTheme.SecondaryText;
        bar = UiKit.Progress(inner, 0f, UiTheme.SecondaryText);
        bar.UiRect.PlaceAt(Vector2.UnitX, Vector2.Zero, new Vector2(240f, 8f));
    }
}
