using System.Diagnostics;
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// Measures startup: prints when the title screen was first shown and when the last table was loaded, in seconds since the
/// process started. Then quits.
/// </summary>
internal static class StartupMeasurement
{
    private static bool isTitleVisible;
    private static bool wasTitleShown;

    private static double Seconds => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    /// <summary>Checks what has finished loading, and prints the time. Call after each frame was shown.</summary>
    public static void Update()
    {
        if (!wasTitleShown && isTitleVisible)
        {
            wasTitleShown = true;
            Console.WriteLine($"Title screen shown after {Seconds:0.00} s.");
        }

        // The title is created at the end of this frame and visible in the next.
        isTitleVisible = Main.m_haveInit;
        if (wasTitleShown && ZoneSceneManagerComponent.Instance is { IsDisposed: false } && !App.IsQuitting)
        {
            var peakMegabytes = Process.GetCurrentProcess().PeakWorkingSet64 >> 20;
            Console.WriteLine($"All tables loaded after {Seconds:0.00} s. Peak memory: {peakMegabytes} MB.");
            App.Quit();
        }
    }
}
