using System.Diagnostics;
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// Tells when the first picture of the title was shown, over content that is all there, and when the last table was
/// loaded behind it; then it quits. Times count from the start of the process.
/// </summary>
internal static class StartMeasure
{
    private static bool isTitleDue;
    private static bool wasTitleShown;

    private static double Seconds => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    /// <summary>To be run when a frame has been shown.</summary>
    public static void Step()
    {
        if (!wasTitleShown && isTitleDue)
        {
            wasTitleShown = true;
            Console.WriteLine($"The title was there after {Seconds:0.00} s.");
        }

        // It is made at the end of a frame, so the next one shows it.
        isTitleDue = Main.m_haveInit;
        if (wasTitleShown && ZoneSceneManagerComponent.Instance is { IsDisposed: false } && !App.IsQuitting)
        {
            var memory = Process.GetCurrentProcess().PeakWorkingSet64 >> 20;
            Console.WriteLine($"The last table came after {Seconds:0.00} s. At most {memory} MB were in use.");
            App.Quit();
        }
    }
}
