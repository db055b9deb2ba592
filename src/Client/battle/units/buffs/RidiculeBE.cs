using PB;

namespace FleetClient;

/// <summary>
/// Taunt: forces the ship to attack the ship that taunted it. The target remains after the buff has ended.
/// </summary>
public sealed class RidiculeBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerUnit, BuffRData buffRData)
    {
        base.Init(ownerUnit, buffRData);
        TargetTaunter();
    }

    /// <summary>Changes the target if another ship has taunted this one since.</summary>
    public override void Refresh(BuffData buffData)
    {
        base.Refresh(buffData);
        if (m_buffRData is { } buff && buff.m_releaseShipId != buffData.releaseShipId)
        {
            buff.m_releaseShipId = buffData.releaseShipId;
            TargetTaunter();
        }
    }

    private void TargetTaunter()
    {
        if (m_ownerCU is Spaceship ship && EntityManager.Instance.Get(m_buffRData!.m_releaseShipId) is Spaceship taunter)
        {
            ProcessorManager.Instance.C2SFightLockTarget(ship.EntityId, taunter.EntityId, isForce: true);
        }
    }
}
