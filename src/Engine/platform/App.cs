using System.Reflection;

namespace FleetEngine;

/// <summary>The application: pause and quit, frame rate, screen, clipboard.</summary>
public static class App
{
    private const int DefaultFrameRate = 60;

    private static bool isPaused;
    private static bool isFocused = true;
    private static bool isQuitRequested;
    private static int targetFrameRate = DefaultFrameRate;
    private static Rect? safeArea;

    /// <summary>True while an engine is running. Tools also use parts of the client without one.</summary>
    public static bool IsPlaying => EngineHost.IsRunning;

    /// <summary>True before the quit callbacks run and objects are destroyed.</summary>
    public static bool IsQuitting { get; private set; }

    public static bool IsPaused => isPaused;

    /// <summary>Version of the program. Published builds include the commit.</summary>
    public static string Build { get; } = Assembly.GetEntryAssembly()?
        .GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "";

    public static string ProductName => EngineHost.Current.Services.ProductName;

    /// <summary>
    /// Target frames per second, at least 30. Values above 60 are limited by the screen's refresh rate, multiplied by
    /// <see cref="ScreenOptions.DrawInterval"/>.
    /// </summary>
    public static int TargetFrameRate
    {
        get => targetFrameRate <= DefaultFrameRate
            ? targetFrameRate
            : Math.Min(
                targetFrameRate,
                Math.Max(EngineHost.Current.Window.RefreshRate, DefaultFrameRate) * ScreenOptions.DrawInterval);
        set => targetFrameRate = Math.Max(value, 30);
    }

    public static int ScreenWidth => EngineHost.Current.Window.Width;

    public static int ScreenHeight => EngineHost.Current.Window.Height;

    /// <summary>
    /// Part of the screen not covered by a notch, in pixels. The whole screen unless set, because desktop screens have no
    /// notch.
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

    /// <summary>Quits after the current frame.</summary>
    public static void Quit() => isQuitRequested = true;

    /// <summary>Opens a web page in the system's browser. Accepts only absolute http and https addresses.</summary>
    /// <returns>False if the address was rejected or no browser could be started.</returns>
    public static bool OpenWebPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            EngineLog.Warning("A URL was not opened, because it is not an HTTP address.");
            return false;
        }

        return EngineHost.Current.Window.OpenWebPage(uri);
    }

    internal static void Reset()
    {
        (isPaused, isFocused, isQuitRequested, IsQuitting) = (false, true, false, false);
        (targetFrameRate, safeArea) = (DefaultFrameRate, null);
    }

    /// <summary>Handles changes of the window state. Minimising the window pauses the application.</summary>
    internal static void HandleWindowState(IWindow window)
    {
        if (isPaused != window.IsMinimized)
        {
            (isPaused, AudioListener.HearsWhileMinimized) = (window.IsMinimized, false);
            NotifyListeners(static listener => listener.OnPause(isPaused));
        }

        if (isFocused != window.IsFocused)
        {
            isFocused = window.IsFocused;
            NotifyListeners(static listener => listener.OnFocus(isFocused));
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
            NotifyListeners(static listener => listener.OnQuit());
        }
    }

    private static void NotifyListeners(Action<IApplicationEvents> callback)
    {
        var listeners = new List<IApplicationEvents>();
        foreach (var root in Scenes.GetAllRoots())
        {
            root.GetComponentsInChildren(listeners);
        }

        foreach (var listener in listeners)
        {
            EngineHost.RunAndLogErrors(() => callback(listener));
        }
    }
}
