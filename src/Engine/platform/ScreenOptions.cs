namespace FleetEngine;

/// <summary>Screen settings. <see cref="Orientations"/> and <see cref="NeverSleeps"/> have no effect on desktops.</summary>
public static class ScreenOptions
{
    private static int drawEvery = 1;
    private static int drawnUntil;
    private static int skipped;

    public static ScreenOrientations Orientations { get; set; } = ScreenOrientations.Any;

    public static bool NeverSleeps { get; set; }

    /// <summary>Height of an on-screen keyboard in pixels. Always 0 on desktops, unless set for tests.</summary>
    public static int KeyboardHeight { get; set; }

    /// <summary>Renders only every n-th frame, while updates run in every frame. 1 renders all.</summary>
    public static int DrawEvery
    {
        get => drawEvery;
        set => drawEvery = Math.Max(value, 1);
    }

    internal static bool DrawsThisFrame =>
        Clock.Frame <= drawnUntil || (Clock.Frame % drawEvery == 0 && Clock.Frame != skipped);

    /// <summary>
    /// Renders this frame and the next regardless of <see cref="DrawEvery"/>, for example for a screenshot.
    /// </summary>
    public static void DrawNow() => drawnUntil = Clock.Frame + 1;

    /// <summary>Resizes the window to this size in pixels.</summary>
    public static void SetResolution(int width, int height) =>
        EngineHost.Current.Window.Resize(Math.Max(width, 1), Math.Max(height, 1));

    /// <summary>
    /// Doesn't render this frame, unless <see cref="DrawNow"/> is called, so that the previous image stays on the screen.
    /// </summary>
    internal static void SkipNow() => skipped = Clock.Frame;

    internal static void Reset() => (Orientations, NeverSleeps, KeyboardHeight, drawEvery, drawnUntil, skipped) =
        (ScreenOrientations.Any, false, 0, 1, 0, 0);
}
