namespace FleetClient;

/// <summary>The ship has to fight whoever provoked it, and stays with that target afterwards.</summary>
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
