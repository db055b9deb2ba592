using FleetEngine;

namespace FleetClient;

/// <summary>Billboard: turns its object towards the battle camera every 16th frame.</summary>
public sealed class BattleBillBoard : Component, IFrameUpdate
{
    void IFrameUpdate.FrameUpdate()
    {
        if (FrameOptimizeManager.Instance.m_is16Frame && BattleCameraManager.Instance.IsInit)
        {
            Transform.LookAt(BattleCameraManager.Instance.Position);
        }
    }
}
