using PB;

namespace FleetClient;

/// <summary>Makes a fleet invisible while the buff lasts.</summary>
public sealed class DStealthBE : DBaseBuffEffect
{
    public DStealthBE(DFleet fleet, FunctionBuff buff) : base(fleet, buff) =>
        fleet.SPInvisibilityChange(isBuff: true, isInvisible: true);

    public override void Destroy() => m_ownerFleet.SPInvisibilityChange(isBuff: true, isInvisible: false);
}
