using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Shows each ship's target and the remaining cooldowns of its devices, in the label on the same object.</summary>
internal sealed class WeaponStatusLabel : Component, IFrameUpdate
{
    void IFrameUpdate.FrameUpdate() => Owner.GetComponent<Label>()!.Text =
        string.Join('\n', SPManager.Instance.GetAllAliveSPs()?.Select(Describe) ?? []);

    private static string Describe(Spaceship ship) =>
        $"{ship.EntityId} > {ship.GetTargetSP()?.EntityId.ToString() ?? "-"}   " + string.Join("  ",
            (ship.GetNormalDevices() ?? []).Concat<SPBaseDevice>(ship.GetTacticalDevices() ?? [])
            .Select(static device => $"{device.m_deviceRData.m_subType} {device.GetRemainTimeFloat():0.0}"));
}
