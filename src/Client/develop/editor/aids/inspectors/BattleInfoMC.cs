using FleetEngine;

namespace FleetClient;

/// <summary>
/// Copies live values of a battle into plain data objects for debugging, every 16th frame while
/// <see cref="Main.m_battleInfoMC"/> is set.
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

    /// <summary>Copies the battle's current values.</summary>
    internal abstract void Refresh();
}
