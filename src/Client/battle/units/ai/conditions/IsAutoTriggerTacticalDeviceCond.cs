namespace FleetClient;

/// <summary>True if the ship may use its tactical devices automatically.</summary>
public sealed class IsAutoTriggerTacticalDeviceCond : ConditionalCus
{
    protected override bool Execute(Spaceship ownerSP) =>
        ownerSP.IsInNormalState() && ownerSP.GetIsAutoTriggerTacticalDevice();
}
