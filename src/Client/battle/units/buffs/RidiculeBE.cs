namespace FleetClient;

/// <summary>
/// Taunt: forces the ship to attack the ship that taunted it. The target remains after the buff has ended.
/// </summary>
public sealed class RidiculeBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerCU, BuffRData buffRData)
    {
        base.Init(ownerCU, buffRData);
        if (ownerCU is Spaceship && EntityManager.Instance.Get(buffRData.m_releaseShipId) is Spaceship source)
        {
            ProcessorManager.Instance.C2SFightLockTarget(ownerCU.EntityId, source.EntityId, isForce: true);
        }
    }
}
