using System.ComponentModel;
using System.Diagnostics;

namespace FleetEngine.Desktop;

/// <summary>Opens pages in the user's default web browser.</summary>
internal static class Browser
{
    /// <summary>
    /// Opens a page. Passes the address as a single argument and not through a shell, so it can't inject commands. On
    /// Windows, the system selects the browser.
    /// </summary>
    public static bool OpenPage(Uri address)
    {
        try
        {
            using var process = Process.Start(OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open")
                {
                    ArgumentList = { address.AbsoluteUri },
                });

            // On Windows, there is no new process if the browser is already running.
            return process is not null || OperatingSystem.IsWindows();
        }
        catch (Win32Exception error)
        {
            EngineLog.Warning($"The web browser can't be started: {error.Message}");
            return false;
        }
    }
}
