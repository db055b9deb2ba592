namespace FleetEngine;

/// <summary>The application as a whole: its life, its frame rate, its screen.</summary>
public static class App
{
    private const int UsualFrameRate = 60;

    private static bool isPaused;
    private static bool isFocused = true;
    private static bool isQuitRequested;
    private static int targetFrameRate = UsualFrameRate;
    private static Rect? safeArea;

    /// <summary>True while there is an engine; tools also run parts of the client without one.</summary>
    public static bool IsPlaying => EngineHost.IsRunning;

    /// <summary>Set before the quit and destroyed callbacks run.</summary>
    public static bool IsQuitting { get; private set; }

    public static bool IsPaused => isPaused;

    public static string ProductName => EngineHost.Current.Services.ProductName;

    /// <summary>
    /// Frames per second to keep to, 30 to 60, or more as long as the screen can show those that are drawn.
    /// </summary>
    public static int TargetFrameRate
    {
        get => targetFrameRate <= UsualFrameRate
            ? targetFrameRate
            : Math.Min(
                targetFrameRate,
                Math.Max(EngineHost.Current.Window.RefreshRate, UsualFrameRate) * ScreenOptions.DrawEvery);
        set => targetFrameRate = Math.Max(value, 30);
    }

    public static int ScreenWidth => EngineHost.Current.Window.Width;

    public static int ScreenHeight => EngineHost.Current.Window.Height;

    /// <summary>
    /// The part of the screen that nothing covers, in pixels: all of it, as desktop windows have no notch, until told
    /// otherwise.
    /// </summary>
    public static Rect SafeArea
    {
        get => safeArea ?? new Rect(0, 0, ScreenWidth, ScreenHeight);
        set => safeArea = value;
    }

    public static string Clipboard
    {
        get => EngineHost.Current.Window.Clipboard;
        set => EngineHost.Current.Window.Clipboard = value;
    }

    /// <summary>Ends the application after the current frame.</summary>
    public static void Quit() => isQuitRequested = true;

    /// <summary>Shows a web page in the system's browser. Only absolute http and https addresses are opened.</summary>
    /// <returns>False when the address was refused or no browser could be started.</returns>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            EngineLog.Warning("An address that is not a web page was not opened.");
            return false;
        }

        return EngineHost.Current.Window.ShowPage(uri);
    }

    internal static void Reset()
    {
        (isPaused, isFocused, isQuitRequested, IsQuitting) = (false, true, false, false);
        (targetFrameRate, safeArea) = (UsualFrameRate, null);
    }

    /// <summary>Passes on what happened to the window. A minimised window pauses the application.</summary>
    internal static void FollowWindow(IWindow window)
    {
        if (isPaused != window.IsMinimized)
        {
            isPaused = window.IsMinimized;
            Tell(static listener => listener.OnPause(isPaused));
        }

        if (isFocused != window.IsFocused)
        {
            isFocused = window.IsFocused;
            Tell(static listener => listener.OnFocus(isFocused));
        }

        if (isQuitRequested || window.IsCloseRequested)
        {
            BeginQuit();
        }
    }

    internal static void BeginQuit()
    {
        if (!IsQuitting)
        {
            IsQuitting = true;
            Tell(static listener => listener.OnQuit());
        }
    }

    private static void Tell(Action<IApplicationEvents> message)
    {
        var listeners = new List<IApplicationEvents>();
        foreach (var root in Scenes.AllRoots())
        {
            root.GetComponentsInChildren(listeners);
        }

        foreach (var listener in listeners)
        {
            EngineHost.Guard(() => message(listener));
        }
    }
}
