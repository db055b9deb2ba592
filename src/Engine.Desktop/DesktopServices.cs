namespace FleetEngine.Desktop;

/// <summary>Puts together what an engine runs on in a window of this machine.</summary>
public static class DesktopServices
{
    /// <param name="window">One that is there already.</param>
    /// <exception cref="NoDisplayException">No window can be opened; the message tells a person what to do.</exception>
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
