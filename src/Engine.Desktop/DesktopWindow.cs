using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// The window. It neither waits for frames nor reacts to keys by itself: the engine paces them, and only the person
/// or <see cref="App.Quit"/> closes it.
/// </summary>
public sealed class DesktopWindow : IWindow
{
    private const string NoOpenGl =
        "The display offers no OpenGL 3.3, so there is no window. Update its driver, or use --headless.";

    /// <summary>No OpenGL, none of this version, none with such pictures.</summary>
    private static readonly string[] OpenGlErrors = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    private readonly string title;
    private readonly (int Width, int Height) wanted;
    private readonly bool? smoothsEdges;
    private volatile bool isOpen;

    /// <exception cref="NoDisplayException">There is no screen.</exception>
    /// <param name="smoothsEdges">
    /// Costs next to nothing on a graphics card and too much without; by default it depends.
    /// </param>
    public DesktopWindow(string title, int width = 1280, int height = 720, bool? smoothsEdges = null)
    {
        Display.Require();
        (this.title, wanted, this.smoothsEdges) = (title, (width, height), smoothsEdges);
    }

    /// <summary>The window library's own lines, errors in shader code among them. Unheard, they go to the log.</summary>
    internal static event Action<string>? Logged;

    public bool IsOpen => isOpen;

    public int Width => isOpen ? Raylib.GetRenderWidth() : wanted.Width;

    public int Height => isOpen ? Raylib.GetRenderHeight() : wanted.Height;

    public int RefreshRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());

    public bool IsFocused => Raylib.IsWindowFocused();

    public bool IsMinimized => Raylib.IsWindowMinimized();

    public bool IsCloseRequested => Raylib.WindowShouldClose();

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <exception cref="NoDisplayException">The screen can't show what is drawn here.</exception>
    public unsafe void Open()
    {
        EmulatorSettings.Apply();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WriteLog);

        // Without "always run" a minimised window would stand still until it is shown again, and lose its line.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.HiddenWindow
            | ConfigFlags.AlwaysRunWindow;
        Open(smoothsEdges == true ? flags | ConfigFlags.Msaa4xHint : flags);

        // Only an open window can tell what draws it, and only a new one can smooth edges.
        if (smoothsEdges is null && !DesktopGraphics.IsEmulator())
        {
            Raylib.CloseWindow();
            Open(flags | ConfigFlags.Msaa4xHint);
        }

        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetMouseScale(1f, 1f); // its own is right only until the window is resized
        Raylib.SetWindowMinSize(640, 360);
        isOpen = true;
    }

    public void Poll() => Raylib.PollInputEvents();

    public void Present() => Raylib.SwapScreenBuffer();

    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public bool ShowPage(Uri address) => Browser.Open(address);

    public void Dispose()
    {
        if (Raylib.IsWindowReady())
        {
            Raylib.CloseWindow();
        }
    }

    private void Open(ConfigFlags flags)
    {
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(wanted.Width, wanted.Height, title);
        if (!Raylib.IsWindowReady())
        {
            throw new NoDisplayException(NoOpenGl);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void WriteLog(int level, sbyte* text, sbyte* arguments)
    {
        var line = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (Logged is { } listener)
        {
            listener(line);
        }
        else if (level >= (int)TraceLogLevel.Error)
        {
            EngineLog.Error(line);
        }
        else
        {
            EngineLog.Warning(line);
        }

        // The window library goes on to ask where the missing window stands, and crashes.
        if (OpenGlErrors.Any(line.StartsWith))
        {
            EngineLog.Error(NoOpenGl);
            CallersConsole.ShowUnread(NoOpenGl);
            Environment.Exit(3);
        }
    }
}
