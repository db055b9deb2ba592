using FleetEngine;
using FleetEngine.Desktop;
using Orv;

namespace FleetClient.Game;

/// <summary>Frees the memory that only the startup needed, 3 seconds after everything was loaded.</summary>
internal sealed class TitleRest
{
    private const double Seconds = 3;

    private double? due;
    private bool isOver;

    /// <summary>Frees the memory when it is time. Call after each frame was shown.</summary>
    public void Step()
    {
        if (Main.m_haveInit)
        {
            JitWarmup.Keep();
        }

        if (isOver || ZoneSceneManagerComponent.Instance is null)
        {
            return;
        }

        due ??= Clock.RealNow + Seconds;
        if (Clock.RealNow >= due)
        {
            isOver = true;
            JitWarmup.End();
            if (UIManagerCS.Instance.IsOpen(PanelIdEnum.Login))
            {
                MemoryTrimmer.ReleaseMemory();
            }
        }
    }
}
