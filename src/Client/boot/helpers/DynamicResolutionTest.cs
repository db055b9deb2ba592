/*
 * Rewrites a developer label in every frame update: DetermineResolution refreshes the stored frame
 * times, then Show writes them below the text from Size. Before the first update, OnStarted shows
 * the size alone. Both scales are readonly and 1, so the resolution shown equals the screen size.
 */
using System.Globalization;
using FleetEngine;

namespace FleetClient;

/// <summary>Shows the render resolution and frame times in a label, for developers.</summary>
[Authored]
public sealed class DynamicResolutionTest : Component, IFrameUpdate
{
    /// <summary>
    /// Serves as buffer length, number of initial frames to skip and minimum number of timings to
    /// accept.
    /// </summary>
    private const int kNumFrameTimings = 2;

    public Label? screenText;
    public float maxResolutionWidthScale = 1f;
    public float maxResolutionHeightScale = 1f;
    public float minResolutionWidthScale = 0.5f;
    public float minResolutionHeightScale = 0.5f;
    public float scaleWidthIncrement = 0.1f;
    public float scaleHeightIncrement = 0.1f;

    private readonly FrameTiming[] frameTimings = new FrameTiming[kNumFrameTimings];
    private readonly float widthScale = 1f;
    private readonly float heightScale = 1f;
    private int frameCount;
    private double gpuFrameTime;
    private double cpuFrameTime;

    public void FrameUpdate()
    {
        DetermineResolution();
        Show(string.Create(
            CultureInfo.InvariantCulture,
            $"{Size()}ScaleFactor: {widthScale:F3}x{heightScale:F3}\nGPU: {gpuFrameTime:F3} CPU: {cpuFrameTime:F3}"));
    }

    protected override void OnStarted() => Show(Size());

    private void DetermineResolution()
    {
        // The count is raised before the comparison, so updates 1 and 2 return here and update 3
        // is the first to read timings.
        if (++frameCount <= kNumFrameTimings)
        {
            return;
        }

        // With too few timings, the previous times stay in the fields and are shown again.
        if (FrameTimings.GetLatest(frameTimings) < kNumFrameTimings)
        {
            EngineLog.Info($"Skipping frame {frameCount}, didn't get enough frame timings.");
            return;
        }

        (cpuFrameTime, gpuFrameTime) = frameTimings[0];
    }

    /// <summary>
    /// Ends with a line break, so that FrameUpdate can append its own lines directly.
    /// </summary>
    private string Size() => string.Create(
        CultureInfo.InvariantCulture,
        $"Scale: {widthScale:F3}x{heightScale:F3}\nResolution: {MathF.Ceiling(widthScale * App.ScreenWidth)}"
        + $"x{MathF.Ceiling(heightScale * App.ScreenHeight)}\n");

    private void Show(string text)
    {
        if (Exists(screenText))
        {
            screenText.Text = text;
        }
    }
}
