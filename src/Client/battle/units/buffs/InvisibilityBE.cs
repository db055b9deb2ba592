namespace FleetClient;

/// <summary>Makes a ship invisible, so that it can't be targeted.</summary>
public sealed class InvisibilityBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerUnit, BuffRData buffRData)
    {
        base.Init(ownerUnit, buffRData);
        (ownerUnit as Spaceship)?.SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Hide);
    }

    public override void Destroy()
    {
        (m_ownerCU as Spaceship)?.SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Show);
        base.Destroy();
    }
}
