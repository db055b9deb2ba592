using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Checks for a display before a window is opened, because the window library would terminate the process without one.
/// </summary>
public static partial class Display
{
    private const string NoDisplayMessage = """
        No display found, so no window can be opened. Start the program on a desktop, or without a window: --headless
        (on a machine without a display, "xvfb-run" provides a virtual one).
        """;

    /// <exception cref="NoDisplayException">No window can be opened.</exception>
    public static void ThrowIfUnavailable()
    {
        if (OperatingSystem.IsLinux() && !CanConnect())
        {
            throw new NoDisplayException(NoDisplayMessage);
        }
    }

    private static bool CanConnect()
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
        {
            return false;
        }

        try
        {
            // Never closed: a virtual display restarts when its last connection closes, and the window could fail to open
            // at that moment.
            return XOpenDisplay(null) != 0;
        }
        catch (DllNotFoundException)
        {
            throw new NoDisplayException(
                "The system library libX11 is missing, so no window can be opened. ./play installs it; or use --headless.");
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);
}
