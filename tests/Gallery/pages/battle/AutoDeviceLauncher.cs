/*
 * Keeps a demo battle firing without input: on every frame it goes through the ships of the
 * player's side and triggers the devices that report themselves available, at one fixed point.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Uses the player's tactical devices as soon as they are ready.</summary>
internal sealed class AutoDeviceLauncher : Component, IFrameUpdate
{
    private static readonly Vector3 targetPosition = new(60, 0, -60);

    public void FrameUpdate()
    {
        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
        {
            foreach (var device in ship.GetTacticalDevices() ?? [])
            {
                // Asked on every frame, so messages are turned off for devices that are not ready
                // yet.
                if (device.IsAvailable(isShowMsg: false))
                {
                    device.Trigger(isTriggerByAI: false, hasTargetPos: true, targetPosition);
                }
            }
        }
    }
}
