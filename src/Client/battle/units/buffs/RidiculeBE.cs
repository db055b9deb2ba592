using PB;

namespace FleetClient;

/// <summary>
/// Taunt: forces the ship to attack the ship that taunted it. The target remains after the buff has ended.
/// </summary>
public sealed class RidiculeBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerCU, BuffRData buffRData)
    {
        base.Init(ownerCU, buffRData);
        LockSource();
    }

    /// <summary>Changes the target if another ship has taunted this one since.</summary>
    public override void Refresh(BuffData buffData)
    {
        base.Refresh(buffData);
        if (m_buffRData is { } record && record.m_releaseShipId != buffData.releaseShipId)
        {
            record.m_releaseShipId = buffData.releaseShipId;
            LockSource();
        }
    }

    private void LockSource()
    {
        if (m_ownerCU is Spaceship ship && EntityManager.Instance.Get(m_buffRData!.m_releaseShipId) is Spaceship source)
        {
            ProcessorManager.Instance.C2SFightLockTarget(ship.EntityId, source.EntityId, isForce: true);
        }
    }
}
