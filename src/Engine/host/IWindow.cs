namespace FleetEngine;

/// <summary>The window, or what stands in for it: its size, its state and the moment its picture is shown.</summary>
public interface IWindow : IDisposable
{
    /// <summary>False for one that is still to be opened. Only its size can be asked until then.</summary>
    bool IsOpen { get; }

    /// <summary>Pixels that can be drawn on.</summary>
    int Width { get; }

    int Height { get; }

    /// <summary>Pictures that the screen shows in a second; 0 when nobody knows.</summary>
    int RefreshRate { get; }

    bool IsFocused { get; }

    bool IsMinimized { get; }

    /// <summary>Set when the person closes the window.</summary>
    bool IsCloseRequested { get; }

    string Clipboard { get; set; }

    /// <summary>Opens it; the thread that does so is the one that draws.</summary>
    void Open();

    /// <summary>Takes in what happened to window, mouse and keys since the last frame.</summary>
    void Poll();

    /// <summary>Shows what was drawn.</summary>
    void Present();

    void Resize(int width, int height);

    /// <summary>Opens a web page in the person's browser; false when there is none.</summary>
    bool ShowPage(Uri address);
}
