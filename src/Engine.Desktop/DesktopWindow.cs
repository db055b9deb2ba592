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
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"];

    /// <exception cref="NoDisplayException">There is no screen, or no window can be opened on it.</exception>
    /// <param name="smoothsEdges">
    /// Costs next to nothing on a graphics card and too much without; by default it depends.
    /// </param>
    public unsafe DesktopWindow(string title, int width = 1280, int height = 720, bool? smoothsEdges = null)
    {
        Display.Require();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WriteLog);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.HiddenWindow;
        Open(width, height, title, smoothsEdges == true ? flags | ConfigFlags.Msaa4xHint : flags);

        // Only an open window can tell what draws it, and only a new one can smooth edges.
        if (smoothsEdges is null && HasGraphicsCard())
        {
            Raylib.CloseWindow();
            Open(width, height, title, flags | ConfigFlags.Msaa4xHint);
        }

        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
    }

    /// <summary>The window library's own lines, errors in shader code among them. Unheard, they go to the log.</summary>
    internal static event Action<string>? Logged;

    public int Width => Raylib.GetRenderWidth();

    public int Height => Raylib.GetRenderHeight();

    public int RefreshRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());

    public bool IsFocused => Raylib.IsWindowFocused();

    public bool IsMinimized => Raylib.IsWindowMinimized();

    public bool IsCloseRequested => Raylib.WindowShouldClose();

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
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

    private static void Open(int width, int height, string title, ConfigFlags flags)
    {
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
        {
            throw new NoDisplayException(
                "The display offers no OpenGL 3.3, so there is no window. Update its driver, or use --headless.");
        }
    }

    private static bool HasGraphicsCard() => !SoftwareRenderers.Any(DesktopGraphics.ReadName().Contains);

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
    }
}
