namespace FleetEngine.Desktop;

/// <summary>Creates the engine services for desktops.</summary>
public static class DesktopServices
{
    /// <param name="window">An existing window. Null creates one.</param>
    /// <exception cref="NoDisplayException">No window can be opened. The message tells the user what to do.</exception>
    public static EngineServices Create(
        Folders folders, string productName, DesktopWindow? window = null) => new()
    {
        Folders = folders,
        ProductName = productName,
        Window = window ?? new DesktopWindow(productName),
        Input = new DesktopInput(),
        Audio = new DesktopAudio(),
        Graphics = new DesktopGraphics(),
    };
}
