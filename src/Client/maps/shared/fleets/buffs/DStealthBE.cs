using PB;

namespace FleetClient;

/// <summary>Hides a fleet for as long as the buff lasts.</summary>
public sealed class DStealthBE : DBaseBuffEffect
{
    public DStealthBE(DFleet fleet, FunctionBuff buff) : base(fleet, buff) =>
        fleet.SPInvisibilityChange(isBuff: true, isInvisibility: true);

    public override void Destroy() => m_ownerFleet.SPInvisibilityChange(isBuff: true, isInvisibility: false);
}
