namespace FleetEngine.Desktop;

/// <summary>Puts together what an engine runs on in a window of this machine.</summary>
public static class DesktopServices
{
    /// <exception cref="NoDisplayException">No window can be opened; the message tells a person what to do.</exception>
    public static EngineServices Create(
        Folders folders, string productName, int width = 1280, int height = 720) => new()
    {
        Folders = folders,
        ProductName = productName,
        Window = new DesktopWindow(productName, width, height),
        Input = new DesktopInput(),
        Audio = new DesktopAudio(),
        Graphics = new DesktopGraphics(),
    };
}
