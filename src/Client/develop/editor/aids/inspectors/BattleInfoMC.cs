using FleetEngine;

namespace FleetClient;

/// <summary>
/// Copies live values of a battle into plain records, for whoever wants to read them: on every 16th frame, and only while
/// <see cref="Main.m_battleInfoMC"/> is on.
/// </summary>
public abstract class BattleInfoMC : Component, IFrameUpdate
{
    public void FrameUpdate()
    {
        if (Main.Instance is { m_battleInfoMC: true } && FrameOptimizeManager.Instance.m_is16Frame)
        {
            Refresh();
        }
    }

    /// <summary>Copies them now.</summary>
    internal abstract void Refresh();
}
