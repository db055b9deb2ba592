using FleetEngine;
using FleetEngine.Desktop;
using Orv;

namespace FleetClient.Game;

/// <summary>Frees the memory that only the startup needed, 3 seconds after everything was loaded.</summary>
internal sealed class StartupMemoryTrimmer
{
    private const double Seconds = 3;

    private double? trimTime;
    private bool isDone;

    /// <summary>Frees the memory when it is time. Call after each frame was shown.</summary>
    public void Update()
    {
        if (Main.m_haveInit)
        {
            JitWarmup.RestoreProfile();
        }

        if (isDone || ZoneSceneManagerComponent.Instance is null)
        {
            return;
        }

        trimTime ??= Clock.RealNow + Seconds;
        if (Clock.RealNow >= trimTime)
        {
            isDone = true;
            JitWarmup.End();
            if (UIManagerCS.Instance.IsOpen(PanelIdEnum.Login))
            {
                MemoryTrimmer.ReleaseMemory();
            }
        }
    }
}
