using FleetEngine;

namespace FleetClient;

/// <summary>Turns a thing on the field to the battle's camera, now and then.</summary>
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
