namespace FleetClient;

/// <summary>The ship may use its tactical devices by itself.</summary>
public sealed class IsAutoTriggerTacticalDeviceCond : ConditionalCus
{
    protected override bool Decide(Spaceship ownerSP) =>
        ownerSP.IsInNormalState() && ownerSP.GetIsAutoTriggerTacticalDevice();
}
