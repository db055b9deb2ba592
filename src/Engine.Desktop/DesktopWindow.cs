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
    /// <exception cref="NoDisplayException">There is no screen, or no window can be opened on it.</exception>
    public unsafe DesktopWindow(string title, int width = 1280, int height = 720)
    {
        Display.Require();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WriteLog);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
        {
            throw new NoDisplayException(
                "The display offers no OpenGL 3.3, so no window could be opened. Update its driver, or use --headless.");
        }

        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
    }

    public int Width => Raylib.GetRenderWidth();

    public int Height => Raylib.GetRenderHeight();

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

    public void Dispose()
    {
        if (Raylib.IsWindowReady())
        {
            Raylib.CloseWindow();
        }
    }

    /// <summary>The window library's own lines, errors in shader code among them.</summary>
    internal static event Action<string>? Logged;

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
