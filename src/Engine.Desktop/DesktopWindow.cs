using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// The application window. The engine controls the frame rate, and no key closes the window: only the user's close button
/// or <see cref="App.Quit"/> does.
/// </summary>
public sealed class DesktopWindow : IWindow
{
    private const string NoOpenGlMessage =
        "OpenGL 3.3 is not available, so no window can be opened. Update the graphics driver or use --headless.";

    /// <summary>GLFW errors: OpenGL not available, version not available, pixel format not available.</summary>
    private static readonly string[] openGlErrors = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    /// <summary>Greatest height of a new window that isn't maximised, as a fraction of the screen's height.</summary>
    private const float MaxHeightFraction = 0.875f;

    private readonly string title;
    private readonly (int Width, int Height) requestedSize;
    private readonly bool? usesMultisampling;
    private volatile bool isOpen;

    /// <exception cref="NoDisplayException">There is no display.</exception>
    /// <param name="usesMultisampling">
    /// Enables multisampling (MSAA). Null enables it only with a hardware graphics card, because it is too slow for
    /// software rendering.
    /// </param>
    public DesktopWindow(string title, int width = 1280, int height = 720, bool? usesMultisampling = null)
    {
        Display.ThrowIfUnavailable();
        (this.title, requestedSize, this.usesMultisampling) = (title, (width, height), usesMultisampling);

        // Not while opening the window: other threads run then, and if one reads the environment while it changes, the C
        // library can crash.
        SoftwareRendererSettings.LimitThreads();
        ShaderCacheSettings.Apply();
    }

    /// <summary>
    /// Raised for messages of the window library, including shader errors. Without a handler, they go to the log.
    /// </summary>
    internal static event Action<string>? MessageLogged;

    public bool IsOpen => isOpen;

    public int Width => isOpen ? Raylib.GetRenderWidth() : requestedSize.Width;

    public int Height => isOpen ? Raylib.GetRenderHeight() : requestedSize.Height;

    public int RefreshRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());

    public bool IsFocused => Raylib.IsWindowFocused();

    public bool IsMinimized => Raylib.IsWindowMinimized();

    public bool IsCloseRequested => Raylib.WindowShouldClose();

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <exception cref="NoDisplayException">The display doesn't support the required OpenGL version.</exception>
    public unsafe void Open()
    {
        SoftwareRendererSettings.TuneAllocator();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WriteLog);

        // Without "always run", a minimised window would block the main loop, and the connection to the server would time
        // out.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.HiddenWindow
            | ConfigFlags.AlwaysRunWindow;
        Open(usesMultisampling == true ? flags | ConfigFlags.Msaa4xHint : flags);

        // The renderer is known only after a window was opened, and multisampling needs a new window.
        if (usesMultisampling is null && !DesktopGraphics.DetectSoftwareRenderer())
        {
            Raylib.CloseWindow();
            Open(flags | ConfigFlags.Msaa4xHint);
        }

        if (IsTooHigh())
        {
            Raylib.MaximizeWindow();
        }

        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetMouseScale(1f, 1f); // the library's default becomes wrong when the window is resized
        Raylib.SetWindowMinSize(640, 360);
        isOpen = true;
    }

    public void Poll() => Raylib.PollInputEvents();

    public void SwapBuffers() => Raylib.SwapScreenBuffer();

    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public bool OpenWebPage(Uri address) => Browser.OpenPage(address);

    public void Dispose()
    {
        if (Raylib.IsWindowReady())
        {
            Raylib.CloseWindow();
        }
    }

    /// <summary>
    /// True if the centred window would leave too little space for its title bar and the task bar, as on small or scaled
    /// laptop screens.
    /// </summary>
    private static bool IsTooHigh()
    {
        var scale = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().Y : 1f;
        return Raylib.GetRenderHeight() > Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()) * scale * MaxHeightFraction;
    }

    private void Open(ConfigFlags flags)
    {
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(requestedSize.Width, requestedSize.Height, title);
        if (!Raylib.IsWindowReady())
        {
            throw new NoDisplayException(NoOpenGlMessage);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void WriteLog(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (MessageLogged is { } handler)
        {
            handler(message);
        }
        else if (level >= (int)TraceLogLevel.Error)
        {
            EngineLog.Error(message);
        }
        else
        {
            EngineLog.Warning(message);
        }

        // Exit now: the window library would continue with the missing window and crash. Once the window is open, it uses the
        // same codes if the clipboard contains no text.
        if (!Raylib.IsWindowReady() && openGlErrors.Any(message.StartsWith))
        {
            EngineLog.WritesToConsole = true; // false in tests: they would end without a message
            EngineLog.Error(NoOpenGlMessage);
            ParentConsole.ShowFatalError(NoOpenGlMessage);
            Environment.Exit(3);
        }
    }
}
