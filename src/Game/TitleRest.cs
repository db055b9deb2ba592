using FleetEngine;
using FleetEngine.Desktop;
using Orv;

namespace FleetClient.Game;

/// <summary>Gives back what only the start needed, once everything is loaded and the player has stayed at the title.</summary>
internal sealed class TitleRest
{
    private const double Seconds = 3;

    private double? due;
    private bool isOver;

    /// <summary>To be run when a frame has been shown.</summary>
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
                MemoryTrimmer.GiveBack();
            }
        }
    }
}
