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
    private const double FrameBudget = 1.0 / 60.0;

    private PanelShape bar = null!;
    private Label label = null!;
    private double frameStart;
    private double totalWork;
    private double maxWork;
    private double elapsed;
    private long allocatedBefore;
    private long allocatedBytes;
    private int frameCount;

    protected override void OnCreated()
    {
        var engine = EngineHost.Current;
        engine.AddSystem(FramePhase.Input, Start);
        engine.AddSystem(FramePhase.EndOfFrame, Count);
        Build();
    }

    private void Start()
    {
        frameStart = Clock.RealNow;
        allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    private void Count()
    {
        allocatedBytes += GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;
        var workTime = Clock.RealNow - frameStart;
        (totalWork, maxWork, frameCount) = (totalWork + workTime, Math.Max(maxWork, workTime), frameCount + 1);
        elapsed += Clock.UnscaledDelta;
        if (elapsed < Interval)
        {
            return;
        }

        label.Text = $"{Clock.MeasuredFrameRate:0} fps   work {totalWork / frameCount * 1000:0.0} ms, "
            + $"at most {maxWork * 1000:0.0}   {Graphics.DrawCallCount} draw calls   "
            + $"{Scenes.All.SelectMany(static scene => scene.Roots).Sum(CountObjects)} objects   "
            + $"{allocatedBytes / frameCount} bytes a frame";
        UiKit.SetProgress(bar, (float)(maxWork / FrameBudget));
        (totalWork, maxWork, elapsed, allocatedBytes, frameCount) = (0, 0, 0, 0, 0);
    }

    private static int CountObjects(SceneObject sceneObject)
    {
        var count = 1;
        for (var i = 0; i < sceneObject.Transform.ChildCount; i++)
        {
            count += CountObjects(sceneObject.Transform.GetChild(i).Owner);
        }

        return count;
    }

    private void Build()
    {
        // A separate canvas, so that the changing numbers don't cause the rest of the menu to be rebuilt.
        var canvas = new SceneObject("Frame meter", Transform).AddComponent<Canvas>();
        canvas.TakesPointers = false;
        canvas.UiRect.PlaceAt(Vector2.UnitX, new Vector2(-20f, 10f), new Vector2(1300f, 40f));
        label = UiKit.Text(canvas, "", 20f, TextAnchor.MiddleRight);
        label.UiRect.Fill(bottom: 8f);
        label.Color = UiTheme.SecondaryText;
        bar = UiKit.Progress(canvas, 0f, UiTheme.SecondaryText);
        bar.UiRect.PlaceAt(Vector2.UnitX, Vector2.Zero, new Vector2(240f, 8f));
    }
}
