using System.ComponentModel;
using System.Diagnostics;

namespace FleetEngine.Desktop;

/// <summary>The person's own web browser.</summary>
internal static class Browser
{
    /// <summary>The address goes over as one argument, past every command line. Windows asks itself who opens it.</summary>
    public static bool Open(Uri address)
    {
        try
        {
            using var process = Process.Start(OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open")
                {
                    ArgumentList = { address.AbsoluteUri },
                });

            // A browser that runs already opens the page without a new process.
            return process is not null || OperatingSystem.IsWindows();
        }
        catch (Win32Exception error)
        {
            EngineLog.Warning($"No browser could be started: {error.Message}");
            return false;
        }
    }
}
