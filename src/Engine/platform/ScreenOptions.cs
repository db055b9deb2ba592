namespace FleetEngine;

/// <summary>Screen settings. <see cref="Orientations"/> and <see cref="KeepsScreenOn"/> have no effect on desktops.</summary>
public static class ScreenOptions
{
    private static int drawInterval = 1;
    private static int lastDrawnFrame;
    private static int skippedFrame;

    public static ScreenOrientations Orientations { get; set; } = ScreenOrientations.Any;

    public static bool KeepsScreenOn { get; set; }

    /// <summary>Height of an on-screen keyboard in pixels. Always 0 on desktops, unless set for tests.</summary>
    public static int KeyboardHeight { get; set; }

    /// <summary>Renders only every n-th frame, while updates run in every frame. 1 renders all.</summary>
    public static int DrawInterval
    {
        get => drawInterval;
        set => drawInterval = Math.Max(value, 1);
    }

    internal static bool IsFrameDrawn =>
        Clock.Frame <= lastDrawnFrame || (Clock.Frame % drawInterval == 0 && Clock.Frame != skippedFrame);

    /// <summary>
    /// Renders this frame and the next regardless of <see cref="DrawInterval"/>, for example for a screenshot.
    /// </summary>
    public static void ForceDraw() => lastDrawnFrame = Clock.Frame + 1;

    /// <summary>Resizes the window to this size in pixels.</summary>
    public static void SetResolution(int width, int height) =>
        EngineHost.Current.Window.Resize(Math.Max(width, 1), Math.Max(height, 1));

    /// <summary>
    /// Doesn't render this frame, unless <see cref="ForceDraw"/> is called, so that the previous image stays on the screen.
    /// </summary>
    internal static void SkipDraw() => skippedFrame = Clock.Frame;

    internal static void Reset() => (Orientations, KeepsScreenOn, KeyboardHeight, drawInterval, lastDrawnFrame, skippedFrame) =
        (ScreenOrientations.Any, false, 0, 1, 0, 0);
}
