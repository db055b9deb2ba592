namespace FleetClient;

/// <summary>Speed buff: shows the thruster effect named in its table row.</summary>
public sealed class SPSpeedUpBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerCU, BuffRData buffRData)
    {
        base.Init(ownerCU, buffRData);
        if (EffectRN.Length > 0)
        {
            (ownerCU as Spaceship)?.ShowOrHideThrusterEffect(true, EffectRN);
        }
    }

    public override void Destroy()
    {
        if (EffectRN.Length > 0)
        {
            (m_ownerCU as Spaceship)?.ShowOrHideThrusterEffect(false, "");
        }

        base.Destroy();
    }
}
