namespace FleetEngine;

/// <summary>The application's window: size, state and presentation of frames.</summary>
public interface IWindow : IDisposable
{
    /// <summary>False until <see cref="Open"/> is called. Before that, only the size may be read.</summary>
    bool IsOpen { get; }

    /// <summary>Width of the drawable area in pixels.</summary>
    int Width { get; }

    int Height { get; }

    /// <summary>Refresh rate of the display in Hz. 0 if unknown.</summary>
    int RefreshRate { get; }

    bool IsFocused { get; }

    bool IsMinimized { get; }

    /// <summary>True once the user has closed the window.</summary>
    bool IsCloseRequested { get; }

    string Clipboard { get; set; }

    /// <summary>Opens the window. The calling thread becomes the one that must do all drawing.</summary>
    void Open();

    /// <summary>Processes window, mouse and keyboard events since the last frame.</summary>
    void Poll();

    /// <summary>Shows the finished frame.</summary>
    void SwapBuffers();

    void Resize(int width, int height);

    /// <summary>Opens a web page in the user's browser. False if that fails.</summary>
    bool OpenWebPage(Uri address);
}
