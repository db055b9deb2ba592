namespace FleetEngine;

/// <summary>
/// What an application asks of the screen. Orientation and sleep are kept but change nothing on a desktop.
/// </summary>
public static class ScreenOptions
{
    private static int drawEvery = 1;
    private static int drawnUntil;

    public static ScreenOrientations Orientations { get; set; } = ScreenOrientations.Any;

    public static bool NeverSleeps { get; set; }

    /// <summary>
    /// The pixels that an on-screen keyboard covers: none, as keys are real here, unless a developer tries one.
    /// </summary>
    public static int KeyboardHeight { get; set; }

    /// <summary>Draws only every so many frames, while all else goes on in each. 1 draws them all.</summary>
    public static int DrawEvery
    {
        get => drawEvery;
        set => drawEvery = Math.Max(value, 1);
    }

    internal static bool DrawsThisFrame => Clock.Frame % drawEvery == 0 || Clock.Frame <= drawnUntil;

    /// <summary>Draws this frame and the next in any case, for somebody who needs what is on the screen.</summary>
    public static void DrawNow() => drawnUntil = Clock.Frame + 1;

    /// <summary>Gives the window this many pixels.</summary>
    public static void SetResolution(int width, int height) =>
        EngineHost.Current.Window.Resize(Math.Max(width, 1), Math.Max(height, 1));

    internal static void Reset() =>
        (Orientations, NeverSleeps, KeyboardHeight, drawEvery, drawnUntil) = (ScreenOrientations.Any, false, 0, 1, 0);
}
