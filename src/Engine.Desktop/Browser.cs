using System.ComponentModel;
using System.Diagnostics;

namespace FleetEngine.Desktop;

/// <summary>The person's own web browser.</summary>
internal static class Browser
{
    private static readonly string Opener =
        OperatingSystem.IsWindows() ? "explorer.exe" : OperatingSystem.IsMacOS() ? "open" : "xdg-open";

    /// <summary>The address goes over as one argument, past every command line.</summary>
    public static bool Open(Uri address)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(Opener) { ArgumentList = { address.AbsoluteUri } });
            return process is not null;
        }
        catch (Win32Exception error)
        {
            EngineLog.Warning($"No browser could be started: {error.Message}");
            return false;
        }
    }
}
