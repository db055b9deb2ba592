namespace FleetEngine;

/// <summary>Window without a display, for tests and tools. The caller sets its state.</summary>
public sealed class HeadlessWindow(int width = 1280, int height = 720) : IWindow
{
    public bool IsOpen => true;

    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    public int RefreshRate { get; set; } = 120;

    public bool IsFocused { get; set; } = true;

    public bool IsMinimized { get; set; }

    public bool IsCloseRequested { get; set; }

    public string Clipboard { get; set; } = "";

    /// <summary>Last web page passed to <see cref="OpenWebPage"/>.</summary>
    public Uri? LastWebPage { get; private set; }

    public void Open()
    {
    }

    public void Poll()
    {
    }

    public void SwapBuffers()
    {
    }

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public bool OpenWebPage(Uri address)
    {
        LastWebPage = address;
        return true;
    }

    public void Dispose()
    {
    }
}
