/*
 * Switches the thruster effect on in Init and off in Destroy, as the base class creates no
 * particle effect for propulsion buffs.
 */
namespace FleetClient;

/// <summary>Speed buff: shows the thruster effect named in its table row.</summary>
public sealed class SPSpeedUpBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerUnit, BuffRData buffRData)
    {
        base.Init(ownerUnit, buffRData);
        if (EffectName.Length > 0)
        {
            (ownerUnit as Spaceship)?.ShowOrHideThrusterEffect(true, EffectName);
        }
    }

    public override void Destroy()
    {
        // EffectName is read from the buff data, so this must run before base.Destroy clears it.
        if (EffectName.Length > 0)
        {
            (m_ownerCU as Spaceship)?.ShowOrHideThrusterEffect(false, "");
        }

        base.Destroy();
    }
}
